import { AppStrings } from '@/resources/AppStrings';
import type { Task } from '@/services/task';
import { itemGroupActions } from './itemGroupActions';
import type { InventoryItem, ItemGroup } from './types';

/** To be called before lines are added: another phone may have changed a group's tax since the company was opened. */
export const refreshTaxes = (): Task => itemGroupActions.getItemGroupListing({});

/** Loads the groups again if the item's group is new to this phone. Without the group, a line would have no GST. */
export const findGroupOfItem =
  ({ itemGroupId }: InventoryItem): Task<ItemGroup> =>
  async (dispatch, getState) => {
    const isGroup = ({ id }: ItemGroup) => String(id) === String(itemGroupId);
    const held = getState().items.itemsGroupListing.find(isGroup);
    if (held) return { reply: held };
    const { reply: groups, failure = AppStrings.itemGroupNotFound } = await dispatch(
      itemGroupActions.getItemGroupListing({}),
    );
    const group = groups?.find(isGroup);
    return group ? { reply: group } : { failure };
  };

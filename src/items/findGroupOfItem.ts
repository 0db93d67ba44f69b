import { AppStrings } from '@/resources/AppStrings';
import type { Task } from '@/services/task';
import { itemGroupActions } from './itemGroupActions';
import type { InventoryItem, ItemGroup } from './types';

/** Before lines are added: the rate of a group may have been changed on another phone since the company was opened. */
export const refreshTaxes = (): Task => itemGroupActions.getItemGroupListing({});

/** Somebody else may have made the group since the groups were loaded. Without it a line of the item would carry no GST. */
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

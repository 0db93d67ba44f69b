import { AppStrings } from '@/resources/AppStrings';
import type { Task } from '@/services/task';
import { itemGroupActions } from './itemGroupActions';
import type { InventoryItem, ItemGroup } from './types';

/** Call this before lines are added, as another phone may have changed a group's tax since the company was opened. */
export const refreshTaxes = (): Task => itemGroupActions.getItemGroupListing({});

/** Finds the group that gives a voucher line its GST. Loads the groups again if another phone has added this one. */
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

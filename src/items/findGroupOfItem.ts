import { AppStrings } from '@/resources/AppStrings';
import type { AppTask } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { itemGroupActions } from './itemGroupActions';
import type { InventoryItem, ItemGroup } from './types';

/** Somebody else may have made the group since the groups were loaded. Without it a line of the item would carry no GST. */
export const findGroupOfItem =
  ({ itemGroupId }: InventoryItem, { onSuccess, onFailure }: Required<Callbacks<ItemGroup>>): AppTask<Promise<void>> =>
  async (dispatch, getState) => {
    const find = () => getState().items.itemsGroupListing.find(({ id }) => String(id) === String(itemGroupId));
    let failure = AppStrings.itemGroupNotFound;
    if (!find()) await dispatch(itemGroupActions.getItemGroupListing({ onFailure: (message) => (failure = message) }));
    const group = find();
    if (group) onSuccess(group);
    else onFailure(failure);
  };

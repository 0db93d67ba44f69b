import type { ItemQuantity } from '@/vouchers/model/itemFactsApi';
import { ActionTypes } from '@/services/ActionTypes';
import { createOnce } from '@/services/createOnce';
import { requireValue } from '@/services/refusal';
import { joinIds } from '@/services/path';
import { type FilledForm, sendChanges } from '@/services/sendChanges';
import { type Callbacks, companyTask, type FormCallbacks, type Task } from '@/services/task';
import { itemListActions } from './itemListActions';
import { itemsApi } from './itemsApi';
import type { CatalogueLabel, InventoryItem, ItemDeleteResult, ItemSavePayload } from './types';

interface OfItem {
  itemId: number | string;
}

interface Deletion {
  items: InventoryItem[];
  onSuccess?: () => void;
  /** Also receives the items that were not deleted. */
  onFailure?: (message: string, notDeleted: InventoryItem[]) => void;
}

interface QuantityRequest extends OfItem {
  onSuccess?: (itemId: OfItem['itemId'], quantity: ItemQuantity) => void;
  onFailure?: (itemId: OfItem['itemId'], message: string) => void;
}

const { items: types } = ActionTypes;

const addItem = createOnce({
  create: itemsApi.addNewItem,
  correct: ({ id, images: stored = [] }, { companyId, data }) => {
    // Pictures that are already stored need their id. Without it, the backend would store them a second time.
    const images = data.images.map((image) => stored.find(({ url }) => url === image.url) ?? image);
    return itemsApi.updateItemDetails({ companyId, itemId: id, data: { ...data, id, images } });
  },
});

const save =
  (ask: (companyId: string) => Promise<InventoryItem>, { onSuccess, onFailure }: Callbacks<InventoryItem>): Task =>
  (dispatch) =>
    companyTask({
      ask: async (companyId) => requireValue(await ask(companyId)),
      done: (item) => {
        dispatch(itemListActions.markItemsOutdated());
        onSuccess?.(item);
      },
      failed: (message) => {
        // The item may have been saved although the reply was lost, or may have been deleted on another phone.
        dispatch(itemListActions.markItemsOutdated());
        onFailure?.(message);
      },
    });

/** The message for items that could not be deleted, with the vouchers that use them. */
const refusedDeletion = (items: InventoryItem[], { totalFailedItems, failedItems }: ItemDeleteResult) => {
  const notDeleted = failedItems.flatMap(({ id, vouchers }) =>
    items.filter((item) => String(item.id) === String(id)).map((item) => ({ item, vouchers })),
  );
  const lines = notDeleted.map(
    ({ item, vouchers }) => `\n ${item.itemCode || item.name} is already available in vouchers ${vouchers.join(',')}`,
  );
  return {
    message: `${totalFailedItems} items could not be deleted${lines.join('')}`,
    items: notDeleted.map(({ item }) => item),
  };
};

export const itemRecordActions = {
  getItemDetails:
    ({ itemId, onSuccess, onFailure }: OfItem & Callbacks<InventoryItem>): Task<InventoryItem> =>
    () =>
      companyTask({
        ask: async (companyId) => requireValue(await itemsApi.getItemDetails({ companyId, itemId })),
        done: (item) => onSuccess?.(item),
        failed: onFailure,
      }),

  addNewItems: ({ data, form, ...callbacks }: { data: ItemSavePayload } & FormCallbacks<InventoryItem>): Task =>
    save((companyId) => addItem({ companyId, data }, form), callbacks),

  /** Changes only the given fields. */
  updateItemDetails: ({
    itemId,
    ...form
  }: OfItem & FilledForm<Partial<ItemSavePayload>> & Callbacks<InventoryItem>): Task =>
    save(
      (companyId) =>
        sendChanges(form, (changes, replaces) =>
          itemsApi.updateItemDetails({ companyId, itemId, data: { ...changes, replaces } }),
        ),
      form,
    ),

  deleteItems:
    ({ items, onSuccess, onFailure }: Deletion): Task =>
    () =>
      companyTask({
        ask: async (companyId) =>
          requireValue(await itemsApi.deleteItems({ companyId, items: joinIds(items.map(({ id }) => id)) })),
        done: (result) => {
          if (!(result.totalFailedItems > 0)) return onSuccess?.();
          const refused = refusedDeletion(items, result);
          onFailure?.(refused.message, refused.items);
        },
        failed: (message) => onFailure?.(message || 'Failed to delete items', items),
      }),

  updateItemEShopStatus:
    ({
      eShopVisibility,
      data,
      onSuccess,
      onFailure,
    }: { eShopVisibility: boolean; data: { itemIds: OfItem['itemId'][] } } & Callbacks<unknown>): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => itemsApi.updateItemEShopStatus({ companyId, eShopVisibility, data }),
        done: (reply) => {
          onSuccess?.(reply);
          const payload = { itemIds: data.itemIds, eShopVisibility };
          dispatch({ type: types.UPDATE_ITEM_ESHOP_VISIBILIITY_SUCCESS, payload });
        },
        failed: onFailure,
      }),

  getItemQty:
    ({ itemId, onSuccess, onFailure }: QuantityRequest): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => requireValue(await itemsApi.getItemQty({ companyId, itemId })),
        done: (qtyRes) => {
          dispatch({ type: types.GET_ITEM_QUANTITY_SUCCESS, payload: { itemId, qtyRes } });
          onSuccess?.(itemId, qtyRes);
        },
        failed: (message) => onFailure?.(itemId, message),
      }),

  /** Adds the labels to each item. Labels that an item already has are kept. */
  addTagsMultipleItems:
    ({
      itemsList,
      tagsList,
      onSuccess,
      onFailure,
    }: { itemsList: InventoryItem[]; tagsList: CatalogueLabel[] } & Callbacks): Task =>
    () =>
      companyTask({
        ask: (companyId) => {
          const ids = JSON.stringify(itemsList.map(({ id }) => id));
          return itemsApi.addTagsMulitpleItems({ companyId, itemsList: ids, data: tagsList });
        },
        done: () => onSuccess?.(),
        failed: onFailure,
      }),
};

import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { requireValue } from '@/services/refusal';
import { companyTask, type Task } from '@/services/task';
import { type ItemListOptions, itemListQuery } from './itemListQuery';
import { itemsApi } from './itemsApi';
import type { ItemPage } from './types';

const { items } = ActionTypes;

// All requests for items share this counter. They fill the same rows, so only the reply to the latest one is stored.
const countListRequest = createRequestCounter();

export const loadItemPage =
  (
    ask: (companyId: string) => Promise<ItemPage>,
    { clear = true, loadedBy, onSuccess, onFailure }: Omit<PageOptions, 'page'>,
  ): Task =>
  (dispatch) => {
    const isLatest = countListRequest();
    return companyTask({
      ask: async (companyId) => {
        const { data, totalPages } = await ask(companyId);
        return { data: requireValue(data), totalPages };
      },
      done: (rows) => {
        if (isLatest()) dispatch({ type: items.GET_ITEMS_LIST_SUCCESS, payload: { ...rows, clear, loadedBy } });
        onSuccess?.();
      },
      failed: (message) => {
        onFailure?.(message);
        dispatch({ type: items.GET_ITEMS_LIST_FAILURE, payload: { error: message } });
      },
    });
  };

export const itemListActions = {
  /** Called when the user refreshes a list, so that its rows do not show stock that was loaded earlier. */
  forgetItemQuantities: () => ({ type: items.FORGET_ITEM_QUANTITIES, payload: undefined }),

  /**
   * Called after items may have changed. The visible list loads its rows again at once, other lists when the user
   * returns to them.
   */
  markItemsOutdated: () => ({ type: items.ITEMS_OUTDATED, payload: undefined }),

  /** Loads the items of one group. `itemId` is the id of the group. */
  getItemsList: ({ itemId, page, ...options }: Omit<PageOptions, 'onFailure'> & { itemId: string }): Task =>
    loadItemPage((companyId) => itemsApi.getItemsListing({ companyId, itemId, page }), options),

  getItemsListWithFilter: ({
    page,
    clear,
    loadedBy,
    onSuccess,
    onFailure,
    ...filter
  }: PageOptions & ItemListOptions): Task => {
    const params = itemListQuery(filter);
    const ask = (companyId: string) => itemsApi.getItemsListingWithFilter({ companyId, page, params });
    return loadItemPage(ask, { clear, loadedBy, onSuccess, onFailure });
  },
};

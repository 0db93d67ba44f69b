import { ActionTypes } from '@/services/ActionTypes';
import { countRequests } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { present } from '@/services/refusal';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask } from '@/services/task';
import { type ItemListOptions, itemListQuery } from './itemListQuery';
import { itemsApi } from './itemsApi';

type Task = AppTask<Promise<void>>;

const { items } = ActionTypes;

const countListRequest = countRequests();

/** Loads a whole list of the company's. The caller hears of it before the state does. */
const listLoader = <Row>(
  ask: (company: { companyId: string }) => Promise<Row[]>,
  success: string,
  failure: string,
): ((callbacks: Callbacks) => Task) => {
  const countRequest = countRequests();
  return ({ onSuccess, onFailure }) =>
    (dispatch) => {
      const isLatest = countRequest();
      return companyTask({
        ask: async (companyId) => present(await ask({ companyId })),
        done: (rows) => {
          onSuccess?.();
          if (isLatest()) dispatch({ type: success, payload: rows });
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: failure, payload: { error: message } });
        },
      });
    };
};

export const itemsActions = {
  getItemsListWithFilter:
    ({ page, clear = true, loadedBy, onSuccess, onFailure, ...filter }: PageOptions & ItemListOptions): Task =>
    (dispatch) => {
      const isLatest = countListRequest();
      return companyTask({
        ask: async (companyId) => {
          const params = itemListQuery(filter);
          const { data, totalPages } = await itemsApi.getItemsListingWithFilter({ companyId, page, params });
          return { data: present(data), totalPages };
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
    },

  getItemGroupListing: listLoader(
    itemsApi.getItemGroupListing,
    items.GET_ITEMS_GROUP_LIST_SUCCESS,
    items.GET_ITEMS_GROUP_LIST_FAILURE,
  ),

  getItemCollections: listLoader(
    itemsApi.getItemCollections,
    items.GET_ITEMS_COLLECTIONS_LIST_SUCCESS,
    items.GET_ITEMS_COLLECTIONS_LIST_FAILURE,
  ),
};

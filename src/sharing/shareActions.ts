import type { AxiosResponse } from 'axios';
import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { PageOptions } from '@/services/paging';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import type { SharedCatalogue, ShareStatus, ShareStatusPage } from '@/services/shares';
import { type CatalogueItems, shareApi } from './shareApi';

const { share } = ActionTypes;

const countLinksRequest = createRequestCounter();
const countCataloguesRequest = createRequestCounter();
const countItemsRequest = createRequestCounter();

type LinkPage = ShareStatusPage<ShareStatus>;

interface LinkHistory {
  page: number;
  onSuccess?: (links: LinkPage) => void;
  onFailure?: (message: string) => void;
}

/**
 * Loads the public links to a statement or voucher, oldest first. Each page is added to those that are already loaded.
 */
const loadLinks =
  (
    ask: (companyId: string) => Promise<LinkPage>,
    { success, failure }: { success: string; failure: string },
    { onSuccess, onFailure }: Omit<LinkHistory, 'page'>,
  ): Task =>
  (dispatch) => {
    const isLatest = countLinksRequest();
    return companyTask({
      ask,
      done: (links) => {
        if (!isLatest()) return;
        dispatch({ type: success, payload: links });
        onSuccess?.(links);
      },
      failed: (message) => {
        if (!isLatest()) return;
        onFailure?.(message);
        dispatch({ type: failure });
      },
    });
  };

/** Loads catalogues. They are stored in the `items` slice. */
const loadCatalogues =
  (
    ask: (companyId: string) => Promise<ShareStatusPage<SharedCatalogue>>,
    { clear = true, loadedBy, onSuccess, onFailure }: PageOptions,
  ): Task =>
  (dispatch) => {
    const isLatest = countCataloguesRequest();
    return companyTask({
      ask,
      done: (page) => {
        if (isLatest()) {
          dispatch({ type: share.GET_CATALOGUE_SHARED_LIST_SUCCESS, payload: { ...page, clear, loadedBy } });
        }
        onSuccess?.();
      },
      failed: (message) => {
        if (isLatest()) dispatch({ type: share.GET_CATALOGUE_SHARED_LIST_FAILURE });
        onFailure?.(message);
      },
    });
  };

export const shareActions = {
  getAllAccountPublicLink: ({ accountId, page, ...callbacks }: { accountId: string } & LinkHistory): Task =>
    loadLinks(
      (companyId) => shareApi.getAccountPublicLinkHistory(companyId, accountId, page),
      {
        success: share.GET_ACCOUNT_PUBLIC_LINK_HISTORY_SUCCESS,
        failure: share.GET_ACCOUNT_PUBLIC_LINK_HISTORY_FAILURE,
      },
      callbacks,
    ),

  getAllVoucherPublicLink: ({ voucherId, page, ...callbacks }: { voucherId: string } & LinkHistory): Task =>
    loadLinks(
      (companyId) => shareApi.getVoucherPublicLinkHistory(companyId, voucherId, page),
      {
        success: share.GET_VOUCHER_PUBLIC_LINK_HISTORY_SUCCESS,
        failure: share.GET_VOUCHER_PUBLIC_LINK_HISTORY_FAILURE,
      },
      callbacks,
    ),

  /** Also discards replies that have not arrived yet. Otherwise the next voucher would show the links of this one. */
  clearSharePublicLinkHistory: (): AppTask => (dispatch) => {
    countLinksRequest();
    dispatch({ type: share.CLEAR_SHARE_PUBLIC_LINK_HISTORY });
  },

  getCatalogueSharingHistory: ({ page = 1, ...options }: PageOptions): Task =>
    loadCatalogues((companyId) => shareApi.getItemsCatalogueSharingHistory(companyId, page), options),

  searchCatalogueSharingHistory: ({
    page = 1,
    searchString,
    ...options
  }: PageOptions & { searchString: string }): Task =>
    loadCatalogues(
      (companyId) => shareApi.searchItemsCatalogueSharingHistory(companyId, page, 'name', searchString),
      options,
    ),

  getCatalogueItemList:
    ({
      sharedUrlKey,
      page = 1,
      clear = true,
      loadedBy,
      onSuccess,
      onFailure,
    }: PageOptions & { sharedUrlKey: string }): Task =>
    (dispatch) => {
      const isLatest = countItemsRequest();
      return companyTask({
        ask: () => shareApi.getItemsCatalogueItemList(sharedUrlKey, page),
        done: (items) => {
          if (isLatest()) {
            dispatch({ type: share.GET_SHARED_CATALOGUE_ITEM_LIST_SUCCESS, payload: { ...items, clear, loadedBy } });
          }
          onSuccess?.();
        },
        failed: (message) => {
          if (isLatest()) dispatch({ type: share.GET_SHARED_CATALOGUE_ITEM_LIST_FAILURE });
          onFailure?.(message);
        },
      });
    },

  /** Updates one catalogue in the list, without a request. */
  changeCatalogue:
    (catalogId: string, changes: Partial<SharedCatalogue>): AppTask =>
    (dispatch) => {
      dispatch({ type: share.CHANGE_SHARED_CATALOGUE, payload: { catalogId, changes } });
    },

  deleteCatalogue:
    ({ catalogId, onSuccess, onFailure }: { catalogId: string } & Callbacks<unknown>): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => shareApi.deleteCatalogueById(companyId, catalogId),
        done: (answer) => {
          dispatch({ type: share.DELETE_SHARED_CATALOGUE_SUCCESS, payload: { catalogId } });
          onSuccess?.(answer);
        },
        failed: onFailure,
      }),

  removeCatalogItems:
    ({
      catalogId,
      items,
      onSuccess,
      onFailure,
    }: { catalogId: string; items: { itemIds: number[] } } & Callbacks<unknown>): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => shareApi.removeItemsFromCatalog(companyId, catalogId, items),
        done: (answer) => {
          dispatch({ type: share.REMOVE_ITEMS_SHARED_CATALOGUE_SUCCESS, payload: items });
          onSuccess?.(answer);
        },
        failed: onFailure,
      }),

  addCatalogItems:
    ({
      catalogId,
      data,
      onSuccess,
      onFailure,
    }: { catalogId: string; data: CatalogueItems } & Callbacks<unknown>): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => shareApi.addCatalogItems(companyId, catalogId, data),
        done: (answer) => {
          dispatch({ type: share.ADD_ITEMS_SHARED_CATALOGUE_SUCCESS, payload: data });
          onSuccess?.(answer);
        },
        failed: onFailure,
      }),

  renameCatalog:
    ({
      catalogId,
      data,
      onSuccess,
      onFailure,
    }: { catalogId: string; data: { name: string } } & Callbacks<AxiosResponse>): Task =>
    () =>
      companyTask({
        ask: (companyId) => shareApi.renameCatalog(companyId, catalogId, data),
        done: (response) => onSuccess?.(response),
        failed: onFailure,
      }),

  shareItems:
    ({ partyId, data }: { partyId: string; data: CatalogueItems }): Task =>
    () =>
      companyTask({
        ask: async (companyId) => {
          const branchId = await localStorageHelper.getItemFromStorage(StorageKeys.SELECTED_COMPANY_BRANCH_ID);
          return shareApi.shareItems(companyId, branchId ?? '', partyId, data);
        },
        done: () => console.log('Items shared'),
        failed: (message) => console.log('Items not shared', message),
      }),
};

import type { InventoryItem } from '@/items/types';
import { ActionTypes } from '@/services/ActionTypes';
import { appendPage } from '@/services/paging';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { ShareStatus, ShareStatusPage } from '@/services/shares';

export interface ShareState {
  /** The public links to the statement that is being shared. The newest is the last. */
  accountPublicLinkList: ShareStatus[];
  accLinksTotalPages: number;
  /** The public links to the voucher that is being shared. The newest is the last. */
  voucherPublicLinkList: ShareStatus[];
  voucherLinksTotalPages: number;
  /** The items of the open catalogue. */
  sharedCatalogue: {
    itemList: InventoryItem[];
    totalDataCount: number;
    totalPages: number;
    /** Id of the list that loaded these rows, as several lists share them. */
    loadedBy?: string;
  };
}

declare module '@/services/state' {
  interface AppState {
    share: ShareState;
  }
  interface ActionPayloads extends PayloadsOf<typeof shareReducer> {}
}

type Page<Row> = ShareStatusPage<Row> & { clear?: boolean; loadedBy?: string };

const noItems = { itemList: [], totalDataCount: 0, totalPages: 0 };
const noLinks = {
  accountPublicLinkList: [],
  accLinksTotalPages: 0,
  voucherPublicLinkList: [],
  voucherLinksTotalPages: 0,
};
const initialState: ShareState = { ...noLinks, sharedCatalogue: noItems };

const { share, navigation } = ActionTypes;

export const shareReducer = tableReducer(initialState, {
  [share.GET_ACCOUNT_PUBLIC_LINK_HISTORY_SUCCESS]: (state, { data, totalPages, clear }: Page<ShareStatus>) => {
    state.accountPublicLinkList = clear ? data : [...state.accountPublicLinkList, ...data];
    state.accLinksTotalPages = totalPages;
  },
  [share.GET_ACCOUNT_PUBLIC_LINK_HISTORY_FAILURE]: (state) => {
    state.accountPublicLinkList = [];
    state.accLinksTotalPages = 0;
  },
  [share.GET_VOUCHER_PUBLIC_LINK_HISTORY_SUCCESS]: (state, { data, totalPages, clear }: Page<ShareStatus>) => {
    state.voucherPublicLinkList = clear ? data : [...state.voucherPublicLinkList, ...data];
    state.voucherLinksTotalPages = totalPages;
  },
  [share.GET_VOUCHER_PUBLIC_LINK_HISTORY_FAILURE]: (state) => {
    state.voucherPublicLinkList = [];
    state.voucherLinksTotalPages = 0;
  },
  [share.CLEAR_SHARE_PUBLIC_LINK_HISTORY]: (state) => {
    Object.assign(state, noLinks);
  },
  [share.GET_SHARED_CATALOGUE_ITEM_LIST_SUCCESS]: (
    { sharedCatalogue },
    { data, clear, totalDataCount, totalPages, loadedBy }: Page<InventoryItem>,
  ) => {
    if (clear) sharedCatalogue.itemList = data;
    else appendPage(sharedCatalogue.itemList, data);
    Object.assign(sharedCatalogue, { totalDataCount, totalPages, loadedBy });
  },
  [share.GET_SHARED_CATALOGUE_ITEM_LIST_FAILURE]: (state) => {
    state.sharedCatalogue = noItems;
  },
  [share.REMOVE_ITEMS_SHARED_CATALOGUE_SUCCESS]: ({ sharedCatalogue }, { itemIds }: { itemIds: number[] }) => {
    const kept = sharedCatalogue.itemList.filter(({ id }) => !itemIds.includes(id));
    sharedCatalogue.totalDataCount -= sharedCatalogue.itemList.length - kept.length;
    sharedCatalogue.itemList = kept;
    // Without this id, any list shows the remaining rows at once, and then loads them again from the first page.
    sharedCatalogue.loadedBy = undefined;
  },
  [navigation.SHOW_HOME_SCREEN]: () => initialState,
});

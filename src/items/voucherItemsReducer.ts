import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { InventoryItem } from './types';

/** The result of creating an item while a voucher is being composed. */
export interface VoucherItemsState {
  itemSaved?: InventoryItem;
  /** Errors of the backend, by field name. */
  createItemsErrors: Record<string, string[]>;
}

declare module '@/services/state' {
  interface AppState {
    voucherItems: VoucherItemsState;
  }
  interface ActionPayloads extends PayloadsOf<typeof voucherItemsReducer> {}
}

const initialState: VoucherItemsState = { createItemsErrors: {} };

const { addPurchaseSalesVoucherSummary, voucherItemsActions } = ActionTypes;
const { CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY, PURCHASE_VOUCHER_SAVE_SUCCESS } = addPurchaseSalesVoucherSummary;

export const voucherItemsReducer = tableReducer(initialState, {
  [voucherItemsActions.SAVE_ITEM_IN_INVETORY]: (state, item: InventoryItem) => {
    state.itemSaved = item;
  },
  [voucherItemsActions.CLEAR_ITEM_IN_INVETORY]: (state) => {
    state.itemSaved = undefined;
  },
  [voucherItemsActions.CREATE_INVENTORY_ITEM_ERROR]: (
    state,
    { messages }: { messages: VoucherItemsState['createItemsErrors'] },
  ) => {
    state.createItemsErrors = messages;
  },
  [typeForVoucher(CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY, 'PURCHASE')]: () => initialState,
  [typeForVoucher(CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY, 'SALES')]: () => initialState,
  [typeForVoucher(PURCHASE_VOUCHER_SAVE_SUCCESS, 'SALES')]: () => initialState,
});

import { uniqBy } from 'es-toolkit';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { appendPage } from '@/services/paging';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { OpenVouchersReply } from './receiptApi';
import { idOf } from './settledVouchers';
import type { AgainstVoucherRow } from './types';

export interface ReceiptState {
  /** The open vouchers that have been loaded so far for the selected account. */
  againstVoucher: AgainstVoucherRow[];
  totalAgainstVoucherPages: number;
  /** Identifies the list that loaded these vouchers, because several screens share this slice. */
  loadedBy?: string;
  /** The vouchers that the user has selected to settle, each with its settled amount. */
  recordedVouchers: AgainstVoucherRow[];
  /**
   * The vouchers settled when the receipt or payment was last saved, or sent without getting a reply. The backend may
   * no longer list them as open.
   */
  savedVouchers: AgainstVoucherRow[];
}

declare module '@/services/state' {
  interface AppState {
    receipt: ReceiptState;
  }
  interface ActionPayloads extends PayloadsOf<typeof receiptReducer> {}
}

const initialState: ReceiptState = {
  againstVoucher: [],
  totalAgainstVoucherPages: 0,
  recordedVouchers: [],
  savedVouchers: [],
};

const { receipt, addReceiptPaymentVoucherSummary } = ActionTypes;

// Receipts and payments share this slice. It is cleared when the draft of either is emptied.
const receiptLeft = typeForVoucher(addReceiptPaymentVoucherSummary.CLEAR_ALL_VOUCHER_SUMMARY, 'RECEIPT');
const paymentLeft = typeForVoucher(addReceiptPaymentVoucherSummary.CLEAR_ALL_VOUCHER_SUMMARY, 'PAYMENT');

const storeOpenVouchers = (
  state: ReceiptState,
  { response, clear, loadedBy }: { response: OpenVouchersReply; clear: boolean; loadedBy?: string },
) => {
  if (clear) state.againstVoucher = response.data.statement;
  else appendPage(state.againstVoucher, response.data.statement);
  state.totalAgainstVoucherPages = response.totalPages;
  state.loadedBy = loadedBy;
  // Another phone may have settled part of a selected voucher, so update the due amounts. Vouchers that were saved with
  // this receipt keep theirs, because the backend has already deducted the receipt from the amounts it sends.
  const saved = new Set(state.savedVouchers.map(idOf));
  for (const voucher of state.recordedVouchers) {
    const now = response.data.statement.find((row) => idOf(row) === idOf(voucher));
    if (now && !saved.has(idOf(now))) voucher.dueAmount = now.dueAmount;
  }
};

export const receiptReducer = tableReducer(initialState, {
  [receipt.ACOCUNTS_AMOUNT_AGAINST_VOUCHER]: storeOpenVouchers,
  [receipt.AMOUNT_AGAINST_VOUCHER]: storeOpenVouchers,
  [receipt.RECORDED_VOUCHER]: ({ recordedVouchers }, voucher: AgainstVoucherRow) => {
    const recorded = recordedVouchers.find((candidate) => idOf(candidate) === idOf(voucher));
    if (recorded) recorded.amount = voucher.amount;
    else recordedVouchers.push(voucher);
  },
  [receipt.REMOVE_RECORDED_VOUCHER]: (state, { voucherToRemove }: { voucherToRemove: AgainstVoucherRow }) => {
    state.recordedVouchers = state.recordedVouchers.filter((voucher) => idOf(voucher) !== idOf(voucherToRemove));
  },
  [receipt.CLEAR_RECORDED_VOUCHERS]: (state) => {
    state.recordedVouchers = [];
  },
  [receipt.ADD_ALL_RECORDED_VOUCHER]: (state, { recorded }: { recorded: AgainstVoucherRow[] }) => {
    state.savedVouchers = recorded;
  },
  [receipt.PERHAPS_SETTLED]: (state, { settled }: { settled: AgainstVoucherRow[] }) => {
    state.savedVouchers = uniqBy([...state.savedVouchers, ...settled], idOf);
  },
  [receiptLeft]: () => initialState,
  [paymentLeft]: () => initialState,
});

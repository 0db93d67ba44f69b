import { ActionTypes } from '@/services/ActionTypes';
import { roundOff } from '@/utils/roundOff';
import { draftReducer, forVoucherTypes } from './draftReducer';
import { sentDraftEdits } from './sharedDraftEdits';
import type { JournalVoucherDraft, SupplierDetails, VoucherAccountLine, VoucherDetails } from '../types';

declare module '@/services/state' {
  interface AppState {
    journalVoucherReducer: JournalVoucherDraft;
  }
}

type Draft = JournalVoucherDraft;

const initialState: Draft = {
  voucherDetails: {},
  accountList: [],
  debitTotalAmount: 0,
  creditTotalAmount: 0,
  supplierInvoiceDate: '',
  supplierInvoiceNo: '',
  narration: '',
  internalNotes: '',
  sendReceipt: false,
  notifyParty: false,
  verifiedBy: [],
  documents: [],
};

const totalOf = (lines: VoucherAccountLine[], side: 'debitAmount' | 'creditAmount'): number =>
  roundOff(lines.reduce((sum, line) => sum + Number(line[side] ?? 0), 0));

/** Replaces the line with the same key, or else adds the line at the end. */
export const updateAccountList = (draft: Draft, line: VoucherAccountLine): Draft => {
  const isStored = draft.accountList.some(({ key }) => key === line.key);
  const accountList = isStored
    ? draft.accountList.map((stored) => (stored.key === line.key ? line : stored))
    : [...draft.accountList, line];
  return {
    ...draft,
    accountList,
    debitTotalAmount: totalOf(accountList, 'debitAmount'),
    creditTotalAmount: totalOf(accountList, 'creditAmount'),
  };
};

const { voucher, journalVoucher: types } = ActionTypes;

const edits = {
  ...sentDraftEdits,
  [types.ADD_VOUCHER_DETAILS]: (
    draft: Draft,
    { voucherDetails, supplierDetails }: { voucherDetails: VoucherDetails; supplierDetails?: SupplierDetails },
  ) => ({ ...draft, voucherDetails, ...supplierDetails }),
  [types.ADD_ITEM_TO_LIST]: (draft: Draft, { item }: { item: VoucherAccountLine }) => updateAccountList(draft, item),
  [types.ADD_INTERNAL_NOTES]: (draft: Draft, internalNotes: string) => ({ ...draft, internalNotes }),
};

const clears = {
  [types.CLEAR_VOUCHER_DETAILS]: (draft: Draft) => ({
    ...draft,
    voucherDetails: {},
    supplierInvoiceDate: '',
    supplierInvoiceNo: '',
  }),
  [types.VOUCHER_SAVE_SUCCESS]: () => initialState,
  [types.CLEAR_ALL_VOUCHER_SUMMARY]: () => initialState,
};

export const journalVoucherReducer = draftReducer(initialState, {
  edits: forVoucherTypes(['JOURNAL'], edits),
  clears: { ...forVoucherTypes(['JOURNAL'], clears), [voucher.CLEAR_ALL_VOUCHERS_SUMMARY]: () => initialState },
});

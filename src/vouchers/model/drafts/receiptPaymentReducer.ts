import { ActionTypes } from '@/services/ActionTypes';
import type { CurrentBalanceReply, PartyRecord } from '@/parties/types';
import { draftReducer, forVoucherTypes } from './draftReducer';
import {
  newUpdateVoucherListState,
  removeAccountLine,
  removeAgainstVoucher,
  removeOnAccount,
  updateAccountLine,
  updateOnAccountState,
  updateParty,
  updateTransactionState,
} from './receiptPaymentDraftState';
import { sharedDraftEdits } from './sharedDraftEdits';
import type {
  AgainstVoucherEntry,
  OnAccountEntry,
  ReceiptPaymentVoucherDraft,
  VoucherDetails,
  VoucherParty,
  VoucherTransaction,
} from '../types';
import { updateShippingCurrentBalance } from './purchaseSalesDraftState';

type Draft = ReceiptPaymentVoucherDraft;

const { voucher, addReceiptPaymentVoucherSummary: types } = ActionTypes;

const edits = {
  ...sharedDraftEdits,
  [types.ADD_PARTY_DETAILS]: (draft: Draft, { partyDetails }: { partyDetails: VoucherParty }) =>
    updateParty(draft, partyDetails),
  [types.ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY]: (
    draft: Draft,
    { balanceResp, shipping }: { balanceResp?: CurrentBalanceReply; shipping?: PartyRecord },
  ) => updateShippingCurrentBalance(draft, balanceResp, shipping),
  [types.ADD_VOUCHER_DETAILS]: (draft: Draft, { voucherDetails }: { voucherDetails: VoucherDetails }) => ({
    ...draft,
    voucherDetails,
  }),
  [types.ADD_TRANSACTION_DETAILS]: (
    draft: Draft,
    { transactionDetails }: { transactionDetails?: VoucherTransaction },
  ) => updateTransactionState(draft, transactionDetails),

  [types.ADD_ON_ACCOUNT]: (draft: Draft, { onAccount }: { onAccount?: OnAccountEntry[] }) =>
    updateOnAccountState(draft, onAccount),
  [types.REMOVE_ADD_ON_ACCOUNT]: removeOnAccount,
  // Does not change the total: the settled vouchers that it includes are added by ADD_VOUCHER_LIST.
  [types.ADD_AGAINST_VOUCHER]: (draft: Draft, { againstVoucher }: { againstVoucher: AgainstVoucherEntry[] }) => ({
    ...draft,
    AgainstVoucher: againstVoucher,
  }),
  [types.REMOVE_ADD_AGAINST_VOUCHER]: removeAgainstVoucher,
  [types.ADD_VOUCHER_LIST]: newUpdateVoucherListState,
  [types.ADD_ACCOUNT_LIST]: updateAccountLine,
  [types.REMOVE_ACCOUNT_FROM_ACCOUNT_LIST]: removeAccountLine,
};

/** Receipts and payments have the same edits, but each type has its own slice of the store. */
export const receiptPaymentReducer = (voucherType: 'RECEIPT' | 'PAYMENT', type: Draft['type']) => {
  const initialState: Draft = {
    voucherDetails: {},
    party: undefined,
    transaction: { receivedAmount: 0 },
    paymentMethod: 'cash',
    onAccount: [],
    AgainstVoucher: [],
    voucherList: [],
    accountList: [],
    billFinalAmount: 0,
    narration: '',
    verifiedBy: [],
    type,
    subType: 'account',
    adjustmentMethod: '',
    refAccountName: '',
    refAccountGroup: '',
    refPath: '',
    accountGroupName: '',
  };
  const clears = {
    [types.CLEAR_ALL_VOUCHER_SUMMARY]: () => initialState,
    [types.VOUCHER_SAVE_SUCCESS]: () => initialState,
    [types.CLEAR_PARTY_DETAILS]: (draft: Draft) => ({ ...draft, party: undefined }),
    [types.CLEAR_VOUCHER_DETAILS]: (draft: Draft) => ({ ...draft, voucherDetails: {} }),
    [types.CLEAR_ON_ACCOUNT]: (draft: Draft) => updateOnAccountState(draft, []),
    [types.CLEAR_VOUCHER_LIST]: (draft: Draft) => newUpdateVoucherListState(draft, []),
  };
  return draftReducer<Draft>(initialState, {
    edits: forVoucherTypes([voucherType], edits),
    clears: { ...forVoucherTypes([voucherType], clears), [voucher.CLEAR_ALL_VOUCHERS_SUMMARY]: () => initialState },
  });
};

import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { Task } from '@/services/task';
import { edit, editAny, type WithVoucherType } from '../../model/drafts/draftEdit';
import { constructReceiptVoucherPayload } from '../../model/payloads/constructReceiptVoucherPayload';
import { type Saving, sendVoucher } from '../../model/saved/sendVoucher';
import type {
  AccountTypeRef,
  AgainstVoucherEntry,
  OnAccountEntry,
  ReceiptPaymentVoucherDraft,
  RecordedVoucher,
  VoucherAccountLine,
  VoucherDetails,
  VoucherTransaction,
} from '../../model/types';
import type { AgainstVoucherRow } from './types';

type SavingReceipt = Saving<ReceiptPaymentVoucherDraft>;

const { addReceiptPaymentVoucherSummary: types, receipt } = ActionTypes;

/** Dispatched when saving gets no reply. The backend may still have stored the receipt and settled its vouchers. */
const perhapsSettled = ({ AgainstVoucher }: ReceiptPaymentVoucherDraft) => ({
  type: receipt.PERHAPS_SETTLED,
  payload: {
    settled: AgainstVoucher.flatMap(({ account, voucherList }) =>
      voucherList.map((voucher) => ({ ...voucher, refAccountId: account.id })),
    ),
  },
});

export const addReceiptVoucherActions = {
  addVoucherDetails: edit(
    types.ADD_VOUCHER_DETAILS,
    ({ voucherDetails }: WithVoucherType & { voucherDetails: VoucherDetails }) => ({ voucherDetails }),
  ),
  addTransactionDetails: edit(
    types.ADD_TRANSACTION_DETAILS,
    ({ transactionDetails }: WithVoucherType & { transactionDetails: VoucherTransaction }) => ({ transactionDetails }),
  ),
  addOnAccount: edit(types.ADD_ON_ACCOUNT, ({ onAccount }: WithVoucherType & { onAccount: OnAccountEntry[] }) => ({
    onAccount,
  })),
  addAgainstVoucher: edit(
    types.ADD_AGAINST_VOUCHER,
    ({ againstVoucher }: WithVoucherType & { againstVoucher: AgainstVoucherEntry[] }) => ({ againstVoucher }),
  ),
  addVoucherList: edit(
    types.ADD_VOUCHER_LIST,
    ({ voucherList }: WithVoucherType & { voucherList: RecordedVoucher[] }) => voucherList,
  ),
  addAccountList: edit(
    types.ADD_ACCOUNT_LIST,
    ({ account }: WithVoucherType & { account: VoucherAccountLine }) => account,
  ),
  removeAccountFromAccountList: edit(
    types.REMOVE_ACCOUNT_FROM_ACCOUNT_LIST,
    ({ account }: WithVoucherType & { account: VoucherAccountLine }) => account,
  ),
  removeOnAccount: edit(
    types.REMOVE_ADD_ON_ACCOUNT,
    ({ account }: WithVoucherType & { account: AccountTypeRef }) => account,
  ),
  removeAgainstVoucher: edit(
    types.REMOVE_ADD_AGAINST_VOUCHER,
    ({ account }: WithVoucherType & { account: AccountTypeRef }) => account,
  ),

  addRecordedVouchers: editAny(receipt.RECORDED_VOUCHER, (voucher: AgainstVoucherRow) => voucher),

  saveReceiptPaymentVoucher: (saving: SavingReceipt): Task =>
    sendVoucher({
      ...saving,
      toPayload: constructReceiptVoucherPayload,
      toAction: () => ({ type: typeForVoucher(types.VOUCHER_SAVE_SUCCESS, saving.voucherType) }),
      unanswered: perhapsSettled(saving.voucherData),
    }),
  updateReceiptPaymentVoucher: (saving: SavingReceipt & { voucherId: string }): Task =>
    sendVoucher({
      ...saving,
      toPayload: constructReceiptVoucherPayload,
      unanswered: perhapsSettled(saving.voucherData),
    }),
};

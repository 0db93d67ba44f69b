import { omit, pick } from 'es-toolkit';
import { UserFacingError } from '@/utils/UserFacingError';
import { AppStrings } from '@/resources/AppStrings';
import { getCurrentDateTime } from '@/utils/dates';
import { roundOff } from '@/utils/roundOff';
import type { ReceiptPaymentVoucherDraft, RecordedVoucher, VoucherTransaction } from '../types';
import { omitUndefined } from '../omitUndefined';
import { mapParty } from './mapParty';

const copied = [
  'narration',
  'paymentMethod',
  'verifiedBy',
  'onAccount',
  'accountList',
  'adjustmentMethod',
  'type',
  'subType',
] as const;

/**
 * The request body that creates or updates a receipt or payment. The received amount must equal the sum of its
 * particulars.
 */
export const constructReceiptVoucherPayload = (draft: ReceiptPaymentVoucherDraft | null | undefined) => {
  const { voucherDetails, transaction } = draft ?? {};
  if (!draft || !voucherDetails?.issueDate || transaction?.receivedAmount == null || !transaction.transactionType) {
    throw new UserFacingError(AppStrings.errInvalidVoucherPayload);
  }
  const finalAmount = roundOff(draft.billFinalAmount);
  const movement = mapTransaction(transaction);
  if (movement.receivedAmount !== finalAmount) throw new UserFacingError(AppStrings.errInvalidReceivedAmount);

  const { accountType } = voucherDetails;
  return omitUndefined({
    ...pick(draft, copied),
    voucherNo: voucherDetails.voucherNo,
    issueDate: voucherDetails.issueDate,
    voucherList: draft.voucherList?.map(mapRecordedVoucher),
    billFinalAmount: finalAmount.toFixed(2),
    paidAmount: finalAmount.toFixed(2),
    party: mapParty(draft.party),
    transaction: movement,
    iBranchId: voucherDetails.branch?.id ?? '',
    refAccountId: accountType?.id,
    refAccountName: accountType?.name,
    accountGroupName: accountType?.accountGroupName,
    refPath: accountType?.path,
  });
};

/** Leaves out the details of the settled voucher that `loadSavedVoucher` has added for the screens. */
const mapRecordedVoucher = (voucher: RecordedVoucher): RecordedVoucher =>
  pick(voucher, ['amount', 'refVoucherType', 'refVoucherId', 'voucherNo', 'date', 'refAccountId', 'isDebit']);

const mapTransaction = (transaction: VoucherTransaction) => ({
  transactionRefNo: '',
  receivedFrom: '',
  ...omitUndefined(omit(transaction, ['key'])),
  receivedAmount: roundOff(transaction.receivedAmount ?? 0) || 0,
  date: transaction.date || getCurrentDateTime(),
});

/** Adds the key of the payment method, by which the draft recognises cash. */
export const constructTransactionObject = (
  transaction: VoucherTransaction | null | undefined,
  paymentMethods: { key: string; value: string }[] | null | undefined,
): VoucherTransaction | undefined =>
  transaction
    ? {
        ...transaction,
        key:
          transaction.key || paymentMethods?.findLast(({ value }) => value === transaction.transactionType)?.key || '',
      }
    : undefined;

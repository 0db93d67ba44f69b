import { roundOff } from '@/utils/roundOff';
import { getRPCalculatedTotalAmount } from '../../model/calculation/safeCalculationHelpers';
import type { AgainstVoucherEntry, RecordedVoucher, VoucherTransaction } from '../../model/types';
import type { SettlementKey } from '../../model/voucherConfigurator';
import type { AgainstVoucherRow } from './types';

/**
 * The id of the settled voucher. A voucher that the user has just chosen has it in `id`, one from a saved receipt in
 * `refVoucherId`.
 */
export const idOf = ({ id, refVoucherId }: AgainstVoucherRow): string => id || refVoucherId || '';

/** The sum of the settled vouchers. Those of the opposite side, such as credit notes on a receipt, are subtracted. */
export const getAgainstVoucherAmount = (voucherType: SettlementKey, settled: AgainstVoucherRow[]): number =>
  roundOff(
    getRPCalculatedTotalAmount(
      voucherType,
      settled.map(({ amount = 0, isDebit }) => ({ amount, isDebit })),
    ) ?? 0,
  );

/** How much of the amount paid has not been settled yet. Below 0, more has been settled than was paid. */
export const getAmountLeftToBeRecorded = (
  voucherType: SettlementKey,
  { receivedAmount }: VoucherTransaction,
  settled: AgainstVoucherRow[],
): number => roundOff(roundOff(Number(receivedAmount) || 0) - getAgainstVoucherAmount(voucherType, settled));

/**
 * The amount proposed for a voucher: all that is due, or what is left of the amount paid if that is less. A voucher of
 * the opposite side is always proposed in full, because it adds to what is left.
 */
export const getPrefilledAmount = (
  voucherType: SettlementKey,
  voucher: AgainstVoucherRow,
  amountLeft: number,
): string => {
  const { dueAmount = 0 } = voucher;
  const isPaid = getAgainstVoucherAmount(voucherType, [{ ...voucher, amount: dueAmount }]) > 0;
  return isPaid && amountLeft > 0 && amountLeft < dueAmount ? amountLeft.toFixed(2) : String(dueAmount);
};

/** The settled vouchers of all particulars, in the form in which they are sent. */
export const toRecordedVouchers = (particulars: AgainstVoucherEntry[]): RecordedVoucher[] =>
  particulars.flatMap(({ account, voucherList }) =>
    voucherList.map((row) => ({
      amount: row.amount ?? 0,
      refVoucherType: row.type || row.refVoucherType || '',
      refVoucherId: idOf(row),
      voucherNo: row.voucherNo ?? '',
      date: row.issueDate || row.date || '',
      refAccountId: account.id ?? '',
      isDebit: row.isDebit === true,
    })),
  );

import { roundOff } from '@/utils/roundOff';
import { getRPCalculatedTotalAmount } from '../../model/calculation/safeCalculationHelpers';
import type { AgainstVoucherEntry, RecordedVoucher, VoucherTransaction } from '../../model/types';
import type { SettlementKey } from '../../model/voucherConfigurator';
import type { AgainstVoucherRow } from './types';

/** A voucher that the user has just selected has its id in `id`. One from a saved receipt has it in `refVoucherId`. */
export const idOf = ({ id, refVoucherId }: AgainstVoucherRow): string => id || refVoucherId || '';

/** The sum of the settled vouchers. Those of the opposite side, such as credit notes on a receipt, are subtracted. */
export const getAgainstVoucherAmount = (voucherType: SettlementKey, settled: AgainstVoucherRow[]): number =>
  roundOff(
    getRPCalculatedTotalAmount(
      voucherType,
      settled.map(({ amount = 0, isDebit }) => ({ amount, isDebit })),
    ) ?? 0,
  );

/** The part of the amount paid that isn't settled yet. Negative if more has been settled than was paid. */
export const getAmountLeftToBeRecorded = (
  voucherType: SettlementKey,
  { receivedAmount }: VoucherTransaction,
  settled: AgainstVoucherRow[],
): number => roundOff(roundOff(Number(receivedAmount) || 0) - getAgainstVoucherAmount(voucherType, settled));

/**
 * The amount proposed for a voucher: all that is due, or what remains of the amount paid if that is less. A voucher of
 * the opposite side is always proposed in full, because it adds to what remains.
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

/** Converts the settled vouchers of all particulars to the format that the backend expects. */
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

import { roundOff } from '@/utils/roundOff';
import { getRPCalculatedTotalAmount } from '../../model/calculation/safeCalculationHelpers';
import type { AgainstVoucherEntry, RecordedVoucher, VoucherTransaction } from '../../model/types';
import type { SettlementKey } from '../../model/voucherConfigurator';
import type { AgainstVoucherRow } from './types';

/** The settled voucher, whichever way its settlement came here: chosen just now, or with the saved receipt. */
export const idOf = ({ id, refVoucherId }: AgainstVoucherRow): string => id || refVoucherId || '';

/** What the settlements bring in, or take out for a payment. Vouchers of the other side are set off against them. */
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
 * What a voucher is offered to be settled with: all that it owes, unless less than that is left of the amount paid. One of the
 * other side adds to what is left.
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

/** The settlements of all particulars, as the voucher is sent with them. */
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

import { pick } from 'es-toolkit';
import type { RecordedVoucher, ServerVoucher, SettledVoucher } from '../types';
import { omitUndefined } from '../omitUndefined';

const shownFields = [
  'balance',
  'billFinalAmount',
  'branch',
  'createdAt',
  'credit',
  'debit',
  'dueAmount',
  'id',
  'isBalanceDebit',
  'isDebit',
  'issueDate',
  'narration',
  'readLockEnabled',
  'refVoucherNoIncrementer',
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'transactions',
  'type',
  'updateLockEnabled',
  'voucherNo',
] as const;

interface Settlements {
  /** What a receipt or payment settles. */
  voucherList: RecordedVoucher[];
  /** The settled vouchers, as far as they could be loaded. */
  voucherDetailList: ServerVoucher[];
}

/** The settlements of a receipt or payment, with the details of the settled vouchers that the screens show. */
export const mapVoucherDetailsWithVoucherList = ({ voucherList, voucherDetailList }: Settlements) =>
  voucherList.map((recorded): RecordedVoucher & SettledVoucher => {
    const voucher = voucherDetailList.find(({ id }) => id === recorded.refVoucherId);
    if (!voucher) return recorded;
    // The second leg is that of the party's ledger account.
    const leg = voucher.transactions?.[1];
    return {
      ...(pick(voucher, shownFields) as SettledVoucher),
      ...recorded,
      ...omitUndefined({ credit: leg?.creditAmount, debit: leg?.debitAmount }),
    };
  });

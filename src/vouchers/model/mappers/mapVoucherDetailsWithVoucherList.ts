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
  /** The settlements as the receipt or payment stores them. */
  voucherList: RecordedVoucher[];
  /** The full records of the settled vouchers. Some may be missing, if they could not be loaded. */
  voucherDetailList: ServerVoucher[];
}

/** Adds the details that the screens show of each settled voucher to the settlements of a receipt or payment. */
export const mapVoucherDetailsWithVoucherList = ({ voucherList, voucherDetailList }: Settlements) =>
  voucherList.map((recorded): RecordedVoucher & SettledVoucher => {
    const voucher = voucherDetailList.find(({ id }) => id === recorded.refVoucherId);
    if (!voucher) return recorded;
    // The second ledger entry of a voucher is the one for the party's account.
    const leg = voucher.transactions?.[1];
    return {
      ...(pick(voucher, shownFields) as SettledVoucher),
      ...recorded,
      ...omitUndefined({ credit: leg?.creditAmount, debit: leg?.debitAmount }),
    };
  });

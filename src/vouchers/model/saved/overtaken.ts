import { isEqual, pick } from 'es-toolkit';
import { present } from '@/services/refusal';
import { Failure } from '@/utils/Failure';
import type { ServerVoucher } from '../types';
import { voucherApi } from './voucherApi';

const CORRECTED = [
  'issueDate',
  'iBranchId',
  'refAccountId',
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'itemList',
  'accountList',
  'billFinalAmount',
  'narration',
  'internalNotes',
  'documents',
  'shippingAddress',
  'transaction',
  'transportation',
  'verifiedBy',
] as const;

/** What only a correction changes. Payments, locks and later vouchers of the party leave their traces in the others. */
const contentOf = (voucher: ServerVoucher) => ({
  ...pick(voucher, [...CORRECTED]),
  party: voucher.party?.refId,
  settled: voucher.voucherList?.map(({ refVoucherId, amount }) => [refVoucherId, Number(amount)]),
});

const readContents = new Map<string, object>();

export const rememberContent = (voucher: ServerVoucher): void => {
  readContents.set(voucher.id, contentOf(voucher));
};

/**
 * An update writes the whole voucher: what somebody else has corrected since it was read would be undone unseen. Whoever
 * has been told may send it again.
 */
export const refuseIfOvertaken = async (companyId: string, voucherId: string): Promise<void> => {
  const read = readContents.get(voucherId);
  if (!read) return;
  const stored = present(await voucherApi.getVoucherById(companyId, voucherId));
  // Its answer may get lost: what is then found has been changed here.
  readContents.delete(voucherId);
  if (isEqual(read, contentOf(stored))) return;
  throw new Failure(
    `${stored.voucherNo} has been changed on another phone meanwhile. Go back to see it, or press UPDATE again to put yours in its place`,
  );
};

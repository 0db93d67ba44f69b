import { pick } from 'es-toolkit';
import type { CurrentBalanceReply } from '@/parties/types';
import type { VoucherLineItem } from '../calculation/types';
import { getGSTBusinessTypeForVoucher } from '../drafts/gstBusinessType';
import type { CreditDebitNoteVoucherDraft, ServerVoucher } from '../types';
import { withoutAbsent } from '../withoutAbsent';
import { applySerialNo, mapItemsToStore } from './mapItemsToStore';
import { withIds } from './mapPartyToStore';
import { getBranchOfVoucher, isReconciled } from './voucherDetails';

const kept = [
  'adjustments',
  'billDiscountAmount',
  'billFinalAmount',
  'billItemsPrice',
  'billTaxAmount',
  'documents',
  'dueAmount',
  'internalNotes',
  'lineAmountSum',
  'lineItemQtySum',
  'narration',
  'refAccountGroup',
  'refAccountId',
  'refAccountName',
  'refPath',
  'refVoucherId',
  'refVoucherNoIncrementer',
  'sendReceipt',
  'status',
  'subType',
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'tax',
  'transactions',
  'type',
  'verifiedBy',
  'voucherRefNo',
] as const;

/** A saved credit or debit note, as fields of its draft. */
export const mapVoucherResponseToStoreValues = (
  note: ServerVoucher,
  balanceResp?: CurrentBalanceReply,
): Partial<CreditDebitNoteVoucherDraft> => {
  const party = note.party && withIds(note.party);
  const voucherDetails = withoutAbsent({
    voucherNo: note.voucherNo,
    issueDate: note.issueDate,
    branch: getBranchOfVoucher(note),
    // The voucher details show "Sales Account" or "Purchase Account" for it.
    accountType: withoutAbsent({ id: note.refAccountId, name: note.type }),
  });

  return withoutAbsent({
    ...(pick(note, kept) as Partial<CreditDebitNoteVoucherDraft>),
    voucherDetails,
    party,
    referenceVoucher: withoutAbsent({
      voucherNo: note.voucherRefNo,
      party: party && { ...party, currentBalance: balanceResp?.currentBalance || '' },
      ...note.refVoucher,
    }),
    items: withIndexNo(applySerialNo(mapItemsToStore(note.itemList)), note.refVoucher?.items ?? []),
    // After the discounts of the lines, as while the note was composed.
    billLineAmountSum: (note.lineAmountSum ?? note.billItemsPrice) as number | undefined,
    gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType: note.type, voucherDetails, party }),
    reconciled: isReconciled(note),
  });
};

type Likeness = (line: VoucherLineItem, sold: VoucherLineItem) => boolean;

const isSameItem: Likeness = (line, sold) => String(line.itemId) === String(sold.itemId || sold.id);
const isSamePrice: Likeness = (line, sold) =>
  isSameItem(line, sold) && Number(line.unitPrice) === Number(sold.unitPrice) && line.unit === sold.unit;
const isSameOffer: Likeness = (line, sold) =>
  isSamePrice(line, sold) &&
  Number(line.discountValue) === Number(sold.discountValue) &&
  Number(line.taxPercentage) === Number(sold.taxPercentage);

/**
 * The server does not keep from which line of the reference voucher a returned line came, and one item may stand on several.
 * The price tells them apart, and discount and tax where that is the same. Lines of a voucher that has been corrected since
 * may have neither any more: they take the first line of their item that is left.
 */
const withIndexNo = (lines: VoucherLineItem[], referenceLines: VoucherLineItem[]): VoucherLineItem[] => {
  const found = new Map<VoucherLineItem, number>();
  for (const isLike of [isSameOffer, isSamePrice, isSameItem]) {
    const taken = new Set(found.values());
    for (const line of lines.filter((candidate) => !found.has(candidate))) {
      const index = referenceLines.findIndex((sold, position) => !taken.has(position) && isLike(line, sold));
      if (index < 0) continue;
      taken.add(index);
      found.set(line, index);
    }
  }
  return lines.map((line) => (found.has(line) ? { ...line, indexNo: found.get(line)! + 1 } : line));
};

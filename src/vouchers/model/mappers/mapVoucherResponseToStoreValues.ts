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
      // Of the bill itself only where that could be read: the party app knows the note alone.
      billFinalAmount: note.billFinalAmount,
      issueDate: note.issueDate,
      ...note.refVoucher,
    }),
    items: withIndexNo(applySerialNo(mapItemsToStore(note.itemList)), note.refVoucher?.items ?? []),
    // After the discounts of the lines, as while the note was composed.
    billLineAmountSum: (note.lineAmountSum ?? note.billItemsPrice) as number | undefined,
    gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType: note.type, voucherDetails, party }),
    reconciled: isReconciled(note),
  });
};

/**
 * The server does not keep from which line of the reference voucher a returned line came. Each takes the first line
 * of its item that no other has taken: one item may stand on two lines.
 */
const withIndexNo = (lines: VoucherLineItem[], referenceLines: VoucherLineItem[]): VoucherLineItem[] => {
  const free = referenceLines.map(({ itemId, id }) => String(itemId || id));
  return lines.map((line) => {
    const index = free.indexOf(String(line.itemId));
    if (index < 0) return line;
    free[index] = '';
    return { ...line, indexNo: index + 1 };
  });
};

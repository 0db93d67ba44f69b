import { pick } from 'es-toolkit';
import type { CurrentBalanceReply } from '@/parties/types';
import { getGSTBusinessTypeForVoucher } from '../gstBusinessType';
import type { CreditDebitNoteVoucherDraft, ServerVoucher } from '../types';
import { omitUndefined } from '../omitUndefined';
import { applySerialNo, mapItemsToStore } from './mapItemsToStore';
import { withIds } from './mapPartyToStore';
import { getBranchOfVoucher, isReconciled } from './voucherDetails';

const kept = [
  'addedWith',
  'adjustments',
  'billAmountBeforeTax',
  'billDiscountAmount',
  'billFinalAmount',
  'billItemsPrice',
  'billTaxAmount',
  'documents',
  'dueAmount',
  'id',
  'internalNotes',
  'lineAmountSum',
  'lineItemQtySum',
  'narration',
  'otherCharges',
  'otherChargesAfterTax',
  'otherChargesAfterTaxTotal',
  'otherChargesTotal',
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

/** Converts a saved credit or debit note into the fields of its draft. */
export const mapVoucherResponseToStoreValues = (
  note: ServerVoucher,
  balanceResp?: CurrentBalanceReply,
): Partial<CreditDebitNoteVoucherDraft> => {
  const party = note.party && withIds(note.party);
  const voucherDetails = omitUndefined({
    voucherNo: note.voucherNo,
    issueDate: note.issueDate,
    branch: getBranchOfVoucher(note),
    // If the note has no account name, its type is used as the name. The screens then show "Sales Account" or "Purchase
    // Account".
    accountType: omitUndefined({ id: note.refAccountId, name: note.refAccountName || note.type }),
  });

  return omitUndefined({
    ...(pick(note, kept) as Partial<CreditDebitNoteVoucherDraft>),
    voucherDetails,
    party,
    referenceVoucher: omitUndefined({
      voucherNo: note.voucherRefNo,
      ...note.refVoucher,
      party: party && { ...party, ...note.refVoucher?.party, currentBalance: balanceResp?.currentBalance || '' },
    }),
    items: applySerialNo(mapItemsToStore(note.itemList)),
    // The sum after the discounts of the lines, as it is calculated for a new note.
    billLineAmountSum: (note.lineAmountSum ?? note.billItemsPrice) as number | undefined,
    gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType: note.type, voucherDetails, party }),
    reconciled: isReconciled(note),
  });
};

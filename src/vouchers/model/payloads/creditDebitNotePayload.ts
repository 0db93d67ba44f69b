import { pick } from 'es-toolkit';
import { Failure } from '@/utils/Failure';
import { AppStrings } from '@/resources/AppStrings';
import { internalNotesAsText } from '../drafts/internalNotes';
import type { CreditDebitNoteVoucherDraft } from '../types';
import { withoutAbsent } from '../withoutAbsent';
import { mapDocumentsData } from './mapDocumentsData';
import { mapItem } from './mapItem';
import { mapParty } from './mapParty';

const copied = [
  'addedWith',
  'adjustments',
  'billAmountBeforeTax',
  'billDiscountAmount',
  'billFinalAmount',
  'billItemsPrice',
  'billTaxAmount',
  'dueAmount',
  'narration',
  'otherCharges',
  'otherChargesAfterTax',
  'otherChargesAfterTaxTotal',
  'otherChargesTotal',
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'tax',
  'verifiedBy',
  'lineAmountSum',
  'lineItemQtySum',
] as const;

export type CreditDebitNoteVoucherPayload = ReturnType<typeof constructCreditDebitNotePayload>;

/** The body that creates or updates a credit or debit note. */
export const constructCreditDebitNotePayload = (draft: CreditDebitNoteVoucherDraft | null | undefined) => {
  if (!draft) throw new Failure(AppStrings.errInvalidData);
  const { voucherDetails, referenceVoucher, items } = draft;
  if (!voucherDetails?.branch || !referenceVoucher) throw new Failure(AppStrings.errInvalidVoucherPayload);
  if (!items?.length) throw new Failure(AppStrings.errInvalidReturnItems);

  return withoutAbsent({
    ...pick(draft, copied),
    ...noteAccountFields(draft),
    refVoucherId: draft.refVoucherId || referenceVoucher._id || referenceVoucher.id || '',
    voucherRefNo: referenceVoucher.voucherNo,
    party: mapParty(draft.party),
    itemList: items.map(mapItem),
    issueDate: voucherDetails.issueDate,
    iBranchId: voucherDetails.branch.id,
    notifyParty: draft.sendReceipt,
    internalNotes: internalNotesAsText(draft.internalNotes),
    documents: mapDocumentsData(draft.documents),
  });
};

/** A saved note tells its account itself, until another one is picked. */
const noteAccountFields = ({ voucherDetails, type, ...saved }: CreditDebitNoteVoucherDraft) => {
  const { id, path, name, accountGroupName } = voucherDetails.accountType ?? {};
  return {
    refAccountId: saved.refAccountId || id || '',
    refPath: saved.refPath || path || '',
    // The account of a loaded note bears the note's type as its name.
    refAccountName: saved.refAccountName || (name !== type && name) || '',
    refAccountGroup: saved.refAccountGroup || accountGroupName || '',
  };
};

import { pick } from 'es-toolkit';
import { UserFacingError } from '@/utils/UserFacingError';
import { AppStrings } from '@/resources/AppStrings';
import { internalNotesAsText } from '../drafts/internalNotes';
import type { CreditDebitNoteVoucherDraft } from '../types';
import { omitUndefined } from '../omitUndefined';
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

export const constructCreditDebitNotePayload = (draft: CreditDebitNoteVoucherDraft | null | undefined) => {
  if (!draft) throw new UserFacingError(AppStrings.errInvalidData);
  const { voucherDetails, referenceVoucher, items } = draft;
  if (!voucherDetails?.branch || !referenceVoucher) throw new UserFacingError(AppStrings.errInvalidVoucherPayload);
  if (!items?.length) throw new UserFacingError(AppStrings.errInvalidReturnItems);

  return omitUndefined({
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

/** A saved note keeps its own account fields until the user picks another account. */
const noteAccountFields = ({ voucherDetails, type, ...saved }: CreditDebitNoteVoucherDraft) => {
  const { id, path, name, accountGroupName } = voucherDetails.accountType ?? {};
  return {
    refAccountId: saved.refAccountId || id || '',
    refPath: saved.refPath || path || '',
    // If a saved note has no account name, the draft contains the note's type instead, which must not be sent.
    refAccountName: saved.refAccountName || (name !== type && name) || '',
    refAccountGroup: saved.refAccountGroup || accountGroupName || '',
  };
};

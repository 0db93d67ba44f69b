import { pick } from 'es-toolkit';
import { Failure } from '@/utils/Failure';
import { AppStrings } from '@/resources/AppStrings';
import { getCurrentDateTime } from '@/utils/dates';
import { internalNotesAsList } from '../drafts/internalNotes';
import type { PurchaseSalesVoucherDraft } from '../types';
import { getVoucherIdsFromVouchers } from '../drafts/voucherHelpers';
import { withoutAbsent } from '../withoutAbsent';
import { ledgerAccountFields } from './ledgerAccount';
import { mapDocumentsData } from './mapDocumentsData';
import { mapItem } from './mapItem';
import { mapParty } from './mapParty';

const copied = [
  'shippingAddress',
  'transportation',
  'supplierInvoiceNo',
  'supplierInvoiceDate',
  'hasExclusiveDiscount',
  'exclusiveDiscountSummary',
  'additionalDiscount',
  'couponDiscount',
  'discountBreakup',
  'billDiscountAmount',
  'dueAmount',
  'billItemsPrice',
  'tax',
  'billTaxAmount',
  'billAmountBeforeTax',
  'narration',
  'status',
  'lineAmountSum',
  'lineItemQtySum',
  'otherChargesTotal',
  'otherChargesAfterTaxTotal',
  'verifiedBy',
] as const;

/** The body that turns the estimations or challans of a combined voucher into one voucher, issued now. */
export const constructEstimationConversionPayload = (draft: PurchaseSalesVoucherDraft | null | undefined) => {
  if (!draft?.vouchersToCombine?.length || !draft.party || !draft.voucherDetails) {
    throw new Failure(AppStrings.errInvalidVoucherPayload);
  }
  return withoutAbsent({
    ...pick(draft, copied),
    ...ledgerAccountFields(draft.voucherDetails.accountType),
    party: mapParty(draft.party),
    voucherIds: getVoucherIdsFromVouchers(draft.vouchersToCombine),
    itemList: (draft.items ?? []).map(mapItem),
    salesDiscounts: draft.salesDiscounts ?? [],
    otherCharges: draft.otherCharges ?? [],
    otherChargesAfterTax: draft.otherChargesAfterTax ?? [],
    adjustments: draft.adjustments ?? 0,
    billFinalAmount: draft.dueAmount,
    internalNotes: internalNotesAsList(draft.internalNotes),
    notifyParty: draft.sendReceipt,
    issueDate: getCurrentDateTime(),
    documents: mapDocumentsData(draft.documents),
  });
};

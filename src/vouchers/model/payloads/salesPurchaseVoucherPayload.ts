import { pick } from 'es-toolkit';
import { UserFacingError } from '@/utils/UserFacingError';
import { AppStrings } from '@/resources/AppStrings';
import { roundOff } from '@/utils/roundOff';
import { internalNotesAsList } from '../drafts/internalNotes';
import type { PurchaseSalesVoucherDraft } from '../types';
import { defaultDiscount } from '../drafts/purchaseSalesDraftState';
import { omitUndefined } from '../omitUndefined';
import { mapSalesDiccount } from './constructSalesDiscountPayload';
import { ledgerAccountFields } from './ledgerAccount';
import { mapDocumentsData } from './mapDocumentsData';
import { mapItem } from './mapItem';
import { mapParty } from './mapParty';

const copied = [
  'shippingAddress',
  'transportation',
  'billItemsPrice',
  'billDiscountAmount',
  'otherCharges',
  'otherChargesTotal',
  'billAmountBeforeTax',
  'billTaxAmount',
  'otherChargesAfterTax',
  'otherChargesAfterTaxTotal',
  'adjustments',
  'billFinalAmount',
  'tax',
  'hasExclusiveDiscount',
  'exclusiveDiscountSummary',
  'narration',
  'verifiedBy',
  'discountBreakup',
  'couponDiscount',
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'lineAmountSum',
  'lineItemQtySum',
] as const;

export type SalesPurchaseVoucherPayload = ReturnType<typeof constructSalesPurchaseVoucherPayload>;

/** The request body that creates or updates a voucher of the six sales and purchase types. */
export const constructSalesPurchaseVoucherPayload = (draft: PurchaseSalesVoucherDraft | null | undefined) => {
  if (!draft) throw new UserFacingError(AppStrings.errInvalidData);
  const { voucherDetails, party, items } = draft;
  if (!voucherDetails?.branch || !party || !items?.length)
    throw new UserFacingError(AppStrings.errInvalidVoucherPayload);

  return omitUndefined({
    ...pick(draft, copied),
    ...ledgerAccountFields(voucherDetails.accountType),
    party: mapParty(party),
    itemList: items.map(mapItem),
    salesDiscounts: (draft.salesDiscounts ?? []).map(mapSalesDiccount),
    additionalDiscount: draft.additionalDiscount ?? defaultDiscount,
    // After each edit, the draft's own `dueAmount` is the whole bill, even if a part has been paid.
    dueAmount: Math.max(roundOff(draft.billFinalAmount - (draft.paidAmount ?? 0)), 0),
    issueDate: voucherDetails.issueDate,
    iBranchId: voucherDetails.branch.id,
    notifyParty: draft.sendReceipt,
    internalNotes: internalNotesAsList(draft.internalNotes),
    documents: mapDocumentsData(draft.documents),
  });
};

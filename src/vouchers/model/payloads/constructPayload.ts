import type { CreditDebitNoteVoucherDraft, PurchaseSalesVoucherDraft } from '../types';
import { isCreditDebitVoucher, isTypeOfPurchaseOrSale } from '../voucherConfigurator';
import { constructCreditDebitNotePayload, type CreditDebitNoteVoucherPayload } from './creditDebitNotePayload';
import { constructSalesPurchaseVoucherPayload, type SalesPurchaseVoucherPayload } from './salesPurchaseVoucherPayload';

/**
 * The request body for a sales or purchase voucher or a note. If the draft is incomplete, throws a `UserFacingError`
 * with the text for the user.
 */
export const constructPayload = (
  draft: PurchaseSalesVoucherDraft | CreditDebitNoteVoucherDraft | null | undefined,
  voucherType: string,
): SalesPurchaseVoucherPayload | CreditDebitNoteVoucherPayload | undefined => {
  if (isTypeOfPurchaseOrSale(voucherType.toUpperCase())) {
    return constructSalesPurchaseVoucherPayload(draft as PurchaseSalesVoucherDraft);
  }
  if (isCreditDebitVoucher(voucherType)) return constructCreditDebitNotePayload(draft as CreditDebitNoteVoucherDraft);
  console.warn('No construct Payload defined ....');
  return undefined;
};

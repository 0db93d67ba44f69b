import type { CreditDebitNoteVoucherDraft, PurchaseSalesVoucherDraft } from '../types';
import { isCreditDebitVoucher, isTypeOfPurchaseOrSale } from '../voucherConfigurator';
import { constructCreditDebitNotePayload, type CreditDebitNoteVoucherPayload } from './creditDebitNotePayload';
import { constructSalesPurchaseVoucherPayload, type SalesPurchaseVoucherPayload } from './salesPurchaseVoucherPayload';

/** The body of a sales or purchase voucher or of a note. An incomplete draft fails with the text for the user. */
export const constructPayload = (
  draft: PurchaseSalesVoucherDraft | CreditDebitNoteVoucherDraft | null | undefined,
  voucherType: string,
): SalesPurchaseVoucherPayload | CreditDebitNoteVoucherPayload | undefined => {
  // The type tells whose draft it is.
  if (isTypeOfPurchaseOrSale(voucherType.toUpperCase())) {
    return constructSalesPurchaseVoucherPayload(draft as PurchaseSalesVoucherDraft);
  }
  if (isCreditDebitVoucher(voucherType)) return constructCreditDebitNotePayload(draft as CreditDebitNoteVoucherDraft);
  console.warn('No construct Payload defined ....');
  return undefined;
};

import type { AppState, AppTask } from '@/services/state';
import type { CalculationKey } from '../calculation/types';
import { voucherCalculation } from '../calculation/voucherCalculation';
import type { CalculatedDraft } from '../types';
import { isCreditDebitVoucher, isTypeOfPurchaseOrSale } from '../voucherConfigurator';
import { getCalculationKey } from './calculationKey';

/**
 * Starts the calculation of a draft anew. Whether there is GST at all is said by the draft's own business type, never by
 * its party's: a sale to an unregistered customer bears GST.
 */
export const startCalculation = (key: CalculationKey, draft: CalculatedDraft): void => {
  const { party, voucherDetails } = draft;
  voucherCalculation.initVoucherCalculation(
    key,
    draft.items,
    draft.additionalDiscount,
    draft.hasExclusiveDiscount,
    draft.salesDiscounts,
    draft.couponDiscount,
    draft.otherCharges,
    party?.refId || party?.id,
    draft.gstBusinessType,
    draft.otherChargesAfterTax,
    draft.adjustments,
    party?.state ?? '',
    voucherDetails.branch?.state ?? '',
  );
};

/** Receipts, payments and journals have nothing to calculate. */
export const calculatedDraftOf = (state: AppState, voucherType: string): CalculatedDraft | undefined => {
  if (isTypeOfPurchaseOrSale(voucherType)) return state.purchaseVoucherSummary;
  return isCreditDebitVoucher(voucherType) ? state.creditNoteVoucherSummary : undefined;
};

/** Gives the draft of the type a calculation, as it stands now. Its totals stay until its next change. */
export const startCalculationOfDraft =
  (voucherType: string): AppTask =>
  (_, getState) => {
    const draft = calculatedDraftOf(getState(), voucherType);
    if (draft) startCalculation(getCalculationKey(draft.voucherDetails), draft);
  };

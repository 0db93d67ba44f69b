import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import { voucherCalculation } from '../calculation/voucherCalculation';
import { isTypeOfPurchaseOrSale, type VoucherTypeKey } from '../voucherConfigurator';
import { getCalculationKey } from './calculationKey';
import { claimAllDrafts, claimDraft } from './draftClaims';
import { calculatedDraftOf, startCalculationOfDraft } from './startCalculation';

const { addPurchaseSalesVoucherSummary, addReceiptPaymentVoucherSummary, voucher } = ActionTypes;

/**
 * Leaves the voucher that the draft of this type holds or still waits for, and begins with an empty one. Every screen
 * that composes or shows a voucher calls it when it opens and when it closes.
 */
export const clearDraft =
  (voucherType: VoucherTypeKey): AppTask =>
  (dispatch, getState) => {
    claimDraft(voucherType);
    const left = calculatedDraftOf(getState(), voucherType);
    if (left) voucherCalculation.resetVoucherCalculation(getCalculationKey(left.voucherDetails));
    // Receipts, payments, notes and journals call it by one name.
    const constant = isTypeOfPurchaseOrSale(voucherType)
      ? addPurchaseSalesVoucherSummary.CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY
      : addReceiptPaymentVoucherSummary.CLEAR_ALL_VOUCHER_SUMMARY;
    dispatch({ type: typeForVoucher(constant, voucherType) });
    dispatch(startCalculationOfDraft(voucherType));
  };

/** The same for all drafts at once, for a voucher whose type is not known yet. Gives the question of `claimDraft`. */
export const clearAllDrafts = (): AppTask<() => boolean> => (dispatch) => {
  const isWanted = claimAllDrafts();
  dispatch({ type: voucher.CLEAR_ALL_VOUCHERS_SUMMARY });
  return isWanted;
};

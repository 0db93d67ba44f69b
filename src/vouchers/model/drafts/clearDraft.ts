import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import { isTypeOfPurchaseOrSale, voucherConfigurator, type VoucherTypeKey } from '../voucherConfigurator';

const { addPurchaseSalesVoucherSummary, addReceiptPaymentVoucherSummary, voucher } = ActionTypes;

/** Receipts, payments, notes and journals share one constant, to which `typeForVoucher` adds the voucher type. */
const clearingType = (voucherType: VoucherTypeKey): string =>
  typeForVoucher(
    isTypeOfPurchaseOrSale(voucherType)
      ? addPurchaseSalesVoucherSummary.CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY
      : addReceiptPaymentVoucherSummary.CLEAR_ALL_VOUCHER_SUMMARY,
    voucherType,
  );

/** The types of all actions that empty a draft. */
export const clearingTypes: ReadonlySet<string> = new Set([
  voucher.CLEAR_ALL_VOUCHERS_SUMMARY,
  ...(Object.keys(voucherConfigurator) as VoucherTypeKey[]).map(clearingType),
]);

/** Empties the draft of the voucher on screen. Late replies to its requests are then ignored. */
export const clearDraft =
  (voucherType: VoucherTypeKey): AppTask =>
  (dispatch) => {
    dispatch({ type: clearingType(voucherType) });
  };

import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import type {
  Amount,
  CalculationKey,
  DiscountSpec,
  OtherCharge,
  PartySalesDiscount,
  VoucherLineItem,
} from '../calculation/types';
import { clearDraft } from './clearDraft';
import { clear, edit, editAny, type OfVoucher } from './draftEdit';
import type { ServerVoucher, ShippingAddress, SupplierDetails, VerifiedByEntry, VoucherDetails } from '../types';
import type { VoucherTypeKey } from '../voucherConfigurator';

/** The key names the calculation from which the draft takes its totals; without one, the voucher's number does. */
interface Calculated extends OfVoucher {
  key?: CalculationKey;
}

/** The serial number tells the line: one item may stand on several. */
interface OfLine extends Calculated {
  itemId?: Amount;
  serialNo?: Amount;
}

const { addPurchaseSalesVoucherSummary: types } = ActionTypes;

const noSupplier: SupplierDetails = { supplierInvoiceDate: '', supplierInvoiceNo: '' };

/** The edits of a sales or purchase voucher being composed. Its totals follow each of them. */
export const purchaseSalesVoucherEdits = {
  clearPartyDetails: clear(types.CLEAR_PARTY_DETAILS),
  addVoucherDetails: edit(
    types.ADD_VOUCHER_DETAILS,
    ({
      voucherDetails,
      supplierDetails = noSupplier,
      key,
    }: Calculated & { voucherDetails: VoucherDetails; supplierDetails?: SupplierDetails }) => ({
      voucherDetails,
      supplierDetails,
      key,
    }),
  ),
  clearVoucherDetails: clear(types.CLEAR_VOUCHER_DETAILS),
  addShippingDetails: edit(
    types.ADD_SHIPPING_DETAILS,
    ({ shippingDetails, key }: Calculated & { shippingDetails: ShippingAddress }) => ({
      shippingAddress: shippingDetails,
      key,
    }),
  ),
  clearShippingDetails: clear(types.CLEAR_SHIPPING_DETAILS),

  addAdditionalDiscount: edit(
    types.ADD_ADDITIONAL_DISCOUNT,
    ({ key, discountDetails }: Calculated & { discountDetails: DiscountSpec }) => ({ key, discount: discountDetails }),
  ),
  clearAdditionalDiscount: edit(types.CLEAR_ADDITIONAL_DISCOUNT, ({ key }: Calculated) => ({ key })),
  addOtherCharges: edit(
    types.ADD_OTHER_CHARGES,
    ({ otherCharges, isAfterTax, key }: Calculated & { otherCharges: OtherCharge; isAfterTax: boolean }) => ({
      otherCharges,
      afterTax: isAfterTax,
      key,
    }),
  ),
  clearOtherCharges: edit(
    types.CLEAR_OTHER_CHARGES,
    ({ chargeToRemove, afterTax, key }: Calculated & { chargeToRemove: string; afterTax: boolean }) => ({
      chargeToRemove,
      afterTax,
      key,
    }),
  ),
  addRoundingoff: edit(types.ADD_ROUNDING_OFF, ({ roundoffValue }: OfVoucher & { roundoffValue: number }) => ({
    roundoffValue,
  })),

  addInternalNotes: edit(types.ADD_INTERNAL_NOTES, ({ notes }: OfVoucher & { notes: string }) => notes),
  sendReceipt: edit(types.UPDATE_SEND_RECEIPT, ({ send }: OfVoucher & { send: boolean }) => send),
  addVerifyBy: edit(types.ADD_VERIFY_BY, ({ verify }: OfVoucher & { verify: VerifiedByEntry }) => verify),
  addNarration: edit(types.UPDATE_NARRATION, ({ narration }: OfVoucher & { narration: string }) => narration),

  addItemToSelectedList: edit(
    types.ADD_ITEM_TO_SELECTED_LIST,
    ({ item, key }: Calculated & { item: VoucherLineItem }) => ({ item, key }),
  ),
  removeItemFromSelectedList: edit(types.REMOVE_ITEM_FROM_SELECTED_LIST, ({ itemId, serialNo, key }: OfLine) => ({
    itemId,
    serialNo,
    key,
  })),
  updateQuantityForSelectedItem: edit(
    types.UPDATE_QTY_FOR_SELECTED_ITEM,
    ({ itemId, serialNo, newQty, key }: OfLine & { newQty: Amount }) => ({ itemId, serialNo, newQty, key }),
  ),

  checkUpdateSalesDiscout: editAny(types.CHECK_UPDATE_SALES_DISCOUNT, (key?: CalculationKey) => ({ key })),
  applyExclusiveDiscount: editAny(
    types.APPLY_EXCLUSIVE_DISCOUNT,
    (hasExclusiveDiscount: boolean, key?: CalculationKey) => ({ hasExclusiveDiscount, key }),
  ),
  updateSalesDiscounts: editAny(
    types.UPDATE_SALES_DISCOUNTS,
    ({ salesDiscounts }: { salesDiscounts: PartySalesDiscount[] }) => ({ salesDiscounts }),
  ),

  removeLinkedVoucher:
    ({ id, voucherType, onSuccess }: OfVoucher & { id: string; onSuccess?: () => void }): AppTask =>
    (dispatch) => {
      dispatch({ type: typeForVoucher(types.REMOVE_LINKED_VOUCHER, voucherType), payload: { id } });
      onSuccess?.();
    },
  resetLinkedVouchers: (linkedVouchers: ServerVoucher[], voucherType: VoucherTypeKey): AppTask =>
    edit(types.RESET_LINKED_VOUCHERS, () => linkedVouchers)({ voucherType }),

  resetVoucherCreationFailureMessage: editAny(types.RESET_VOUCHER_CREATION_FAILURE_MESSAGE),
  /** The six types share one draft. */
  resetVoucherDetails: (): AppTask => clearDraft('SALES'),
  clearAllPurchaseSalesVoucherSummary: clearDraft,
};

import { isEqual } from 'es-toolkit';
import type { PartyRecord } from '@/parties/types';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import type { Amount, DiscountSpec, OtherCharge, PartySalesDiscount, VoucherLineItem } from '../calculation/types';
import { clearDraft } from './clearDraft';
import { clear, edit, editAny, type WithVoucherType } from './draftEdit';
import { getDraftHandle } from './openDrafts';
import { mapParty } from '../payloads/mapParty';
import type { ServerVoucher, ShippingAddress, SupplierDetails, VerifiedByEntry, VoucherDetails } from '../types';
import type { VoucherTypeKey } from '../voucherConfigurator';

/** Identified by `serialNo`, since the same item can be on several lines. */
interface OfLine extends WithVoucherType {
  itemId?: Amount;
  serialNo?: Amount;
}

const { addPurchaseSalesVoucherSummary: types } = ActionTypes;

const noSupplier: SupplierDetails = { supplierInvoiceDate: '', supplierInvoiceNo: '' };

/** Edits of a sales or purchase voucher draft. The reducer keeps the totals up to date. */
export const purchaseSalesVoucherEdits = {
  clearPartyDetails: clear(types.CLEAR_PARTY_DETAILS),
  /**
   * Returns a function that applies changes in the party's profile to this voucher, even if the user has opened another
   * voucher on top of it by then.
   */
  followParty:
    ({ voucherType }: WithVoucherType): AppTask<(record: Partial<PartyRecord>) => void> =>
    (dispatch, getState) => {
      const draftHandle = getDraftHandle(getState);
      const readParty = () => draftHandle.read()?.purchaseVoucherSummary.party;
      const id = readParty()?.id;
      return (record) => {
        const party = readParty();
        if (party?.id !== id || isEqual(mapParty({ ...party, ...record }), mapParty(party))) return;
        const type = typeForVoucher(types.ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY, voucherType);
        dispatch(draftHandle.scopeAction({ type, payload: { shipping: record } }));
      };
    },
  addVoucherDetails: edit(
    types.ADD_VOUCHER_DETAILS,
    ({
      voucherDetails,
      supplierDetails = noSupplier,
    }: WithVoucherType & { voucherDetails: VoucherDetails; supplierDetails?: SupplierDetails }) => ({
      voucherDetails,
      supplierDetails,
    }),
  ),
  clearVoucherDetails: clear(types.CLEAR_VOUCHER_DETAILS),
  addShippingDetails: edit(
    types.ADD_SHIPPING_DETAILS,
    ({ shippingDetails }: WithVoucherType & { shippingDetails: ShippingAddress }) => ({
      shippingAddress: shippingDetails,
    }),
  ),
  clearShippingDetails: clear(types.CLEAR_SHIPPING_DETAILS),

  addAdditionalDiscount: edit(
    types.ADD_ADDITIONAL_DISCOUNT,
    ({ discountDetails }: WithVoucherType & { discountDetails: DiscountSpec }) => ({ discount: discountDetails }),
  ),
  clearAdditionalDiscount: edit(types.CLEAR_ADDITIONAL_DISCOUNT, () => undefined),
  addOtherCharges: edit(
    types.ADD_OTHER_CHARGES,
    ({ otherCharges, isAfterTax }: WithVoucherType & { otherCharges: OtherCharge; isAfterTax: boolean }) => ({
      otherCharges,
      afterTax: isAfterTax,
    }),
  ),
  clearOtherCharges: edit(
    types.CLEAR_OTHER_CHARGES,
    ({ chargeToRemove, afterTax }: WithVoucherType & { chargeToRemove: string; afterTax: boolean }) => ({
      chargeToRemove,
      afterTax,
    }),
  ),
  addRoundingoff: edit(types.ADD_ROUNDING_OFF, ({ roundoffValue }: WithVoucherType & { roundoffValue: number }) => ({
    roundoffValue,
  })),

  addInternalNotes: edit(types.ADD_INTERNAL_NOTES, ({ notes }: WithVoucherType & { notes: string }) => notes),
  sendReceipt: edit(types.UPDATE_SEND_RECEIPT, ({ send }: WithVoucherType & { send: boolean }) => send),
  addVerifyBy: edit(types.ADD_VERIFY_BY, ({ verify }: WithVoucherType & { verify: VerifiedByEntry }) => verify),
  addNarration: edit(types.UPDATE_NARRATION, ({ narration }: WithVoucherType & { narration: string }) => narration),

  addItemToSelectedList: edit(
    types.ADD_ITEM_TO_SELECTED_LIST,
    ({ item }: WithVoucherType & { item: VoucherLineItem }) => ({
      item,
    }),
  ),
  removeItemFromSelectedList: edit(types.REMOVE_ITEM_FROM_SELECTED_LIST, ({ itemId, serialNo }: OfLine) => ({
    itemId,
    serialNo,
  })),
  updateQuantityForSelectedItem: edit(
    types.UPDATE_QTY_FOR_SELECTED_ITEM,
    ({ itemId, serialNo, newQty }: OfLine & { newQty: Amount }) => ({ itemId, serialNo, newQty }),
  ),

  checkUpdateSalesDiscout: editAny(types.CHECK_UPDATE_SALES_DISCOUNT),
  applyExclusiveDiscount: editAny(types.APPLY_EXCLUSIVE_DISCOUNT, (hasExclusiveDiscount: boolean) => ({
    hasExclusiveDiscount,
  })),
  updateSalesDiscounts: editAny(
    types.UPDATE_SALES_DISCOUNTS,
    ({ salesDiscounts }: { salesDiscounts: PartySalesDiscount[] }) => ({ salesDiscounts }),
  ),

  removeLinkedVoucher:
    ({ id, voucherType, onSuccess }: WithVoucherType & { id: string; onSuccess?: () => void }): AppTask =>
    (dispatch) => {
      dispatch({ type: typeForVoucher(types.REMOVE_LINKED_VOUCHER, voucherType), payload: { id } });
      onSuccess?.();
    },
  resetLinkedVouchers: (linkedVouchers: ServerVoucher[], voucherType: VoucherTypeKey): AppTask =>
    edit(types.RESET_LINKED_VOUCHERS, () => linkedVouchers)({ voucherType }),

  resetVoucherCreationFailureMessage: editAny(types.RESET_VOUCHER_CREATION_FAILURE_MESSAGE),
  /** 'SALES' stands for all six types here, because they share one draft. */
  resetVoucherDetails: (): AppTask => clearDraft('SALES'),
  clearAllPurchaseSalesVoucherSummary: clearDraft,
};

import { pick } from 'es-toolkit';
import { ActionTypes } from '@/services/ActionTypes';
import { getBillingAddress } from '@/parties/party';
import type { CurrentBalanceReply, Party, PartyRecord } from '@/parties/types';
import type { Amount, DiscountSpec, OtherCharge, PartySalesDiscount, VoucherLineItem } from '../calculation/types';
import { withTotals } from '../deriveTotals';
import { draftReducer, forVoucherTypes } from './draftReducer';
import { getGSTBusinessTypeForVoucher } from '../gstBusinessType';
import { fillWithMergedVouchers } from './mergedVouchers';
import { sentDraftEdits } from './sharedDraftEdits';
import { purchaseKeys, salesKeys, voucherConfigurator } from '../voucherConfigurator';
import type {
  PurchaseSalesVoucherDraft,
  ServerVoucher,
  ShippingAddress,
  SupplierDetails,
  VoucherDetails,
} from '../types';
import {
  addOrUpdateItemInState,
  addOtherChargesAfterTaxToState,
  addOtherChargesToState,
  applyTerms,
  checkUpdateSalesDiscountIsSame,
  clearParty,
  clearVoucherDetailState,
  customShippingAddress,
  defaultDiscount,
  removeChargeAfterTaxToState,
  removeChargeFromState,
  removeItemFromState,
  updateAdjustments,
  updateCombineVoucherState,
  updateDiscountState,
  updateHasExclusiveState,
  updateParentVoucherState,
  updatePartyState,
  updateQtyForItem,
  updateSalesDiscounts,
  updateShipping,
  updateShippingCurrentBalance,
  updateTotals,
  updateVoucherDetailState,
} from './purchaseSalesDraftState';

declare module '@/services/state' {
  interface AppState {
    purchaseVoucherSummary: PurchaseSalesVoucherDraft;
  }
}

type Draft = PurchaseSalesVoucherDraft;

const initialState: Draft = {
  party: undefined,
  shippingAddress: undefined,
  voucherDetails: {},
  supplierInvoiceDate: null,
  supplierInvoiceNo: null,
  items: [],
  otherCharges: [],
  otherChargesAfterTax: [],
  additionalDiscount: defaultDiscount,
  couponDiscount: defaultDiscount,
  salesDiscounts: [],
  hasExclusiveDiscount: false,
  adjustments: 0,
  internalNotes: [],
  sendReceipt: false,
  narration: '',
  verifiedBy: [],
  documents: [],
  vouchersToCombine: [],
  gstBusinessType: '',

  billFinalAmount: 0,
  dueAmount: 0,
  billItemsPrice: 0,
  billDiscountAmount: 0,
  billTaxAmount: 0,
  billAmountBeforeTax: 0,
  billLineAmountSum: 0,
  lineAmountSum: 0,
  lineItemQtySum: 0,
  otherChargesAfterTaxTotal: 0,
  tax: [],
  discountBreakup: {},

  id: null,
  iBranchId: null,
  iCompanyId: null,
  createdAt: null,
  status: null,
  branchGSTBusinessType: null,
  selectedBranch: null,
  initialIssueDate: null,
  isHidden: false,
  isTaxFree: false,
  mutualReconcile: false,
  paidAmount: 0,
  preparedBy: [],
  readLockEnabled: false,
  updateLockEnabled: null,
  reconcilationInProgress: false,
  refVoucherNoIncrementer: null,
  refAccountId: null,
  transactions: [],
  voucherNoAutoMode: false,
  groupWiseItemCount: null,
  expenseList: [],
  exclusiveDiscountSummary: [],
};

/** Fields that do not depend on the party. All others are reset when the user chooses another party. */
const keptWithoutParty = [
  'id',
  'voucherDetails',
  'otherCharges',
  'otherChargesAfterTax',
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'hasExclusiveDiscount',
  'narration',
  'internalNotes',
  'verifiedBy',
  'documents',
  'sendReceipt',
  // `updateTotals` removes the round-off if the total changes.
  'adjustments',
] as const;

/**
 * Kept when the user chooses another customer, but not when they choose another supplier. Includes the former
 * customer's terms, because `applyTerms` compares the prices with them to find out which ones the user has typed.
 */
const goods = ['items', 'additionalDiscount', 'salesDiscounts'] as const;

const recalculateAfter =
  <Payload extends [payload?: object]>(edit: (draft: Draft, ...payload: Payload) => Draft) =>
  (draft: Draft, ...payload: Payload): Draft =>
    updateTotals(edit(draft, ...payload), draft);

const { voucher, addPurchaseSalesVoucherSummary: types } = ActionTypes;

interface PartyNews {
  balanceResp?: CurrentBalanceReply;
  shipping?: Partial<PartyRecord>;
}

/** Adds the party's full record. It may contain terms or a GST registration that the row in the party list lacked. */
const addPartyRecord = (side: 'SALES' | 'PURCHASE') =>
  recalculateAfter((draft, { balanceResp, shipping }: PartyNews) => {
    const followed = updateShippingCurrentBalance(draft, balanceResp, shipping);
    const { party = {}, voucherDetails } = followed;
    return {
      ...(shipping?.salesDiscounts ? applyTerms(followed, shipping.salesDiscounts, side) : followed),
      gstBusinessType: getGSTBusinessTypeForVoucher({ voucherType: side, voucherDetails, party }),
      shippingAddress: customShippingAddress(draft) ?? getBillingAddress(party),
    };
  });

/** Edits that work differently for sales and purchases. */
const editsOfSide = (side: 'SALES' | 'PURCHASE') => ({
  [types.ADD_PARTY_DETAILS]: recalculateAfter((draft, { partyDetails }: { partyDetails?: Party }) => {
    if (!partyDetails) return draft;
    const isSameParty = !draft.party || draft.party.id === partyDetails.id;
    const kept = {
      ...pick(draft, keptWithoutParty),
      ...((side === 'SALES' || isSameParty) && pick(draft, goods)),
      // A shipping address that was entered for one party must not be used for another.
      ...(isSameParty && { shippingAddress: customShippingAddress(draft) }),
    };
    return updatePartyState({ ...initialState, ...kept }, partyDetails, side);
  }),
  [types.ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY]: addPartyRecord(side),
  [types.ADD_VOUCHER_DETAILS]: recalculateAfter(
    (draft, payload: { voucherDetails?: VoucherDetails; supplierDetails?: SupplierDetails }) =>
      updateVoucherDetailState(draft, payload.voucherDetails, payload.supplierDetails, side),
  ),
});

const edits = {
  ...sentDraftEdits,
  [types.ADD_INTERNAL_NOTES]: (draft: Draft, note: string): Draft => ({ ...draft, internalNotes: [note] }),

  [types.ADD_SHIPPING_DETAILS]: recalculateAfter((draft, { shippingAddress }: { shippingAddress?: ShippingAddress }) =>
    updateShipping(draft, shippingAddress),
  ),
  [types.ADD_ADDITIONAL_DISCOUNT]: recalculateAfter((draft, { discount }: { discount?: DiscountSpec }) =>
    updateDiscountState(draft, discount),
  ),
  [types.ADD_OTHER_CHARGES]: recalculateAfter(
    (draft, { otherCharges, afterTax }: { otherCharges?: OtherCharge; afterTax?: boolean }) =>
      afterTax ? addOtherChargesAfterTaxToState(draft, otherCharges) : addOtherChargesToState(draft, otherCharges),
  ),
  [types.CLEAR_OTHER_CHARGES]: recalculateAfter(
    (draft, { chargeToRemove, afterTax }: { chargeToRemove: string; afterTax?: boolean }) =>
      afterTax ? removeChargeAfterTaxToState(draft, chargeToRemove) : removeChargeFromState(draft, chargeToRemove),
  ),
  [types.ADD_ROUNDING_OFF]: (draft: Draft, { roundoffValue }: { roundoffValue: number }) =>
    updateAdjustments(draft, roundoffValue),

  [types.ADD_ITEM_TO_SELECTED_LIST]: recalculateAfter((draft, { item }: { item?: VoucherLineItem }) =>
    addOrUpdateItemInState(draft, item),
  ),
  [types.UPDATE_QTY_FOR_SELECTED_ITEM]: recalculateAfter(
    (draft, { itemId, serialNo, newQty }: { itemId?: Amount; serialNo?: Amount; newQty: Amount }) =>
      updateQtyForItem(draft, itemId, newQty, serialNo),
  ),
  [types.REMOVE_ITEM_FROM_SELECTED_LIST]: recalculateAfter(
    (draft, { itemId, serialNo }: { itemId?: Amount; serialNo?: Amount }) =>
      removeItemFromState(draft, itemId, serialNo),
  ),
  [types.RESET_ITEMS]: recalculateAfter((draft, items: VoucherLineItem[]) => ({ ...draft, items })),
  [types.RESET_LINKED_VOUCHERS]: recalculateAfter((draft, vouchersToCombine: ServerVoucher[]) => ({
    ...draft,
    vouchersToCombine,
  })),
};

const clears = {
  [types.CLEAR_PARTY_DETAILS]: recalculateAfter(clearParty),
  [types.CLEAR_VOUCHER_DETAILS]: recalculateAfter(clearVoucherDetailState),
  [types.CLEAR_SHIPPING_DETAILS]: recalculateAfter((draft) => updateShipping(draft)),
  [types.CLEAR_ADDITIONAL_DISCOUNT]: recalculateAfter((draft) => updateDiscountState(draft)),
  [types.CLEAR_ALL_PURCHASE_VOUCHER_SUMMARY]: () => initialState,
};

const editsOfCombined = {
  [types.REMOVE_LINKED_VOUCHER]: recalculateAfter((draft, { id }: { id?: string }) =>
    updateCombineVoucherState(draft, id),
  ),
};

const editsOfLinked = {
  [types.UPDATE_PARENT_VOUCHER]: (draft: Draft, { voucher: saved }: { voucher?: ServerVoucher }) =>
    updateParentVoucherState(draft, saved),
};

const all = [...purchaseKeys, ...salesKeys];
/** Estimations and challans, which can be linked to the bill into which they are converted. */
const linked = all.filter((key) => voucherConfigurator[key].convertedIn);

export const purchaseVoucherSummaryReducer = draftReducer(initialState, {
  edits: {
    ...forVoucherTypes(all, edits),
    ...forVoucherTypes(purchaseKeys, editsOfSide('PURCHASE')),
    ...forVoucherTypes(salesKeys, editsOfSide('SALES')),
    ...forVoucherTypes(['PURCHASE', 'SALES'], editsOfCombined),
    ...forVoucherTypes(linked, editsOfLinked),

    [types.COMBINE_VOUCHER]: (draft: Draft, { voucherData }: { voucherData?: Partial<Draft> }) =>
      withTotals(fillWithMergedVouchers(draft, voucherData)),
    [types.APPLY_EXCLUSIVE_DISCOUNT]: recalculateAfter(
      (draft, { hasExclusiveDiscount }: { hasExclusiveDiscount: boolean }) =>
        updateHasExclusiveState(draft, hasExclusiveDiscount),
    ),
    [types.UPDATE_SALES_DISCOUNTS]: recalculateAfter(
      (draft, { salesDiscounts }: { salesDiscounts: PartySalesDiscount[] }) =>
        updateSalesDiscounts(draft, salesDiscounts),
    ),
    [types.LAST_SALE_PRICE]: (draft: Draft, { item }: { item: Record<string, unknown> }) => ({
      ...draft,
      itemLastSaleDetail: item,
    }),
  },
  clears: {
    ...forVoucherTypes(all, clears),
    [types.CHECK_UPDATE_SALES_DISCOUNT]: recalculateAfter(checkUpdateSalesDiscountIsSame),
    [types.CLEAR_LAST_SALE_PRICE]: (draft: Draft) => ({ ...draft, itemLastSaleDetail: undefined }),
    [types.RESET_VOUCHER_DETAILS]: () => initialState,
    [voucher.CLEAR_ALL_VOUCHERS_SUMMARY]: () => initialState,
  },
});

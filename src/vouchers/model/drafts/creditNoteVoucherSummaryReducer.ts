import { ActionTypes } from '@/services/ActionTypes';
import { keyOf } from '@/services/requestKeys';
import type { Amount, VoucherLineItem } from '../calculation/types';
import { withTotals } from '../deriveTotals';
import { draftReducer, forVoucherTypes } from './draftReducer';
import { getGSTBusinessTypeForVoucher } from '../gstBusinessType';
import {
  addOrUpdateItem,
  addVoucherDetails,
  getItemsForReferenceVoucher,
  removeItemsFromSelectedList,
  updateReferenceVoucher,
} from './noteDraftState';
import { withNoteTotals } from '../returns/noteTotals';
import { sentDraftEdits } from './sharedDraftEdits';
import type {
  CreditDebitNoteVoucherDraft,
  ReferenceVoucher,
  ServerVoucher,
  SupplierDetails,
  VoucherDetails,
} from '../types';
import { type NoteKey, noteKeys } from '../voucherConfigurator';
import { defaultDiscount } from './purchaseSalesDraftState';

declare module '@/services/state' {
  interface AppState {
    /** The draft of a credit or debit note. */
    creditNoteVoucherSummary: CreditDebitNoteVoucherDraft;
  }
}

type Draft = CreditDebitNoteVoucherDraft;

const initialState: Draft = {
  referenceVoucher: undefined,
  voucherDetails: {},
  party: undefined,
  gstBusinessType: '',
  items: [],
  salesDiscounts: [],
  hasExclusiveDiscount: false,
  additionalDiscount: defaultDiscount,
  couponDiscount: defaultDiscount,
  otherCharges: [],
  otherChargesAfterTax: [],
  adjustments: 0,
  supplierInvoiceDate: '',
  supplierInvoiceNo: '',
  narration: '',
  internalNotes: [],
  sendReceipt: false,
  verifiedBy: [],
  documents: [],
  salesPurchaseVoucherRefList: [],
  tax: [],
  discountBreakup: {},
  billFinalAmount: 0,
  dueAmount: 0,
  billItemsPrice: 0,
  billDiscountAmount: 0,
  billTaxAmount: 0,
  billLineAmountSum: 0,
  lineAmountSum: 0,
  lineItemQtySum: 0,
  otherChargesAfterTaxTotal: 0,
  refAccountGroup: '',
  refAccountId: '',
  refAccountName: '',
  refPath: '',
  refVoucherId: '',
  status: '',
  subType: '',
  type: '',
  voucherRefNo: '',
  refVoucherNoIncrementer: 0,
  transactions: [],
};

const recalculateAfter =
  <Payload extends unknown[]>(edit: (draft: Draft, ...payload: Payload) => Draft) =>
  (draft: Draft, ...payload: Payload): Draft =>
    withTotals(edit(draft, ...payload));

const { openDrafts, voucher, addCreditDebitNoteVoucherSummary: types } = ActionTypes;

/**
 * Edits that need the type of the note: until the whole bill has loaded, the GST of a credit note depends on the branch,
 * that of a debit note on the supplier.
 */
const editsOf = (voucherType: NoteKey) => ({
  [types.ADD_REFERENCE_VOUCHER]: recalculateAfter((draft, { voucherDetails }: { voucherDetails: ReferenceVoucher }) =>
    updateReferenceVoucher(draft, voucherDetails, voucherType),
  ),
  [types.ADD_VOUCHER_DETAILS]: (
    draft: Draft,
    { voucherDetails, supplierDetails }: { voucherDetails?: VoucherDetails; supplierDetails?: SupplierDetails },
  ) => {
    const gstBusinessType = getGSTBusinessTypeForVoucher({ voucherType, voucherDetails, party: draft.party });
    return addVoucherDetails(draft, voucherDetails, supplierDetails, gstBusinessType);
  },
});

const edits = {
  ...sentDraftEdits,
  [types.ADD_INTERNAL_NOTES]: (draft: Draft, internalNotes: string): Draft => ({ ...draft, internalNotes }),
  [types.GET_ITEMS_FOR_REFERENCE_VOUCHER]: (draft: Draft, { voucher: reference }: { voucher: ServerVoucher }) =>
    getItemsForReferenceVoucher(draft, reference),
  [types.ADD_ITEM_TO_RETURNS_LIST]: (draft: Draft, { item }: { item: VoucherLineItem }) =>
    withNoteTotals(addOrUpdateItem(draft, item)),
  [types.REMOVE_ITEM_FROM_RETURNS_LIST]: (draft: Draft, { serialNo }: { serialNo: Amount }) =>
    withNoteTotals(removeItemsFromSelectedList(draft, serialNo)),
};

const clears = {
  [types.CLEAR_VOUCHER_DETAILS]: recalculateAfter((draft) => addVoucherDetails(draft, undefined, undefined, '')),
  [types.CLEAR_ALL_VOUCHER_SUMMARY]: () => initialState,
};

export const creditNoteVoucherSummaryReducer = draftReducer(initialState, {
  edits: {
    ...forVoucherTypes(noteKeys, edits),
    ...forVoucherTypes(['CREDIT_NOTE'], editsOf('CREDIT_NOTE')),
    ...forVoucherTypes(['DEBIT_NOTE'], editsOf('DEBIT_NOTE')),
    [openDrafts.OPEN_DRAFT]: (draft: Draft, { screen }: { screen: string }) => ({ ...draft, addedWith: keyOf(screen) }),
    [types.GET_VOUCHER_PURCHASE]: (
      draft: Draft,
      { purchaseList, loadedBy }: { purchaseList: ReferenceVoucher[]; loadedBy?: string },
    ) => ({ ...draft, salesPurchaseVoucherRefList: purchaseList, refListLoadedBy: loadedBy }),
    [types.GET_VOUCHER_SALES]: (draft: Draft, { salesList }: { salesList: ReferenceVoucher[] }) => ({
      ...draft,
      salesPurchaseVoucherRefList: salesList,
    }),
  },
  clears: {
    ...forVoucherTypes(noteKeys, clears),
    [voucher.CLEAR_ALL_VOUCHERS_SUMMARY]: () => initialState,
  },
});

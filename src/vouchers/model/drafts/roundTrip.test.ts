import type { Reducer } from '@reduxjs/toolkit';
import { expect, it } from 'vitest';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { Party } from '@/parties/types';
import { creditNoteVoucherSummaryReducer } from './creditNoteVoucherSummaryReducer';
import { journalVoucherReducer } from './journalVoucherReducer';
import { mapVoucherResponse } from '../mappers/mapVoucherResponse';
import { constructJournalVoucherPayload } from '../payloads/constructJournalVoucherPayload';
import { constructPayload } from '../payloads/constructPayload';
import { constructReceiptVoucherPayload } from '../payloads/constructReceiptVoucherPayload';
import type { CreditDebitNoteVoucherPayload } from '../payloads/creditDebitNotePayload';
import type { SalesPurchaseVoucherPayload } from '../payloads/salesPurchaseVoucherPayload';
import { paymentsVoucherSummaryReducer } from './paymentsVoucherSummaryReducer';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';
import { receiptVoucherSummaryReducer } from './receiptVoucherSummaryReducer';
import type { ServerVoucher } from '../types';

/**
 * Requires a value for every field that is sent, so that the compiler reports fields that this test does not cover yet.
 */
type Whole<Payload> = Record<keyof Payload, unknown>;

const party = {
  refId: 'p1',
  name: 'Kavya Stores',
  accountName: 'Kavya Stores',
  aliasName: 'Kavya',
  address: '12 MG Road',
  city: 'Pune',
  pincode: '411001',
  state: 'Maharashtra',
  gstin: '27ABCDE1234F1Z5',
  gstPartyType: 'regular',
};

const shirts = {
  itemId: 7,
  itemName: 'Shirt',
  itemGroupId: 'g1',
  itemSkuBarCode: 'SH-7',
  numericSkuBarcode: 100007,
  hsn: '6205',
  unitPrice: 250.5,
  qty: '4',
  description: 'Blue',
  unit: 'pcs',
  qtySellPrice: 1002,
  discountValue: 10,
  discountUnit: '%',
  discountAmount: 100.2,
  taxPercentage: 5,
  taxAmount: 45.09,
  lineAmount: 901.8,
  rateCode: 'AB/12',
  unitSellRetailPrice: 250.5,
};

const caps = {
  ...shirts,
  itemId: 8,
  itemName: 'Cap',
  itemSkuBarCode: 'CA-8',
  numericSkuBarcode: null,
  description: '',
  taxPercentage: 0,
  taxAmount: 0,
};

const freight = {
  name: 'Freight',
  amount: 50,
  description: '',
  refAccountId: 'a9',
  accountGroupName: 'Indirect expenses',
  creditAmount: 0,
  debitAmount: 0,
};

const document = { id: 'd1', url: 'https://files.example/d1.pdf', fileType: 'application/pdf', name: 'order.pdf' };

const ledgerAccount = {
  refAccountId: 'a1',
  refPath: 'revenue/sales-accounts',
  refAccountName: 'Sales',
  refAccountGroup: 'Sales accounts',
};

const shared = {
  party,
  issueDate: '2024-05-02T06:30:00.000Z',
  iBranchId: 'b1',
  narration: 'Urgent',
  notifyParty: true,
  documents: [document],
  verifiedBy: [{ name: 'Asha', refId: 'u1' }],
  supplierInvoiceDate: '2024-05-01',
  supplierInvoiceNo: 'INV-77',
};

const totals = {
  itemList: [shirts, caps],
  billItemsPrice: 2004,
  billDiscountAmount: 200.4,
  billTaxAmount: 47.59,
  adjustments: -0.19,
  billFinalAmount: 1911,
  dueAmount: 1911,
  tax: [{ hsn: '6205', taxPercentage: 5, tax: 47.59, igst: 0, cgst: 23.8, sgst: 23.79 }],
  lineAmountSum: 1803.6,
  lineItemQtySum: 8,
  otherCharges: [freight],
  otherChargesTotal: 50,
  otherChargesAfterTax: [{ ...freight, name: 'Tip', amount: 10 }],
  otherChargesAfterTaxTotal: 10,
  billAmountBeforeTax: 1853.6,
};

const salesBody = {
  ...shared,
  ...totals,
  ...ledgerAccount,
  shippingAddress: { address: '4 FC Road', pincode: '411004', city: 'Pune', state: 'Maharashtra' },
  salesDiscounts: [
    { id: 's1', itemgroupId: 'g1', discountValue: 5, discountUnit: '%', useWholesalePrice: true },
    { id: 's2', itemgroupId: 'g2', discountValue: 2, discountUnit: 'Rs', useWholesalePrice: false },
  ],
  transportation: { vehicleNo: 'MH12AB1234' },
  additionalDiscount: { unit: 'Rs', value: 20 },
  couponDiscount: { unit: '%', value: 1 },
  hasExclusiveDiscount: true,
  exclusiveDiscountSummary: [{ itemGroupId: 'g1', itemGroupName: 'Shirts', discountAmount: 45.09 }],
  discountBreakup: { lineDiscountSumAmount: 200.4, additionalDiscountSumAmount: 20 },
  internalNotes: ['Call before delivery'],
} satisfies Whole<SalesPurchaseVoucherPayload>;

const noteBody = {
  ...shared,
  ...totals,
  ...ledgerAccount,
  addedWith: 'form 1',
  internalNotes: 'Torn seam',
  refVoucherId: 'v1',
  voucherRefNo: 'SA-1',
} satisfies Whole<CreditDebitNoteVoucherPayload>;

const receiptBody = {
  party,
  voucherNo: 'RE-1',
  issueDate: shared.issueDate,
  iBranchId: 'b1',
  narration: 'Part payment',
  paymentMethod: 'Cheque',
  verifiedBy: shared.verifiedBy,
  onAccount: [
    {
      paymentMethod: 'onAccount',
      account: { id: 'a5', name: 'Kavya Stores', accountGroupName: 'Sundry debtors', path: 'sundry-debtors' },
      description: 'Advance for May',
      amountPaid: 100.1,
    },
  ],
  voucherList: [
    {
      amount: 200.2,
      refVoucherType: 'sales',
      refVoucherId: 'v1',
      voucherNo: 'SA-1',
      date: '2024-04-30T06:30:00.000Z',
      refAccountId: 'a5',
      isDebit: true,
    },
  ],
  accountList: [
    { adjustmentMethod: 'onAccount', amount: 100.1 },
    { adjustmentMethod: 'againstVoucher', amount: 200.2, description: 'Rest of April' },
  ].map((line) => ({
    ...line,
    creditAmount: 0,
    debitAmount: 0,
    name: 'Kavya Stores',
    refAccountId: 'a5',
    refAccountName: 'Kavya Stores',
    refPath: 'sundry-debtors',
  })),
  billFinalAmount: '300.30',
  paidAmount: '300.30',
  transaction: {
    receivedAmount: 300.3,
    transactionType: 'Cheque',
    transactionRefNo: '004512',
    date: '2024-05-01T18:30:00.000Z',
    receivedFrom: 'Kavya',
  },
  adjustmentMethod: '',
  refAccountId: 'a2',
  refAccountName: 'State Bank',
  accountGroupName: 'Bank accounts',
  refPath: 'bank-accounts',
  type: 'receipt',
  subType: 'account',
} satisfies Whole<ReturnType<typeof constructReceiptVoucherPayload>>;

const journalBody = {
  issueDate: shared.issueDate,
  narration: 'Depreciation',
  internalNotes: 'Yearly',
  accountList: [
    { name: 'Machines', debitAmount: 0, creditAmount: 300.3 },
    { name: 'Depreciation', debitAmount: 300.3, creditAmount: 0 },
  ].map((line, index) => ({
    ...line,
    refAccountId: `a${index}`,
    accountGroupName: 'Fixed assets',
    refPath: 'fixed-assets',
    description: 'FY 24',
    amount: 0,
  })),
  debitTotalAmount: 300.3,
  creditTotalAmount: 300.3,
  supplierInvoiceDate: '',
  supplierInvoiceNo: '',
  verifiedBy: shared.verifiedBy,
  documents: [document],
  notifyParty: true,
} satisfies Whole<ReturnType<typeof constructJournalVoucherPayload>>;

/** The backend's reply to a request body: the same fields, amounts as numbers, and its own additions. */
const saved = (body: object, type: string): ServerVoucher => {
  const reply: ServerVoucher = JSON.parse(JSON.stringify(body));
  const amounts = ['billFinalAmount', 'paidAmount'].filter((field) => typeof reply[field] === 'string');
  return {
    paidAmount: 0,
    ...reply,
    ...Object.fromEntries(amounts.map((field) => [field, Number(reply[field])])),
    itemList: reply.itemList?.map((line) => ({ ...line, id: line.itemId })),
    id: 'v9',
    _id: 'v9',
    type,
    voucherNo: (reply.voucherNo as string | undefined) ?? 'XX-9',
    iBranchId: 'b1',
    branch: { id: 'b1', name: 'Primary Location', state: 'Maharashtra', gstBusinessType: 'regular' },
    branchGSTBusinessType: 'regular',
    sendReceipt: Boolean(reply.notifyParty),
    status: 'unpaid',
    reconcileByParty: { status: false },
  };
};

const listedParty: Party = {
  id: 'p1',
  name: 'Kavya Stores',
  aliasName: 'Kavya',
  address: '12 MG Road',
  city: 'Pune',
  pincode: '411001',
  state: 'Maharashtra',
  gstin: '27ABCDE1234F1Z5',
  gstBusinessType: 'regular',
  code: 'K1',
};

const sales = { body: salesBody, build: constructPayload, reducer: purchaseVoucherSummaryReducer };
const note = { body: noteBody, build: constructPayload, reducer: creditNoteVoucherSummaryReducer };

it.each([
  ...['sales', 'schallan', 'sestimation', 'purchase', 'pchallan', 'pestimation'].map((type) => ({ type, ...sales })),
  { type: 'credit_note', ...note },
  { type: 'debit_note', ...note },
  { type: 'receipt', body: receiptBody, build: constructReceiptVoucherPayload, reducer: receiptVoucherSummaryReducer },
  {
    type: 'payment',
    body: { ...receiptBody, type: 'payment' },
    build: constructReceiptVoucherPayload,
    reducer: paymentsVoucherSummaryReducer,
  },
  { type: 'journal', body: journalBody, build: constructJournalVoucherPayload, reducer: journalVoucherReducer },
])('a saved $type keeps all other fields when its narration is edited', ({ type, body, build, reducer }) => {
  const { voucher, addPurchaseSalesVoucherSummary } = ActionTypes;
  const key = type.toUpperCase();
  const reduce = reducer as Reducer;
  for (const presentParty of [undefined, listedParty]) {
    const voucherData = mapVoucherResponse({ voucherResponse: saved(body, type), voucherType: type, presentParty });
    const edits = [
      { type: typeForVoucher(voucher.POPULATE_STORE_WITH_VOUCHER, key), payload: { voucherData } },
      { type: typeForVoucher(addPurchaseSalesVoucherSummary.UPDATE_NARRATION, key), payload: 'Corrected' },
    ];
    const draft = edits.reduce(reduce, undefined);
    expect(build(draft as never, type)).toStrictEqual({ ...body, narration: 'Corrected' });
  }
});

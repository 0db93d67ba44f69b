import { afterEach, beforeEach, expect, it, test, vi } from 'vitest';
import type { Branch, CompanyAccount } from '@/company/types';
import { constructDataCombineVouchers } from './constructDataCombineVouchers';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';
import type { ServerVoucher } from '../types';

type Step = { type: string; payload: unknown };

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-06-01T10:00:00.000Z') });
});
afterEach(() => {
  vi.useRealTimers();
});

const estimation = (id: string): ServerVoucher => ({
  id,
  _id: id,
  type: 'sestimation',
  voucherNo: `SE-${id}`,
  iBranchId: 'b1',
  branch: { id: 'b1' },
  // The customer's GST registration does not matter for a sale.
  party: { refId: 'p1', name: 'Kavya Stores', state: 'Goa', gstPartyType: 'unregistered' },
  couponDiscount: { unit: '%', value: 5 },
});

const line = { itemName: 'Shirt', itemGroupId: 'g1', hsn: '6205', unit: 'pcs', taxPercentage: 18, discountUnit: '%' };

const combination = {
  vouchersToCombine: [estimation('e1'), estimation('e2')],
  mergedData: {
    itemList: [
      { ...line, id: 1, itemId: 7, qty: '2', unitPrice: 100, qtySellPrice: 200, discountValue: 10 },
      { ...line, itemId: 7, qty: '1', unitPrice: 300, qtySellPrice: 300 },
    ],
    salesDiscounts: [{ itemgroupId: 'g1', discountValue: 3, discountUnit: '%', useWholesalePrice: false }],
  },
  accountType: [{ id: 'a1', name: 'Sales' }, { id: 'a2' }] as CompanyAccount[],
  companyBranches: [{ id: 'b1', state: 'Goa', gstBusinessType: 'regular' }] as Branch[],
};

const combine = (more: object = {}) =>
  purchaseVoucherSummaryReducer(undefined, {
    type: 'COMBINE_VOUCHER',
    payload: { voucherData: constructDataCombineVouchers({ ...combination, ...more }) },
  });

it('combines estimations into one new voucher and applies the coupon to all totals', () => {
  const draft = combine();
  expect(draft).toMatchObject({
    voucherDetails: {
      voucherNo: '#Autogenrated',
      issueDate: '2024-06-01T10:00:00.000Z',
      branch: { id: 'b1' },
      accountType: { id: 'a1', name: 'Sales' },
    },
    supplierInvoiceDate: '2024-06-01',
    supplierInvoiceNo: null,
    gstBusinessType: 'regular',
    hasExclusiveDiscount: false,
    verifiedBy: [],
    couponDiscount: { unit: '%', value: 5 },
    billItemsPrice: 500,
    billAmountBeforeTax: 456,
    billDiscountAmount: 44,
    billTaxAmount: 82.08,
    billFinalAmount: 538.08,
    dueAmount: 538.08,
    tax: [{ hsn: '6205', taxPercentage: 18, tax: 82.08, igst: 0, cgst: 41.04, sgst: 41.04 }],
    vouchersToCombine: [{ _id: 'e1' }, { _id: 'e2' }],
  });
  expect(draft.items).toMatchObject([
    { id: 7, itemId: 7, serialNo: 1, discountAmount: 20, lineAmount: 180, taxAmount: 32.4 },
    { id: 7, itemId: 7, serialNo: 2, discountAmount: 0, lineAmount: 300, taxAmount: 54 },
  ]);
});

it.each([
  ['rounds off to what the estimations came to', { billFinalAmount: 539 }, 0.92],
  ['hides no other difference in the round-off', { billFinalAmount: 560 }, 0],
  ['hides no new GST rate in the round-off', { billFinalAmount: 539, hasNewGstRate: true }, 0],
])('%s', (_, merged, adjustments) => {
  const mergedData = { ...combination.mergedData, ...merged };
  expect(constructDataCombineVouchers({ ...combination, mergedData })).toMatchObject({ adjustments });
});

it('takes the party discounts from the vouchers if the record of the party is missing', () => {
  expect(constructDataCombineVouchers(combination)?.party).toMatchObject({
    id: 'p1',
    refId: 'p1',
    salesDiscounts: combination.mergedData.salesDiscounts,
  });
});

it('uses the first branch if that of the estimations has been closed, and returns undefined without vouchers', () => {
  const mainBranch = { id: 'b2', state: 'Kerala', gstBusinessType: 'regular' };
  expect(combine({ companyBranches: [mainBranch] })).toMatchObject({
    voucherDetails: { branch: { id: 'b2' } },
    tax: [{ tax: 82.08, igst: 82.08 }],
  });
  expect(constructDataCombineVouchers({ ...combination, vouchersToCombine: [] })).toBeUndefined();
});

test('after an estimation is removed, changes by the user stay and the rest comes from the others', () => {
  const document = (url: string) => ({ url, name: url, fileType: 'image/png' });
  const first = {
    ...estimation('e1'),
    shippingAddress: { address: 'Godown 4', state: 'Goa' },
    internalNotes: ['Call'],
  };
  const second = { ...estimation('e2'), iBranchId: 'b2', branch: { id: 'b2' }, internalNotes: ['Ring twice'] };
  const companyBranches = [
    { id: 'b1', state: 'Kerala', gstBusinessType: 'regular' },
    { id: 'b2', state: 'Goa', gstBusinessType: 'regular' },
    { id: 'b3', state: 'Goa', gstBusinessType: 'regular' },
  ];
  const supplierDetails = { supplierInvoiceDate: '2024-05-01', supplierInvoiceNo: 'AM/77' };
  const merge = (vouchersToCombine: ServerVoucher[], narration: string): Step => {
    const mergedData = { ...combination.mergedData, narration, documents: [document(narration)] };
    const voucherData = constructDataCombineVouchers({
      ...combination,
      ...{ vouchersToCombine, mergedData, companyBranches: companyBranches as Branch[] },
    });
    return { type: 'COMBINE_VOUCHER', payload: { voucherData } };
  };
  const takeOff = [{ type: 'REMOVE_LINKED_VOUCHER_SALES', payload: { id: 'e1' } }, merge([second], 'Second')];
  const after = (...actions: Step[]) =>
    actions.reduce(purchaseVoucherSummaryReducer, purchaseVoucherSummaryReducer(undefined, { type: 'START' }));

  const both = merge([first, second], 'First');
  expect(after(both)).toMatchObject({ shippingAddress: { address: 'Godown 4' }, tax: [{ igst: 82.08 }] });
  expect(after(both, ...takeOff)).toMatchObject({
    shippingAddress: { state: 'Goa' },
    narration: 'Second',
    internalNotes: ['Ring twice'],
    documents: [{ url: 'Second' }],
    voucherDetails: { branch: { id: 'b2' } },
    tax: [{ igst: 0, cgst: 41.04 }],
  });
  expect(after(both, ...takeOff).shippingAddress).not.toHaveProperty('address', 'Godown 4');

  const entered = [
    { type: 'UPDATE_NARRATION_SALES', payload: 'For the fair' },
    { type: 'ADD_DOCUMENT_SALES', payload: { documents: document('Own') } },
    { type: 'ADD_SHIPPING_DETAILS_SALES', payload: { shippingAddress: { address: 'Stall 9' } } },
    {
      type: 'ADD_VOUCHER_DETAILS_SALES',
      payload: { voucherDetails: { issueDate: '2024-05-02', branch: companyBranches[2] }, supplierDetails },
    },
  ];
  expect(after(both, ...entered, ...takeOff)).toMatchObject({
    narration: 'For the fair',
    documents: [{ url: 'Second' }, { url: 'Own' }],
    shippingAddress: { address: 'Stall 9' },
    voucherDetails: { issueDate: '2024-05-02', branch: { id: 'b3' }, accountType: { id: 'a1' } },
    ...supplierDetails,
    internalNotes: ['Ring twice'],
  });
});

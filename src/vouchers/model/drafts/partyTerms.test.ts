import { expect, test } from 'vitest';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { mapVoucherResponse } from '../mappers/mapVoucherResponse';
import type { VoucherTypeKey } from '../voucherConfigurator';
import { whyUntaxed } from '../gstBusinessType';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';

const { addPurchaseSalesVoucherSummary: types } = ActionTypes;

type Step = { type: string; payload: unknown };

const after = (...steps: Step[]) =>
  steps.reduce(purchaseVoucherSummaryReducer, purchaseVoucherSummaryReducer(undefined, { type: 'START' }));
const sale = (constant: string, payload: unknown): Step => ({ type: typeForVoucher(constant, 'SALES'), payload });
const purchase = (constant: string, payload: unknown): Step => ({
  type: typeForVoucher(constant, 'PURCHASE'),
  payload,
});

const salesDiscounts = [{ itemgroupId: 'g1', discountValue: 0, discountUnit: '%', useWholesalePrice: true }];
const trader = { id: 'p1', name: 'Kavya Stores', salesDiscounts };
const passerBy = { id: 'p2', name: 'Ravi', salesDiscounts: [] };
const pick = (partyDetails: object) => sale(types.ADD_PARTY_DETAILS, { partyDetails });

const saree = { itemId: 's1', itemGroupId: 'g1', qty: 1, unitSellRetailPrice: 825, unitSellWholeSalePrice: 560 };
const add = (unitPrice: number | string) =>
  sale(types.ADD_ITEM_TO_SELECTED_LIST, { item: { ...saree, unitPrice, serialNo: 1 } });
const record = (shipping: object) => sale(types.ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY, { shipping });

test.each<[string, number | string, Step[]]>([
  ['chosen after the items', 560, [add(825), pick(trader)]],
  ['whose record comes after him', 560, [add(825), pick({ id: 'p1', name: 'Kavya Stores' }), record(trader)]],
  ['without terms who replaces one with terms', 825, [pick(trader), add(560), pick(passerBy)]],
  [
    'whose terms are changed meanwhile',
    825,
    [pick(trader), add(560), { type: types.UPDATE_SALES_DISCOUNTS, payload: { salesDiscounts: [] } }],
  ],
  ['chosen after a price was typed', '700', [add('700'), pick(trader)]],
  ['who replaces one whose usual price had been typed', '560', [add('560'), pick(trader), pick(passerBy)]],
])('a customer %s gets the items for %s', (_who, unitPrice, steps) => {
  expect(after(...steps).items).toMatchObject([{ unitPrice }]);
});

test('choosing the same supplier again keeps the lines, another supplier removes them; charges always stay', () => {
  const supplier = (id: string) => purchase(types.ADD_PARTY_DETAILS, { partyDetails: { id } });
  const otherCharges = { name: 'Freight', amount: 500 };
  const bill = [
    supplier('v1'),
    purchase(types.ADD_ITEM_TO_SELECTED_LIST, { item: { ...saree, unitPrice: 280, serialNo: 1 } }),
    purchase(types.ADD_OTHER_CHARGES, { otherCharges }),
  ];
  expect(after(...bill, supplier('v1'))).toMatchObject({ items: [{ unitPrice: 280 }], otherCharges: [otherCharges] });
  expect(after(...bill, supplier('v2'))).toMatchObject({ items: [], otherCharges: [otherCharges] });
});

test('choosing the customer last keeps the shipping address and a round-off that still fits', () => {
  const godown = { address: 'Godown 4', pincode: '395002', city: 'Surat', state: 'Gujarat' };
  const shop = { address: '1 Camp Road', pincode: 411001, city: 'Pune', state: 'Maharashtra' };
  const bill = [add(825.4), sale(types.ADD_ROUNDING_OFF, { roundoffValue: -0.4 })];
  const ship = sale(types.ADD_SHIPPING_DETAILS, { shippingAddress: godown });
  expect(after(...bill, ship, pick({ ...passerBy, ...shop }))).toMatchObject({
    shippingAddress: godown,
    billFinalAmount: 825,
  });
  const moved = { ...shop, address: '2 Camp Road' };
  expect(after(...bill, pick({ ...passerBy, ...shop }), pick({ ...passerBy, ...moved })).shippingAddress).toMatchObject(
    moved,
  );

  // A shipping address that was entered for one customer is not used for another.
  expect(after(pick(trader), ship, pick(trader)).shippingAddress).toMatchObject(godown);
  expect(after(pick(trader), ship, pick({ ...passerBy, ...shop })).shippingAddress).toMatchObject(shop);
});

test('a purchase gets its GST once the record of the supplier shows a registration, and keeps what was entered', () => {
  const branch = { id: 'b1', name: 'Surat', state: 'Gujarat', gstBusinessType: 'regular' };
  const freight = { name: 'Freight', amount: 50 };
  const bill = [
    purchase(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch } }),
    purchase(types.ADD_PARTY_DETAILS, { partyDetails: { id: 'v1', gstBusinessType: 'unregistered' } }),
    purchase(types.ADD_ITEM_TO_SELECTED_LIST, {
      item: { ...saree, taxPercentage: 18, unitPrice: '699.99', serialNo: 1 },
    }),
    purchase(types.ADD_OTHER_CHARGES, { otherCharges: freight, afterTax: true }),
  ];
  const untaxed = after(...bill);
  expect(untaxed).toMatchObject({ billTaxAmount: 0, billFinalAmount: 749.99 });
  expect(whyUntaxed('PURCHASE', untaxed)).toBe('No GST from an unregistered supplier');

  const learn = (shipping: object) => purchase(types.ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY, { shipping });
  const taxed = after(...bill, learn({ gstBusinessType: 'regular', state: 'Goa', address: '4 Mill Road' }));
  expect(taxed).toMatchObject({
    items: [{ unitPrice: '699.99' }],
    otherChargesAfterTax: [freight],
    shippingAddress: { address: '4 Mill Road' },
    billTaxAmount: 126,
    tax: [{ igst: 126 }],
    billFinalAmount: 875.99,
  });
  expect(whyUntaxed('PURCHASE', taxed)).toBeUndefined();
});

test.each<[string, VoucherTypeKey, string, number, string | undefined]>([
  ['a composition dealer', 'PESTIMATION', 'composite', 18, 'No GST from a composition dealer'],
  ['one of whom nothing is known', 'PCHALLAN', '', 18, 'No GST from an unregistered supplier'],
  ['one who sells goods without tax', 'PURCHASE', 'unregistered', 0, undefined],
  ['a customer', 'SALES', 'unregistered', 18, undefined],
])('why there is no GST with %s', (_who, voucherType, gstBusinessType, taxPercentage, reason) => {
  expect(whyUntaxed(voucherType, { party: trader, gstBusinessType, items: [{ qty: 1, taxPercentage }] })).toBe(reason);
});

test('a bill keeps the GST registration that its branch had, until another branch is chosen', () => {
  const branch = { id: 'b1', name: 'Surat', state: 'Gujarat', gstBusinessType: 'regular' };
  const today = { ...branch, state: 'Goa', gstBusinessType: 'composite' };
  const choose = (chosen: object) => sale(types.ADD_VOUCHER_DETAILS, { voucherDetails: { branch: chosen } });
  expect(after(choose(branch), choose(today))).toMatchObject({
    gstBusinessType: 'regular',
    voucherDetails: { branch },
  });
  const other = { ...today, id: 'b2' };
  expect(after(choose(branch), choose(other))).toMatchObject({
    gstBusinessType: 'composite',
    voucherDetails: { branch: other },
  });
});

test.each([
  ['granted before keeps its terms', true, 10],
  ['that a bill did not have yet takes the terms of today', false, 50],
])('a discount %s, until the user changes the terms', (_which, hasExclusiveDiscount, expected) => {
  // Only the new terms use the wholesale price.
  const terms = (discountValue: number) => [
    { itemgroupId: 'g1', discountValue, discountUnit: '%', useWholesalePrice: discountValue > 10 },
  ];
  const voucherResponse = {
    ...{ id: 'v1', _id: 'v1', type: 'sales', voucherNo: 'SA-1', party: { refId: 'p1', address: '1 Camp Road' } },
    ...{ hasExclusiveDiscount, salesDiscounts: terms(10), itemList: [{ ...saree, unitPrice: 825 }] },
  };
  const presentParty = { id: 'p1', name: 'Kavya Stores', salesDiscounts: terms(50) };
  const voucherData = mapVoucherResponse({ voucherResponse, voucherType: 'SALES', presentParty });
  const load = sale(ActionTypes.voucher.POPULATE_STORE_WITH_VOUCHER, { voucherData });
  const turn = [false, true].map((isOn) => ({
    type: types.APPLY_EXCLUSIVE_DISCOUNT,
    payload: { hasExclusiveDiscount: isOn },
  }));
  const change = { type: types.UPDATE_SALES_DISCOUNTS, payload: { salesDiscounts: terms(20) } };

  // Switching the discount off and on keeps the billed price. Only changed terms change it.
  expect(after(load, ...turn)).toMatchObject({
    salesDiscounts: [{ discountValue: expected, useWholesalePrice: false }],
    items: [{ unitPrice: 825 }],
  });
  expect(after(load, ...turn, change, ...turn)).toMatchObject({
    salesDiscounts: terms(20),
    items: [{ unitPrice: 560 }],
  });
});

test('switching the party discount keeps the billed price; choosing another customer does not', () => {
  const terms = { itemgroupId: 'g1', discountUnit: '%' };
  const billed = [{ ...terms, discountValue: 0, useWholesalePrice: true }];
  const today = [{ ...terms, discountValue: 5, useWholesalePrice: false }];
  const line = { ...saree, unitPrice: 560, taxPercentage: 5 };
  const load = (hasExclusiveDiscount: boolean, salesDiscounts: object[]) => {
    const voucherResponse = {
      ...{ id: 'v1', _id: 'v1', type: 'sales', voucherNo: 'SA-1', party: { refId: 'p1', address: '1 Camp Road' } },
      ...{ branchGSTBusinessType: 'regular', hasExclusiveDiscount, salesDiscounts, itemList: [line] },
    };
    const presentParty = { id: 'p1', name: 'Kavya Stores', salesDiscounts: today };
    const voucherData = mapVoucherResponse({ voucherResponse, voucherType: 'SALES', presentParty } as never);
    return sale(ActionTypes.voucher.POPULATE_STORE_WITH_VOUCHER, { voucherData });
  };
  const turn = (isOn: boolean) => ({
    type: types.APPLY_EXCLUSIVE_DISCOUNT,
    payload: { hasExclusiveDiscount: isOn },
  });

  const granted = after(load(false, billed), turn(true));
  expect(granted.billFinalAmount).toBe(558.6);
  expect(after(load(true, granted.salesDiscounts), turn(false)).billFinalAmount).toBe(588);
  expect(after(load(false, billed), turn(true), pick(passerBy)).items).toMatchObject([{ unitPrice: 825 }]);
});

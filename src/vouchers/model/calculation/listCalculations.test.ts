import { expect, test } from 'vitest';
import * as helpers from './safeCalculationHelpers';
import type { VoucherLineItem } from './types';

const { ItemHelpers } = helpers;
const percent = (value: number) => ({ unit: '%', value });
const party = [{ itemgroupId: 'g1', discountValue: 5, discountUnit: '%', useWholesalePrice: false }];

const lines: VoucherLineItem[] = [
  { itemGroupId: 'g1', qty: '2', unitPrice: 100, discountValue: 10, discountUnit: '%', lineAmount: 180 },
  { itemGroupId: 'g2', qty: 1, unitPrice: 300, discountValue: 0, discountUnit: '%', lineAmount: 300 },
].map((line) => ({ ...line, hsn: '6109', taxPercentage: 18 }));

test('amounts of single lines, and totals of a list', () => {
  expect(ItemHelpers.getLineDiscountForItem(lines, 0)).toBe(20);
  expect(ItemHelpers.getLineAmountForItem(lines, 0)).toBe(180);
  expect(ItemHelpers.getLineTaxAmountForItem(lines, percent(10), 'regular', 0, party, true)).toBe(27.7);
  expect(ItemHelpers.getLineTaxAmountForItem(lines, percent(10), 'regular', 1, party, true)).toBe(48.6);
  expect(helpers.getQtySellPriceTotal(lines)).toBe(500);
  expect(helpers.getLineAmountTotal(lines)).toBe(480);
  expect(helpers.getTotalDiscount(lines, percent(10), party, true, percent(0))).toBe(76.1);
  expect(helpers.getTotalTax(lines, [], percent(10), 'regular', party, true, percent(0))).toBe(76.3);
  expect(helpers.getTotalBillAmount(lines, [], [], 0, percent(10), 'regular', party, true, percent(0))).toBe(500.2);
});

test('if an item group has several terms, the first ones apply', () => {
  const terms = [...party, { ...party[0], discountValue: 50 }];
  expect(helpers.getTotalDiscount(lines, null, terms, true, null)).toBe(29);
  expect(ItemHelpers.getLineTaxAmountForItem(lines, null, 'regular', 0, terms, true)).toBe(30.78);
});

test('a party discount of 100% does not lower the tax of the line', () => {
  const terms = [{ ...party[0], discountValue: 100 }];
  expect(ItemHelpers.getLineTaxAmountForItem(lines, null, 'regular', 0, terms, true)).toBe(32.4);
});

test('if a line lacks its discount value, every amount that depends on it is 0', () => {
  const [{ discountValue, ...unfinished }, other] = lines;
  expect(ItemHelpers.getLineAmountForItem([unfinished, other], 0)).toBe(0);
  expect(ItemHelpers.getLineAmountForItem([unfinished, other], 1)).toBe(300);
  expect(helpers.getLineAmountTotal([unfinished, other])).toBe(0);
  expect(helpers.getQtySellPriceTotal([unfinished, other])).toBe(500);
});

test('taxes are 0 without a coupon discount, which may be 0%, and tax rows lack their HSN', () => {
  expect(helpers.getTotalTax(lines, [], null, 'regular', [], false, null)).toBe(0);
  expect(helpers.getTaxBreakUpByHsn(lines, [], null, '', '', 'regular', [], false, null)).toBe(0);
  expect(helpers.getTaxBreakUpByHsn(lines, [], null, '', '', 'regular', [], false, percent(0))).toEqual([
    { taxPercentage: 18, tax: 86.4, igst: 0, cgst: 43.2, sgst: 43.2 },
  ]);
});

test.each([
  [{ qty: 1, unitPrice: 0, unitSellPrice: 50 }, 0],
  [{ qty: 1, unitSellPrice: 50 }, 50],
  [{ qty: '3', unitPrice: '10.10' }, 30.3],
  [{ qty: 1 }, 0],
])('the amount of %o is %s', (line, expected) =>
  expect(ItemHelpers.getLineAmountForItem([{ ...line, discountValue: 0 }], 0)).toBe(expected),
);

test.each([
  ['RECEIPT', 300],
  ['payment', -300],
  ['sales', undefined],
])('the total of vouchers settled by a %s', (voucherType, expected) => {
  const vouchers = [{ amount: '500', isDebit: true }, { amount: 200, isDebit: false }, { amount: 7 }];
  expect(helpers.getRPCalculatedTotalAmount(voucherType, vouchers)).toBe(expected);
});

test('absent lists add up to 0', () => {
  expect(ItemHelpers.getLineAmountForItem(undefined, 0)).toBe(0);
  expect(helpers.getLineAmountTotal(null)).toBe(0);
  expect(helpers.getTotalDiscount(null, percent(0), [], false, percent(0))).toBe(0);
  expect(helpers.getTaxBreakUpByHsn([], [], null, '', '', 'regular', [], false, percent(0))).toEqual([]);
});

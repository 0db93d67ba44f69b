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

test('lines and totals of a list', () => {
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

test.each([
  [{ qty: 1, unitPrice: 0, unitSellPrice: 50 }, 0],
  [{ qty: 1, unitSellPrice: 50 }, 50],
  [{ qty: '3', unitPrice: '10.10' }, 30.3],
  [{ qty: 1 }, 0],
])('%o comes to %s', (line, expected) => expect(ItemHelpers.getLineAmountForItem([line], 0)).toBe(expected));

test.each([
  ['RECEIPT', 300],
  ['payment', -300],
  ['sales', 0],
])('vouchers settled by a %s', (voucherType, expected) => {
  const vouchers = [{ amount: '500', isDebit: true }, { amount: 200, isDebit: false }, { amount: 7 }];
  expect(helpers.getRPCalculatedTotalAmount(voucherType, vouchers)).toBe(expected);
});

test('absent lists count 0', () => {
  expect(ItemHelpers.getLineAmountForItem(undefined, 0)).toBe(0);
  expect(helpers.getLineAmountTotal(null)).toBe(0);
  expect(helpers.getTaxBreakUpByHsn([], [], null, '', '', 'regular', [], false, null)).toEqual([]);
});

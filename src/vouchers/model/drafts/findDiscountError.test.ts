import { expect, test } from 'vitest';
import type { PurchaseSalesVoucherDraft } from '../types';
import { findDiscountError } from './findDiscountError';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';

const shirt = { itemId: 1, itemName: 'Shirt', itemGroupId: 'g1', qty: 3, unitPrice: 33.33 };
const shoe = { itemId: 2, itemName: 'Shoe', itemGroupId: 'g2', qty: 1, unitPrice: 50 };
const granted = (discountValue: number, discountUnit: string) => ({
  hasExclusiveDiscount: true,
  salesDiscounts: [{ itemgroupId: 'g2', discountValue, discountUnit, useWholesalePrice: false }],
});

test.each<[string, Partial<PurchaseSalesVoucherDraft>, string | undefined]>([
  ['150 % for a group', granted(150, '%'), 'Shoe: Discount exceeds the price'],
  ['more rupees than the price', granted(50.02, 'Rs'), 'Shoe: Discount exceeds the price'],
  ['the whole price', granted(50, 'Rs'), undefined],
  ['rupees, and a piece for nothing', { ...granted(5, 'Rs'), items: [shoe, { ...shoe, unitPrice: 0 }] }, undefined],
  [
    '150 % of the bill',
    { additionalDiscount: { unit: '%', value: 150 } },
    'Additional Discount: Discount exceeds the price',
  ],
  [
    'more than the bill',
    { additionalDiscount: { unit: 'Rs', value: 150 } },
    'Additional Discount: Discount exceeds the price',
  ],
  ['the whole bill', { additionalDiscount: { unit: 'Rs', value: 149.99 } }, undefined],
  [
    'a discount that leaves less than another one takes',
    { ...granted(48, 'Rs'), additionalDiscount: { unit: '%', value: 5 } },
    'Shoe: Discount exceeds the price',
  ],
])('%s', (_, terms, complaint) => {
  const draft = purchaseVoucherSummaryReducer(undefined, { type: 'start' });
  expect(findDiscountError({ ...draft, items: [shirt, shoe], ...terms })).toBe(complaint);
});

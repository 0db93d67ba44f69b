import { expect, test } from 'vitest';
import type { PartySalesDiscount } from '@/vouchers/model/calculation/types';
import { newLine, startLine } from './newLine';

const item = {
  id: 7,
  name: 'Silk Saree',
  itemGroupId: 'g1',
  unitPurchasePrice: 150,
  unitSellWholeSalePrice: 200,
  unitSellRetailPrice: 250,
};
const group = { id: 'g1', name: 'Sarees', code: 'SAR', hsn: '5007', taxPercentage: 5 };
const terms = (itemgroupId: string, useWholesalePrice: boolean): PartySalesDiscount => ({
  itemgroupId,
  useWholesalePrice,
  discountValue: 0,
  discountUnit: '%',
});

test.each<[string, PartySalesDiscount[] | undefined, number]>([
  ['SALES', undefined, 250],
  ['SALES', [terms('g1', true)], 200],
  ['SESTIMATION', [terms('g2', true)], 250],
  ['SCHALLAN', [terms('g1', true), terms('g1', false)], 200],
  ['PURCHASE', [terms('g1', true)], 150],
])('a line of a %s voucher with the terms %j costs %i', (voucherType, salesDiscounts, unitPrice) => {
  expect(newLine(item, { voucherType, group, salesDiscounts })).toMatchObject({
    id: 7,
    itemId: 7,
    itemName: 'Silk Saree',
    qty: 1,
    unitPrice,
    discountValue: '0',
    discountUnit: '%',
    hsn: '5007',
    taxPercentage: 5,
  });
});

test('a returned line keeps the quantity, price and discount of its bill', () => {
  const sold = { ...item, itemId: 7, qty: 4, unitPrice: 190, discountValue: 10, discountUnit: 'Rs', indexNo: 2 };
  expect(startLine(sold)).toMatchObject({
    qty: 4,
    price: 190,
    unitPrice: 190,
    discountValue: '10',
    discountUnit: 'Rs',
    indexNo: 2,
  });
});

import { expect, test } from 'vitest';
import type { LeftOfBill } from '@/vouchers/model/types';
import { isLeftToReturn, returnableItems, searchReturnable } from './returnableItems';
import type { ItemListFilter } from './types';

const isBasicType = true;
const bill = returnableItems([
  { id: '1', itemId: 1, itemName: 'Silk Saree', qty: '3', numericSkuBarcode: 1001, itemGroupId: 'g1', indexNo: 1 },
  {
    id: '2',
    itemId: 2,
    name: 'Shawl',
    description: 'Silk blend',
    qty: 1,
    numericSkuBarcode: 1002,
    indexNo: 2,
    isBasicType,
  },
  { id: '1', itemId: 1, itemName: 'Silk Saree', qty: 2, numericSkuBarcode: 1001, itemGroupId: 'g1', indexNo: 3 },
]);

test.each<[string, string, boolean, ItemListFilter, number[]]>([
  ['nothing', '', false, {}, [1, 2, 3]],
  ['a name or a description', 'SILK ', false, {}, [1, 3, 2]],
  ['a barcode as if it were a name', '1002', false, {}, []],
  ['a part of a barcode', '002', true, {}, [2]],
  ['no barcode', '', true, {}, [1, 2, 3]],
  ['a group', '', false, { selectedItemGroup: [{ id: 'g1', name: 'Sarees' }] }, [1, 3]],
  ['an empty choice of groups', '', false, { selectedItemGroup: [] }, [1, 2, 3]],
  ['advanced items', 's', false, { selectedItemType: 'advance' }, [1, 3]],
  ['basic items', '', false, { selectedItemType: 'basic' }, [2]],
])('searching the lines of a bill for %s', (_what, text, isBarcode, filter, expected) => {
  expect(searchReturnable(bill, text, isBarcode, filter).map(({ indexNo }) => indexNo)).toEqual(expected);
});

test('lines returned by this note or another one cannot be returned again', () => {
  const left = { quantities: { 1: 0, 2: 1, 3: 2 } } as unknown as LeftOfBill;
  const note = { items: [{ indexNo: 2, qty: '1' }], referenceVoucher: { left } };
  expect(bill.filter((line) => isLeftToReturn(line, note)).map(({ indexNo }) => indexNo)).toEqual([3]);
});

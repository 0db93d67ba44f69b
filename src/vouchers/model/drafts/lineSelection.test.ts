import { expect, test } from 'vitest';
import {
  getItemSummaryRowDetails,
  getSelectedItemForSearchResultRow,
  getSelectedItemTextForCreditDebit,
  getSelectedItemTextForSearchResultRow,
  normalizeItemsData,
} from './lineSelection';

test('an item is found by either of its ids', () => {
  const lines = [{ id: 'a' }, { id: 7 }, { itemId: '7' }];
  expect(getSelectedItemForSearchResultRow(lines, { itemId: 7 })).toBe(lines[1]);
  expect(getSelectedItemForSearchResultRow([{}], {})).toBeUndefined();
  expect(getSelectedItemForSearchResultRow(null, { id: 7 })).toBeUndefined();
});

test.each([
  [[2, 5], 'selected in line item #2, #5'],
  [['1', 3, 4, 8], 'selected in line item #1, #3, #4 ...'],
  [[undefined, 4], 'selected in line item #4 ...'],
  [[undefined], null],
  [[], null],
])('an item on lines %s', (serialNos, expected) => {
  const lines = [{ id: 'other', serialNo: 9 }, ...serialNos.map((serialNo) => ({ id: 'item', serialNo }))];
  expect(getSelectedItemTextForSearchResultRow(lines, { itemId: 'item' })).toBe(expected);
});

test.each([
  [2, 'selected in line item  #1'],
  ['2', 'selected in line item  #1'],
  [3, ''],
  [0, ''],
  [undefined, ''],
])('line %s of the reference voucher', (indexNo, expected) => {
  const returned = [{ indexNo: 2, serialNo: 1 }, { indexNo: 0, serialNo: 2 }, { serialNo: 3 }];
  expect(getSelectedItemTextForCreditDebit(returned, { indexNo })).toBe(expected);
});

test('an entry with only one of the two ids gets the other', () => {
  const complete = { id: '', itemId: 'b' };
  expect(normalizeItemsData<object>([{ id: '' }, { itemId: 7 }, complete, {}])).toEqual([
    { id: '', itemId: '' },
    { id: 7, itemId: 7 },
    complete,
    {},
  ]);
  expect(normalizeItemsData(undefined)).toEqual([]);
});

test('totals of the items row', () => {
  const lines = ['2', 3, 1.1, 2.2].map((qty) => ({ qty, unitPrice: 10, discountValue: 0 }));
  expect(getItemSummaryRowDetails(lines)).toEqual({ totalQty: 8.3, totalLines: 4, lineAmount: 83 });
  expect(getItemSummaryRowDetails([])).toEqual({ totalQty: 0, totalLines: 0, lineAmount: 0 });
});

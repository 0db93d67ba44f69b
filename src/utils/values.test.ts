import { expect, test, vi } from 'vitest';
import { debouncePromise } from './debouncePromise';
import { balanceText, convertToCurrency, firstCharCapital, quantityText, startCase, trimText } from './format';
import {
  applyIsSelectedToArray,
  filterArray,
  getDropDownPosition,
  getSelectedValuesFromArray,
  updateIsSelectedOfArray,
} from './lists';
import { isValueExist } from './values';

test('only texts, lists and records can contain something', () => {
  expect(['0', '  ', [0], { id: 1 }].every(isValueExist)).toBe(true);
  const nothing = [undefined, null, 0, 42, NaN, true, new Date(), () => 1, '', [], {}];
  expect(nothing.some(isValueExist)).toBe(false);
});

test.each([
  [undefined, '0.00'],
  [null, '0.00'],
  ['', '0.00'],
  ['-', '0.00'],
  [' 7.5 ', '7.50'],
  [12, '12.00'],
  [1.005, '1.00'],
  [0.125, '0.13'],
  [-0.125, '-0.13'],
  [-0.001, '0.00'],
])('the amount "%s" shows as %s', (amount, text) => {
  expect(convertToCurrency(amount)).toBe(text);
});

test('a quantity is shown with all its decimals', () => {
  const quantities = [0.035, -145.196, 0.00474, 2, 2.5, 0.1 + 0.2, undefined, null];
  const texts = ['0.035', '-145.196', '0.00474', '2.00', '2.50', '0.30', '0.00', '0.00'];
  expect(quantities.map(quantityText)).toEqual(texts);
});

test('a balance is shown with its side, not with a sign', () => {
  expect([-1234.5, 1234.5, 0, undefined].map(balanceText)).toEqual(['1234.50 Cr', '1234.50 Dr', '0.00 Dr', '0.00 Dr']);
});

test('texts are cut to their length, dots included', () => {
  expect(trimText('A'.repeat(25), 20)).toBe(`${'A'.repeat(17)}...`);
  expect(trimText('A'.repeat(20), 20)).toBe('A'.repeat(20));
  expect(trimText('ABCD', 2)).toBe('...');
  expect(trimText('Shri Ganesh 🎉 Stores', 16)).toBe('Shri Ganesh ...');
  expect(firstCharCapital('(sales voucher)')).toBe('(Sales voucher)');
});

test('selecting a row never changes the records of the original list', () => {
  const rows = Object.freeze([
    Object.freeze({ id: 1, isSelected: true }),
    Object.freeze({ id: 2, isSelected: false }),
    Object.freeze({ id: 3, isSelected: false }),
  ]) as { id: number; isSelected: boolean }[];
  const picked = (list: typeof rows) => getSelectedValuesFromArray(list).map(({ id }) => id);

  expect(picked(updateIsSelectedOfArray(rows, rows[1]))).toEqual([1, 2]);
  expect(picked(updateIsSelectedOfArray(rows, rows[1], false))).toEqual([2]);
  expect(picked(updateIsSelectedOfArray(rows, rows[0], false))).toEqual([]);
  expect(picked(applyIsSelectedToArray(rows))).toEqual([]);
  expect(updateIsSelectedOfArray(rows, undefined)).toBe(rows);
  expect(filterArray(rows, 'id', 2)).toEqual([rows[1]]);
  expect(filterArray(rows, 'id', 0)).toBe(rows);
});

test('the drop-down opens higher the more choices it has', () => {
  const positions = [undefined, [], [1], [1, 2], [1, 2, 3], [1, 2, 3, 4], [1, 2, 3, 4, 5]].map(getDropDownPosition);
  expect(positions).toEqual([-2.2, -2.2, -2.2, -3.2, -4.2, -5.2, -5.2]);
});

test('quick taps run the operation once, with the last arguments', () => {
  vi.useFakeTimers();
  const save = vi.fn();
  const saveOnce = debouncePromise(save);
  saveOnce('first');
  vi.advanceTimersByTime(499);
  saveOnce('last');
  vi.advanceTimersByTime(499);
  expect(save).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(save.mock.calls).toEqual([['last']]);
  vi.useRealTimers();
  expect(debouncePromise(undefined as never)).toBeUndefined();
});

test.each([
  ['flat 4, mg road', 'Flat 4 Mg Road'],
  ['navi-mumbai', 'Navi Mumbai'],
  ['naviMumbai B12', 'Navi Mumbai B 12'],
  ['१२ महात्मा गांधी मार्ग', '१२ महात्मा गांधी मार्ग'],
  ['(sales_person)', 'Sales Person'],
  ['', ''],
])('%j in start case is %j', (text, shown) => {
  expect(startCase(text)).toBe(shown);
});

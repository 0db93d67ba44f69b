import { expect, test } from 'vitest';
import { completeAmount, refusalOf } from './inputFilter';

const amount = { currency: true };
const digits = { onlyNumbers: true };

test.each([
  [amount, ['', '-', '+5', '5.', '-5.25', '0.00', '007'], ['.5', '12.345', '1,000', '1e3', ' 5', '₹5', '5-2']],
  [digits, ['', '0', '007'], ['-1', '1.5', '1 2', '12a']],
  [{ ...amount, ...digits }, ['1.5', '-'], ['1.555']],
  [{ accepts: (text: string) => text === '5' }, ['5'], ['', '55']],
  [{}, ['', ' any text, 1.555'], []],
])('a field with %o takes and refuses', (filter, taken, refused) => {
  expect(taken.filter((text) => refusalOf(text, filter) !== undefined)).toEqual([]);
  expect(refused.filter((text) => refusalOf(text, filter) === undefined)).toEqual([]);
});

test.each([
  ['.', '0.'],
  ['.50', '0.50'],
  ['-.5', '-0.5'],
  ['12.50', '12.50'],
])('the amount %o becomes %o', (typed, text) => {
  expect(completeAmount(typed, amount)).toBe(text);
  expect(completeAmount(typed, {})).toBe(typed);
});

import { expect, test } from 'vitest';
import { acceptedText, isPasted, refusalOf } from './inputFilter';

const amount = { currency: true };
const digits = { onlyNumbers: true };

test.each([
  [amount, ['', '-', '+5', '5.', '-5.25', '0.00', '007'], ['.5', '12.345', '1,000', '1e3', ' 5', '₹5', '5-2']],
  [digits, ['', '0', '007'], ['-1', '1.5', '1 2', '12a']],
  [{ ...amount, ...digits }, ['1.5', '-'], ['1.555']],
  [{ accepts: (text: string) => text === '5' }, ['5'], ['', '55']],
  [{}, ['', ' any text, 1.555'], []],
])('a field with %o accepts valid texts and refuses others', (filter, taken, refused) => {
  expect(taken.filter((text) => refusalOf(text, filter) !== undefined)).toEqual([]);
  expect(refused.filter((text) => refusalOf(text, filter) === undefined)).toEqual([]);
});

const unsigned = { accepts: (text: string) => /^\d*\.?\d*$/.test(text) };

test.each([
  [amount, '.', '0.'],
  [amount, '-.5', '-0.5'],
  // Samsung's key for both the point and the minus.
  [{ ...amount, signed: true }, '.', '.'],
  [{ ...amount, signed: true }, '.5', '0.5'],
  [{}, '.5 m, Rs. 500/-', '.5 m, Rs. 500/-'],
  [amount, '1,50,000', '150000'],
  [amount, ' ₹ 1,50,000.50 ', '150000.50'],
  [amount, '-150 000', '-150000'],
  [amount, 'Rs.500/-', '500'],
  [digits, '1,200', '1200'],
  [unsigned, '1,200.125', '1200.125'],
  [{ mobileNumber: true }, '\u202d+91 98200\u201112345\u202c', '9820012345'],
  [{ mobileNumber: true }, '919820012345', '919820012345'],
  [{ mobileNumber: true }, '+91 9820-12345', '+91 9820-12345'],
  // The comma may be a decimal point or a typing mistake, so the number is unclear.
  [amount, '12,50', undefined],
  [amount, '1,2345', undefined],
  [amount, '12.345', undefined],
  [amount, '₹', undefined],
  [digits, '1,200.50', undefined],
  [unsigned, '2 kg', undefined],
])('a field with %o turns %j into %j', (filter, text, taken) => {
  expect(acceptedText(text, filter)).toBe(taken);
});

test.each([
  ['150', '1,50', false],
  ['150', '1x0', false],
  ['150', 'x', false],
  ['', 'x', false],
  ['', '12.345', true],
  ['150', '1kg50', true],
  ['150', 'ab', true],
])('a change from %j to %j counts as pasted: %j', (former, text, pasted) => {
  expect(isPasted(text, former)).toBe(pasted);
});

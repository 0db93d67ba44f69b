import { expect, test } from 'vitest';
import { commonTerms, firstDiscountError, usualTerms } from './discountTerms';

const row = (discountValue: string, discountUnit = '%', useWholesalePrice = false) => ({
  ...usualTerms,
  itemgroupId: 'g1',
  groupName: 'Sarees',
  discountValue,
  discountUnit,
  useWholesalePrice,
});

test.each([
  ['0', '%', undefined],
  ['100', '%', undefined],
  ['150', 'Rs.', undefined],
  ['100.5', '%', 'Sarees: Discount exceeds the price'],
  ['-5', '%', 'Sarees: Please add values properly'],
  ['-', 'Rs', 'Sarees: Please add values properly'],
])('a discount of %s %s has the error: %s', (value, unit, complaint) => {
  expect(firstDiscountError([row('10'), row(value, unit)])).toBe(complaint);
});

test('the row for all groups shows only terms that all of them have', () => {
  expect(commonTerms([])).toEqual({});
  expect(commonTerms([row('5', 'Rs'), row('5', 'Rs.')])).toEqual({
    discountValue: '5',
    discountUnit: 'Rs',
    useWholesalePrice: false,
  });
  expect(commonTerms([row('5'), row('10', 'Rs', true)])).toEqual({});
});

import { expect, it } from 'vitest';
import { findByName, isSameName, nameIncludes, withSecondName } from './names';

it.each([
  ['Red ', 'red', true],
  ['West bengal', ' West  Bengal', true],
  ['லால்', 'லால் ', true],
  ['सा\u095cी', 'सा\u0921\u093cी', true],
  [`Raju's 6" - 8"`, 'Raju’s 6” – 8”', true],
  ['Red', 'Dark Red', false],
  ['', undefined, false],
])('"%s" and "%s" are the same name: %s', (one, other, isSame) => {
  expect(isSameName(one, other)).toBe(isSame);
});

it('a search text finds every name that contains it, and an empty one finds all', () => {
  expect(['red ', 'ed', '  ', 'blue'].map((text) => nameIncludes('Dark Red', text))).toEqual([true, true, true, false]);
});

it('lists an exact match first, then names with the search text as a whole word', () => {
  const rows = ['7012', '70130', 'Silk 7013', '7013'].map((name) => ({ name }));
  const found = (text: string) => findByName(rows, text).map(({ name }) => name);
  expect(found('7013 ')).toEqual(['7013', 'Silk 7013', '70130']);
  expect(found('')).toEqual(['7012', '70130', 'Silk 7013', '7013']);
});

it('adds a second name in brackets, unless it is the same', () => {
  expect(['Kaveri', 'cash ', '', undefined].map((second) => withSecondName('Cash', second))).toEqual([
    'Cash (Kaveri)',
    'Cash',
    'Cash',
    'Cash',
  ]);
});

import { expect, it } from 'vitest';
import { isSameName, nameIncludes, withSecondName } from './names';

it.each([
  ['Red ', 'red', true],
  ['West bengal', ' West  Bengal', true],
  ['லால்', 'லால் ', true],
  ['Red', 'Dark Red', false],
  ['', undefined, false],
])('"%s" and "%s" are the same name: %s', (one, other, isSame) => {
  expect(isSameName(one, other)).toBe(isSame);
});

it('finds a name by a part of it, and each by nothing', () => {
  expect(['red ', 'ed', '  ', 'blue'].map((text) => nameIncludes('Dark Red', text))).toEqual([true, true, true, false]);
});

it('puts a second name behind the first, unless it is the same', () => {
  expect(['Kaveri', 'cash ', '', undefined].map((second) => withSecondName('Cash', second))).toEqual([
    'Cash (Kaveri)',
    'Cash',
    'Cash',
    'Cash',
  ]);
});

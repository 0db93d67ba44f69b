import { expect, test } from 'vitest';
import { defaultItemGroup, itemGroupLabel, searchItemGroups } from './itemGroups';
import type { ItemGroup } from './types';

const group = (name: string, taxPercentage = 18, code = ''): ItemGroup => ({
  id: name,
  name,
  code,
  hsn: '',
  taxPercentage,
});

test.each([
  [group('Shirts', 5, 'SH'), 'Shirts- SH (Tax 5 %)'],
  [group('Shirts', 0), 'Shirts(Tax 0 %)'],
  [{ name: 'Shirts', code: 'SH' }, 'Shirts- SH '],
])('a group of %o has the label "%s"', (shown, label) => expect(itemGroupLabel(shown)).toBe(label));

test.each([
  ['one with "default" in its name', [group('Free', 0), group('my default one')], 'my default one'],
  ['one without tax, even if one is called "Default"', [group('Default'), group('Free', 0)], 'Free'],
  ['the first one', [group('Shirts'), group('Shoes')], 'Shirts'],
])('the default group is %s', (_case, groups, name) => expect(defaultItemGroup(groups)?.name).toBe(name));

test('the search for groups ignores upper and lower case', () => {
  const found = searchItemGroups([group('SHIRTS'), group('Bangles'), group('Shoes')], ' sh');
  expect(found.map(({ name }) => name)).toEqual(['SHIRTS', 'Shoes']);
});

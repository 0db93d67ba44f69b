import { expect, test } from 'vitest';
import { forChangedGroup, type ItemListOptions, itemListQuery } from './itemListQuery';

const group = (id: string) => ({ id, name: `Group ${id}` });
const red = { id: '#&=', title: 'Colour', selectedData: [{ id: 'r,1', name: 'Red', itemAttributeId: '#&=' }] };

test.each<[string, ItemListOptions, string]>([
  ['nothing chosen', {}, 'isBasicType=all'],
  ['neither type ticked', { selectedItemType: '', showQty: false }, 'isBasicType=all'],
  [
    'one group, which takes precedence over chosen groups',
    {
      selectedItemType: 'basic',
      itemGroupId: '12',
      selectedItemGroups: [group('7')],
      selectedParties: [group('3'), group('9')],
      showQty: true,
    },
    'isBasicType=true&itemGroupId=12&partyId=3,9&includeCurrentQtyToList=true',
  ],
  [
    'groups chosen among all',
    { itemGroupId: 'all', selectedItemGroups: [group('7'), group('8')] },
    'isBasicType=all&itemGroupId=7,8',
  ],
  ['no group known yet', { itemGroupId: null, selectedItemGroups: [group('7')] }, 'isBasicType=all'],
  [
    'attribute values',
    { selectedItemType: 'advance', dynamicFilterOption: [red, { ...red, id: '5', selectedData: [] }] },
    'isBasicType=false&%23%26%3D=r%2C1',
  ],
])('builds the query of a filter: %s', (_case, options, query) => {
  expect(itemListQuery(options)).toBe(query);
});

test('a filter drops the values of an attribute that the group has lost', () => {
  const size = { id: '7', title: 'Size', selectedData: [{ id: 'l', name: 'L', itemAttributeId: '7' }] };
  const filter = { showQty: true, dynamicFilterOption: [red, size] };
  const left = forChangedGroup(filter, { itemAttributeConfig: { attributeOrder: ['7'] } });
  expect(left).toEqual({ showQty: true, dynamicFilterOption: [size] });
});

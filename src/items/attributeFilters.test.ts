import { expect, test } from 'vitest';
import { attributeFilters } from './attributeFilters';

const attribute = (id: string) => ({ id, name: `Attribute ${id}` });
const red = { id: 'r', name: 'Red', itemAttributeId: '2' };
const chosen = [
  { id: '2', title: 'Attribute 2', selectedData: [red] },
  { id: '9', title: 'Deleted', selectedData: [red] },
];

test.each([
  ['all attributes of the company', undefined, { 1: [], 2: [red], 3: [] }],
  ['those of a group, in the order of the company', [3, 2], { 2: [red], 3: [] }],
  ['none for a group without any', [], {}],
])('a filter offers %s', (_what, groupAttributes, offered) => {
  const options = attributeFilters(['1', '2', '3'].map(attribute), chosen, groupAttributes);
  expect(options.map(({ id, selectedData }) => [id, selectedData])).toEqual(Object.entries(offered));
});

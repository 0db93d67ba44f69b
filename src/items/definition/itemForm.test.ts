import { describe, expect, it } from 'vitest';
import { changedFields } from '@/utils/changedFields';
import type { ItemAttributeValue, ItemGroup } from '../types';
import {
  getItemCode,
  getItemName,
  type ItemForm,
  itemSavePayload,
  itemUpdate,
  newItem,
  priceOf,
  valueInName,
} from './itemForm';
import { inOrderOfName } from './storedItem';
import type { ChosenValue } from './types';

const chosen = (attributeId: string, name: string, code?: string): ChosenValue => ({
  id: attributeId,
  data: { id: `${attributeId}-${name}`, itemAttributeId: attributeId, name, code } satisfies ItemAttributeValue,
});

const shirts: Partial<ItemGroup> = {
  id: 'g1',
  name: 'Shirts',
  code: 'SH',
  wholesaleMarkup: 0,
  retailMarkup: 0,
  itemAttributeConfig: { attributeOrder: ['colour', 'size', 'sleeve'] },
};

describe('name and code of an item', () => {
  it.each([
    [
      'in the order of choosing',
      shirts,
      [chosen('size', 'Large', 'L'), chosen('colour', 'Red', 'RD')],
      'Shirts Large Red',
      'SH-L-RD',
    ],
    [
      'a group with "group" in its name',
      { name: 'General Group', code: 'GG' },
      [chosen('c', 'Red', 'RD')],
      'Red',
      'GG-RD',
    ],
    ['a value without a code', shirts, [chosen('colour', 'Red')], 'Shirts Red', 'SH'],
    ['a value that was deleted', shirts, [{ id: 'colour' }, chosen('size', 'Large', 'L')], 'Shirts Large', 'SH-L'],
    ['a group without a code', { name: 'Shirts' }, [chosen('colour', 'Red', 'RD')], 'Shirts Red', 'RD'],
  ])('%s', (_case, group, values, name, code) => {
    expect([getItemName(group, values), getItemCode(group, values)]).toEqual([name, code]);
  });

  it.each([
    ['shirts Red', 'Red'],
    ['Shirtsleeve', 'Shirtsleeve'],
    ['Red', 'Red'],
    ['Shirts', 'Shirts'],
  ])('the suggested value leaves out the name of the group: %s', (sought, value) => {
    expect(valueInName(shirts, sought)).toBe(value);
  });
});

it.each([
  ['in the order of its name', 'Shirts Large Red', ['size', 'colour', 'sleeve']],
  ['in the order of the group if a value has been renamed', 'Shirts Large Crimson', ['colour', 'size', 'sleeve']],
])('puts the values of a stored item %s', (_case, name, order) => {
  const values = [chosen('colour', 'Red'), chosen('size', 'Large'), { id: 'sleeve' }];
  expect(inOrderOfName(name, values).map(({ id }) => id)).toEqual(order);
});

describe('the payload of an item', () => {
  const form = { ...newItem, attrValues: [chosen('size', 'Large', 'L')] };

  it('lists the values in the order of the group', () => {
    expect(itemSavePayload(form, shirts)).toMatchObject({
      itemGroupId: 'g1',
      itemAttributes: ['null', 'size-Large', 'null'],
      attributeConfig: ['colour', 'size', 'sleeve'],
      isMarkupSameAsItemGroup: true,
      unitSellRetailPrice: 0,
      isBasicType: true,
      partyId: '',
      wholesaleMarkupBase: '',
    });
  });

  it('keeps vendor and markups of an item that has them', () => {
    const itemPriceDetails = {
      ...newItem.itemPriceDetails,
      isMarkupInclude: true,
      wholesaleMarkup: '12.5',
      retailMarkup: 10,
      wholeSalePrice: '112.50',
    };
    const stored = { name: 'Shirts Small', itemCode: 'SH-S' };
    const vendor = { party: { id: 'p1' }, partyCode: 'X9' };
    expect(itemSavePayload({ ...form, itemPriceDetails, partyDetails: vendor }, shirts, stored)).toMatchObject({
      name: 'Shirts Large',
      itemCode: 'SH-L',
      isBasicType: false,
      partyId: 'p1',
      partyDesignCode: 'X9',
      wholesaleMarkupBase: 'unitPurchasePrice',
      retailMarkupBase: 'unitSellWholeSalePrice',
      unitSellWholeSalePrice: 112.5,
      isMarkupSameAsItemGroup: false,
    });
  });
});

it('an item keeps the value of an attribute that its group has lost, in its name, code and values', () => {
  const stored = { name: 'Shirts Slim Red', itemCode: 'SH-SL-RD' };
  const attrValues = [chosen('fit', 'Slim', 'SL'), chosen('colour', 'Red', 'RD')];
  expect(itemSavePayload({ ...newItem, attrValues }, shirts, stored)).toMatchObject({
    name: 'Shirts Slim Red',
    itemCode: 'SH-SL-RD',
    attributeConfig: ['colour', 'size', 'sleeve', 'fit'],
    itemAttributes: ['colour-Red', 'null', 'null', 'fit-Slim'],
  });
});

it('sends only the changes of a stored item, and attribute values together with their attributes', () => {
  const stored = { name: 'Shirts Red', itemCode: 'SH-RD' };
  const filled = { ...newItem, attrValues: [chosen('colour', 'Red', 'RD')] };
  const changesOf = (form: ItemForm) => {
    const { data, filledWith } = itemUpdate(form, filled, shirts, stored);
    return changedFields(data, filledWith);
  };
  // The pricing screen adds an entry for each branch, even without stock.
  const noStock = { refBranchId: 'b1', refBranchName: 'Surat', qty: '0', unitPrice: '0', qtyPrice: '0' };
  const itemPriceDetails = { ...newItem.itemPriceDetails, retailSalePrice: '850', openingStock: [noStock] };
  const priced = { ...filled, desc: { value: 'Cotton' }, itemPriceDetails };
  expect(changesOf(priced)).toEqual({ description: 'Cotton', unitSellRetailPrice: 850 });
  const blue = { ...filled, attrValues: [chosen('colour', 'Blue', 'BL')] };
  expect(changesOf(blue)).toEqual({
    name: 'Shirts Blue',
    itemCode: 'SH-BL',
    itemAttributes: ['colour-Blue', 'null', 'null'],
    attributeConfig: ['colour', 'size', 'sleeve'],
  });
});

it('an item without attribute values keeps its typed name', () => {
  const stored = { name: 'Blue Pen', itemCode: 'BP' };
  const form = { ...newItem, attrValues: [{ id: 'colour' }] };
  expect(itemSavePayload(form, shirts, stored)).toMatchObject({ name: 'Blue Pen', itemCode: 'BP' });
});

it.each([
  ['', 0],
  ['12.50', 12.5],
  [7, 7],
  ['-1', undefined],
  ['-', undefined],
  ['1,200', undefined],
  ['Infinity', undefined],
])('reads the price %j as %j', (typed, price) => {
  expect(priceOf(typed)).toBe(price);
});

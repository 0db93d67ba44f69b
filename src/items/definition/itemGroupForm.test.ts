import { describe, expect, it } from 'vitest';
import { changedFields } from '@/utils/changedFields';
import { failureOf, type ValidationRule } from '@/utils/validation';
import type { ItemGroup } from '../types';
import {
  basicGroupName,
  changeTax,
  formOfItemGroup,
  type ItemGroupForm,
  lacksAttribute,
  rulesOfItemGroup,
  itemGroupBody,
  itemGroupUpdate,
  newItemGroup,
} from './itemGroupForm';
import { newRange, toStoredRanges } from './roundOffRanges';

const field = <Value>(value: Value) => ({ value });

/** What the user is asked for before the group can be saved. */
const lacking = (form: ItemGroupForm) => {
  const rules = Object.entries(rulesOfItemGroup(form)) as [keyof ReturnType<typeof rulesOfItemGroup>, ValidationRule][];
  const prompts = rules.map(([name, rule]) => failureOf(form[name].value, rule));
  return [...prompts, lacksAttribute(form) ? 'attribute' : undefined].filter(Boolean);
};

describe('a new group', () => {
  it('needs only a tax if it is a basic one', () => {
    expect(lacking(newItemGroup)).toEqual(['Please Select tax']);
    const form = { ...newItemGroup, taxPerc: field('0') };
    expect(lacking(form)).toEqual([]);
    const body = itemGroupBody(form);
    expect(body).toMatchObject({
      taxPercentage: 0,
      isBasicGroup: true,
      roundOff: [{ startValue: 0, endValue: '∞', precisionMultiplier: 0, roundOffMethod: 'round-round' }],
      rateCode: { rspAccumulator1: 1, separator: '+' },
    });
    for (const made of ['name', 'code', 'itemAttributeConfig']) expect(body).not.toHaveProperty(made);
  });

  it('also needs a name, a code and an attribute if it is an advanced one', () => {
    const full = {
      ...newItemGroup,
      isAdvance: true,
      taxPerc: field(5),
      itemGrpName: field('Shirts'),
      chosenAttributes: [{ id: 'a2', name: 'Size' }],
    };
    expect(lacking(full)).toEqual([]);
    expect(itemGroupBody(full)).toMatchObject({ name: 'Shirts', itemAttributeConfig: { attributeOrder: ['a2'] } });
    const cases: [RegExp, Partial<ItemGroupForm>][] = [
      [/name/i, { itemGrpName: field('') }],
      [/code/, { itemCodeChecked: false }],
      [/attribute/, { chosenAttributes: [] }],
      [/tax/, { taxPerc: field(undefined) }],
    ];
    for (const [prompt, change] of cases) {
      expect(lacking({ ...full, ...change })).toEqual([expect.stringMatching(prompt)]);
    }
  });
});

it('keeps the attributes of a stored group until others are chosen', () => {
  const stored: ItemGroup = {
    id: 'g1',
    name: 'Shirts',
    code: 'SH',
    hsn: '6205',
    taxPercentage: 5,
    itemAttributeConfig: { attributeOrder: ['a1', 'a2'] },
  };
  const form = formOfItemGroup(stored);
  expect(itemGroupBody(form).itemAttributeConfig).toEqual({ attributeOrder: ['a1', 'a2'] });
  const changed = itemGroupBody({ ...form, chosenAttributes: [{ id: 'a3', name: 'Fit' }] });
  expect(changed.itemAttributeConfig).toEqual({ attributeOrder: ['a3'] });
});

it('sends only the changes of a stored group, and no generated name, as its tax may be outdated', () => {
  const stored = {
    id: 'g1',
    name: '6205 - GST 5% group',
    code: 'GG',
    hsn: '6205',
    taxPercentage: 5,
    isBasicGroup: true,
  };
  const form = { ...formOfItemGroup(stored), hsn: field('6206') };
  const made = field(basicGroupName('6206', 5));
  const changesTo = (itemGrpName: ItemGroupForm['itemGrpName']) => {
    const { data, filledWith } = itemGroupUpdate({ ...form, itemGrpName }, stored);
    return changedFields(data, filledWith);
  };
  expect(changesTo(made)).toEqual({ hsn: '6206', name: '' });
  expect(changesTo(field('Shirts'))).toEqual({ hsn: '6206', name: 'Shirts' });
});

it.each([
  ['made of its tax', '6205 - GST 5% group', '6205 - GST 12% group'],
  ['made of its tax, with a number', '6205 - GST 5% group 2', '6205 - GST 12% group'],
  ['typed', 'Shirts', 'Shirts'],
])('a new tax changes the name of a basic group only if it was generated: %s', (_case, name, changed) => {
  const form = { ...newItemGroup, itemGrpName: field(name), hsn: field('6205'), taxPerc: field(5) };
  expect(changeTax(form, '12')).toEqual({ itemGrpName: field(changed), taxPerc: field('12') });
});

it.each([
  ['one range', [{ ...newRange(), endValue: 500 }], ['∞']],
  ['two ranges', [{ ...newRange(), endValue: 999 }, newRange()], [999, '∞']],
  [
    'two ranges without an open end',
    [
      { ...newRange(), endValue: 999 },
      { ...newRange(), endValue: 5000 },
    ],
    [999, 5000],
  ],
  ['three ranges', [newRange(), newRange(), newRange()], [0, '∞', 0]],
])('stores the upper limits of %s', (_case, ranges, ends) => {
  expect(toStoredRanges(ranges).map(({ endValue }) => endValue)).toEqual(ends);
});

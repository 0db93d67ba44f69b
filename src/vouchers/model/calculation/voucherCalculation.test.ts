import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import type { DiscountSpec, OtherCharge, PartySalesDiscount, VoucherLineItem } from './types';
import { voucherCalculation as engine } from './voucherCalculation';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

const line = (lineAmount: number, fields: Partial<VoucherLineItem> = {}): VoucherLineItem => ({
  itemId: 'item',
  itemGroupId: 'g1',
  hsn: '6109',
  taxPercentage: 18,
  qty: 1,
  qtySellPrice: lineAmount,
  discountAmount: 0,
  lineAmount,
  ...fields,
});
const percent = (value: number): DiscountSpec => ({ unit: '%', value });
const rupees = (value: number): DiscountSpec => ({ unit: 'Rs', value });
const terms = (itemgroupId: string, discountValue: number, discountUnit = '%'): PartySalesDiscount => ({
  itemgroupId,
  itemGroupName: `Group ${itemgroupId}`,
  discountValue,
  discountUnit,
  useWholesalePrice: false,
});
const charge = (amount: number | string, name = 'Freight'): OtherCharge => ({ name, amount });

interface Voucher {
  lines: VoucherLineItem[];
  additional?: DiscountSpec;
  party?: PartySalesDiscount[];
  coupon?: DiscountSpec;
  charges?: OtherCharge[];
  gst?: string;
  afterTax?: OtherCharge[];
  adjustments?: number;
  partyState?: string;
  branchState?: string;
}

const create = (voucher: Voucher, key = 'NEW') =>
  engine.initVoucherCalculation(
    key,
    voucher.lines,
    voucher.additional,
    !!voucher.party,
    voucher.party,
    voucher.coupon,
    voucher.charges,
    'party',
    voucher.gst ?? 'regular',
    voucher.afterTax,
    voucher.adjustments,
    voucher.partyState,
    voucher.branchState,
  );

describe('totals', () => {
  test.each<[string, Voucher, { bill: number; tax?: number; discount?: number }]>([
    ['no lines', { lines: [] }, { bill: 0, tax: 0, discount: 0 }],
    [
      'charges before tax, spread by line amount and taxed at the rate of the lines, within a state',
      { lines: [line(100), line(300, { taxPercentage: 5 })], charges: [charge(100)] },
      { bill: 541.26, tax: 41.26 },
    ],
    [
      'charges before tax, between states',
      {
        lines: [line(100), line(300, { taxPercentage: 5 })],
        charges: [charge(100)],
        partyState: 'Gujarat',
        branchState: 'Kerala',
      },
      { bill: 541.25, tax: 41.25 },
    ],
    [
      'a party discount on what the additional discount leaves',
      {
        lines: [line(200, { qty: 2 }), line(200, { itemGroupId: 'g2' })],
        additional: percent(10),
        party: [terms('g1', 5)],
      },
      { bill: 414.18, tax: 63.18, discount: 49 },
    ],
    [
      'a party discount per unit',
      { lines: [line(200, { qty: 4 })], party: [terms('g1', 3, 'Rs')], gst: 'composite' },
      { bill: 188, discount: 12 },
    ],
    [
      'a party discount per unit, which free pieces do not get',
      { lines: [line(200, { qty: 4 }), line(0, { qty: 2 })], party: [terms('g1', 3, 'Rs')], gst: 'composite' },
      { bill: 188, discount: 12 },
    ],
    [
      'all three discounts',
      {
        lines: [line(250), line(150, { itemGroupId: 'g2' })],
        additional: rupees(20),
        party: [terms('g2', 10)],
        coupon: percent(10),
      },
      { bill: 388.43, discount: 70.83 },
    ],
    [
      'Rs. 100 off, of which each of three groups bears a third',
      {
        lines: [line(100), line(100, { itemGroupId: 'g2' }), line(100, { itemGroupId: 'g3' })],
        additional: rupees(100),
        gst: 'composite',
      },
      { bill: 200, discount: 100 },
    ],
    [
      'charges after tax and a round-off',
      { lines: [line(99.99, { taxPercentage: 12 })], afterTax: [charge(20)], adjustments: -0.19 },
      { bill: 131.8, tax: 12 },
    ],
    [
      'lines added up in their order: the sum is a hair below 162.3',
      {
        lines: [line(31.9), line(16.3), line(114.1)],
        additional: percent(5),
        partyState: 'Gujarat',
        branchState: 'Kerala',
      },
      { bill: 181.93, tax: 27.75 },
    ],
    [
      'goods that cost nothing, whose freight is spread by quantity',
      { lines: [line(0, { qty: '2' }), line(0, { taxPercentage: 5 })], charges: [charge(30)] },
      { bill: 34.1, tax: 4.1 },
    ],
    ['a business that charges no GST', { lines: [line(100)], gst: 'composite' }, { bill: 100, tax: 0 }],
  ])('%s', (_, voucher, expected) => {
    create(voucher);
    expect(engine.getBillFinalAmount('NEW')).toBe(expected.bill);
    if (expected.tax !== undefined) expect(engine.getTaxSum('NEW')).toBe(expected.tax);
    if (expected.discount !== undefined) expect(engine.getLineDiscountSum('NEW')).toBe(expected.discount);
  });
});

test.each([
  ['Gujarat', 'Gujarat', { igst: 0, cgst: 5.01, sgst: 5.01, tax: 10.02 }],
  ['GUJARAT', 'Gujarat ', { igst: 0, cgst: 5.01, sgst: 5.01, tax: 10.02 }],
  ['Gujarat', undefined, { igst: 10.01, cgst: 0, sgst: 0, tax: 10.01 }],
  ['Gujarat', ' ', { igst: 10.01, cgst: 0, sgst: 0, tax: 10.01 }],
  [' ', 'Gujarat', { igst: 0, cgst: 5.01, sgst: 5.01, tax: 10.02 }],
  [undefined, 'Gujarat', { igst: 0, cgst: 5.01, sgst: 5.01, tax: 10.02 }],
])('party in %s, branch in %s', (partyState, branchState, split) => {
  create({ lines: [line(200.2, { taxPercentage: 5 })], partyState: 'Gujarat', branchState: 'Kerala' });
  expect(engine.getTaxBreakUpByHsn('NEW', partyState, branchState)).toEqual([
    { hsn: '6109', taxPercentage: 5, ...split },
  ]);
});

describe('tax rows', () => {
  it('lists codes without a leading zero first, in ascending order', () => {
    create({ lines: ['6109', '0401', '5208'].map((hsn) => line(100, { hsn })) });
    expect(engine.getTaxBreakUpByHsn('NEW')).toMatchObject([{ hsn: '5208' }, { hsn: '6109' }, { hsn: '0401' }]);
  });

  it('shows the tax rate of the remaining lines', () => {
    create({ lines: [line(100, { taxPercentage: 5 }), line(100)] });
    engine.deleteItem('NEW', line(100), undefined, false, [], undefined, [], 'party', 'regular');
    expect(engine.getTaxBreakUpByHsn('NEW')).toMatchObject([{ hsn: '6109', taxPercentage: 5, tax: 5 }]);
  });
});

describe('pricing a line', () => {
  test.each([
    [
      { qty: 3, unitPrice: 33.33, discountValue: 10 },
      { qtySellPrice: 99.99, discountAmount: 10, lineAmount: 89.99, lineTax: 16.2 },
    ],
    [
      { qty: '4', unitPrice: '10.50', discountValue: '1.25', discountUnit: 'Rs' },
      { qtySellPrice: 42, discountAmount: 5, lineAmount: 37, lineTax: 6.66 },
    ],
    [
      { qty: 1, unitPrice: 199.99 },
      { lineAmount: 199.99, lineTax: 36 },
    ],
    [{ qty: 1, unitPrice: 0, unitSellPrice: 50 }, { lineAmount: 50 }],
  ])('%o', (fields, expected) => {
    const item = { taxPercentage: 18, discountUnit: '%', ...fields };
    expect(engine.calculateLineItem(item, 'regular')).toMatchObject(expected);
    expect(engine.calculateLineItem(item, 'composite').lineTax).toBe(0);
  });

  test.each([
    [10.8333, 'pcs', 'doz', 129.9996],
    [125, 'doz', 'pcs', 10.4167],
    [7, 'box', 'box', 7],
  ])('a price of %s per %s, converted to %s, is %s', (unitPrice, from, to, expected) => {
    const item = Object.freeze({ qty: 1, unitPrice, unit: from });
    expect(engine.calculateLineItem(item, 'regular', from, to)).toMatchObject({ unitPrice: expected, unit: to });
  });

  test.each([
    ['pcs', 'box', 'box is available for conversion'],
    ['box', 'pcs', 'Can not convert pcs to box'],
  ])('refuses to convert %s into %s', (from, to, message) => {
    expect(() => engine.calculateLineItem({ qty: 1, unitPrice: 1 }, 'regular', from, to)).toThrow(message);
    expect(console.log).toHaveBeenCalledWith(expect.stringMatching(/^Error: calculateLineItem/));
  });

  it('refuses an empty line', () => {
    expect(() => engine.calculateLineItem(undefined, 'regular')).toThrow('line item required for calculation');
  });
});

describe('round-off', () => {
  test.each([
    [
      [131.99],
      [
        [0, 131.99],
        [-0.99, 131],
        [0.01, 132],
      ],
    ],
    [
      [131.5],
      [
        [0, 131.5],
        [-0.5, 131],
        [0.5, 132],
      ],
    ],
    [[132], []],
    [
      [0.1, 0.2],
      [
        [0, 0.1 + 0.2],
        [-0.3, 0],
        [0.7, 1],
      ],
    ],
    [
      [-10.3],
      [
        [0, -10.3],
        [-0.7, -11],
        [0.3, -10],
      ],
    ],
  ])('candidates for %s', (amounts, expected) => {
    create({ lines: amounts.map((amount) => line(amount)), gst: 'composite', adjustments: 0.4 });
    expect(engine.getRoundOffAddjustmentValues('NEW')).toEqual(
      expected.map(([offset, outputValue]) => ({ offset, outputValue })),
    );
  });

  test('brings a bill to whole rupees, even if the party discount leaves fractions of a paisa', () => {
    for (let rupee = 1; rupee <= 999; rupee += 1) {
      const voucher = { lines: [line(rupee)], party: [terms('g1', 2.5)] };
      create(voucher);
      for (const { offset, outputValue } of engine.getRoundOffAddjustmentValues('NEW').slice(1)) {
        create({ ...voucher, adjustments: offset });
        expect(engine.getBillFinalAmount('NEW')).toBe(outputValue);
      }
    }
  });
});

describe('editing', () => {
  const change = (newLine: VoucherLineItem, oldLine: VoucherLineItem, additional?: DiscountSpec) =>
    engine.updateLineAmountSum('NEW', newLine, oldLine, additional, false, null, undefined, [], 'party', 'regular');

  it('adds a new line whose quantity is text', () => {
    create({ lines: [line(100, { qty: '2' })], party: [terms('g1', 1, 'Rs')] });
    const added = line(30, { qty: '3' });
    engine.updateLineAmountSum('NEW', added, { ...added, itemId: '' }, undefined, true, [terms('g1', 1, 'Rs')]);
    expect(engine.getDiscountBreakUp('NEW').exclusiveDiscountSumAmount).toBe(5);
  });

  it('gives a total of 0 once all lines have been removed', () => {
    const lines = [line(0.1), line(0.2), line(0.3)];
    create({ lines, additional: rupees(50) });
    for (const each of lines) change({ ...each, itemId: '' }, each, rupees(50));
    expect(engine.getBillFinalAmount('NEW')).toBe(0);
    expect(engine.getLineDiscountSum('NEW')).toBe(0);
  });

  it('replaces a line even if the caller still has its former amounts', () => {
    create({ lines: [line(100, { serialNo: 1 }), line(40, { serialNo: 2 })] });
    change(line(200, { serialNo: 1 }), line(100, { serialNo: 1 }));
    expect(change(line(300, { serialNo: 1 }), line(100, { serialNo: 1 }))).toBe(340);
  });

  it('distinguishes equal lines by their serial numbers, even after an earlier line was deleted', () => {
    const equal = (serialNo: number, taxPercentage = 5) => line(100, { serialNo, taxPercentage });
    create({ lines: [equal(1), equal(2), equal(3)] });
    engine.deleteItem('NEW', equal(1));
    change(equal(1, 18), equal(1));
    // Lines of one HSN share a row, which shows the rate that comes last.
    expect(engine.getTaxBreakUpByHsn('NEW')).toMatchObject([{ taxPercentage: 5, tax: 23 }]);
  });

  it('recovers from a half-typed quantity', () => {
    const halfTyped = line(NaN, { qty: '.' });
    create({ lines: [line(40), halfTyped] });
    expect(engine.getBillFinalAmount('NEW')).toBe(0);
    expect(change(line(100), halfTyped)).toBe(140);
  });

  it('adds the difference between the new and the old amount of an unknown line', () => {
    create({ lines: [line(100)] });
    const unknown = { itemId: 'other', qty: 3 };
    expect(change(line(90, unknown), line(60, unknown))).toBe(130);
  });

  it('deletes a line that has an `id` but no `itemId`', () => {
    const { itemId, ...saved } = line(100, { id: 'item' });
    create({ lines: [saved, line(40)] });
    engine.deleteItem('NEW', saved);
    expect(engine.getLineAmountSum('NEW')).toBe(40);
  });

  it('charges GST again when the business type changes back to regular', () => {
    create({ lines: [line(100), line(100, { hsn: '5208' })] });
    engine.updateNPMWithOtherValueChange('NEW', line(100), { gstBusinessType: 'composite' });
    expect(engine.getTaxSum('NEW')).toBe(0);
    engine.updateNPMWithOtherValueChange('NEW', line(100), { gstBusinessType: 'regular' });
    expect(engine.getTaxSum('NEW')).toBe(36);
  });

  it('adds new charges before tax with the next change of a line', () => {
    create({ lines: [line(100)] });
    expect(engine.calculateOtherChargesSum('NEW', [charge(12.345), charge('7.5', 'Packing'), charge('')])).toBe(19.85);
    expect(engine.getBillFinalAmount('NEW')).toBe(118);
    change(line(100), line(100));
    expect(engine.getBillFinalAmount('NEW')).toBe(141.43);
  });
});

test('the tax analysis spreads each charge over the lines', () => {
  create({ lines: [line(100), line(300, { itemGroupId: 'g2' })], charges: [charge(50), charge(30, 'Packing')] });
  const analysis = engine.getTaxAnalysis('NEW', [line(100)], [charge(50), charge(30, 'Packing')], 'regular');
  expect(analysis).toMatchObject([
    {
      index: 0,
      itemPrice: 100,
      itemTaxAmount: 21.6,
      otherChargesTaxBreakup: [
        { accountName: 'Freight', formulaToDisplay: '(100/400*50)', priceWeightage: 12.5, taxWeightage: 2.25 },
        { accountName: 'Packing', priceWeightage: 7.5, taxWeightage: 1.35 },
      ],
      totalPriceWeightage: 20,
    },
  ]);
  expect(engine.getTaxAnalysis('NEW', [line(1, { hsn: 'never applied' })], [], 'regular')).toBe(0);
});

test('the tax analysis of a bill to another state adds up to the tax of the bill, even with a party discount', () => {
  const lines = [line(999.99, { taxPercentage: 5 }), line(474.9, { itemGroupId: 'g2' })];
  const charges = [charge(33.33)];
  create({ lines, charges, party: [terms('g1', 10)], partyState: 'Gujarat', branchState: 'Kerala' });
  const rows = engine.getTaxAnalysis('NEW', lines, charges, 'regular');
  expect(rows).toMatchObject([
    // This line bears 22.60 of the freight, and is taxed with 5 percent of 899.99 and 22.60.
    {
      itemTaxAmount: 46.13,
      otherChargesTaxBreakup: [{ formulaToDisplay: '(999.99/1474.89*33.33)', taxWeightage: 1.13 }],
    },
    { itemTaxAmount: 87.41, totalPriceWeightage: 10.73, totalTaxWeightage: 1.93 },
  ]);
  expect(engine.getTaxSum('NEW')).toBe(133.54);
});

test('the summary of party discounts lists the groups that the party has terms for', () => {
  const party = [terms('g1', 10)];
  create({ lines: [line(100), line(50, { itemGroupId: 'g2' })], party });
  expect(engine.getExclusiveDiscountSummary('NEW', party, true)).toEqual({
    summary: [
      {
        itemGroupId: 'g1',
        itemGroupName: 'Group g1',
        discountAppliedValue: 10,
        discountAppliedUnit: '%',
        actualAmount: 100,
        discountAmount: 10,
        amountAfterDiscount: 90,
      },
    ],
    totalDiscountAmount: 10,
  });
  expect(engine.getExclusiveDiscountSummary('NEW', null, true)).toEqual({ summary: [], totalDiscountAmount: 0 });
  expect(engine.getExclusiveDiscountSummary('NEW', party, false)).toEqual([
    {
      itemGroupName: '',
      discountAppliedValue: 0,
      discountAppliedUnit: 0,
      actualAmount: 0,
      discountAmount: 0,
      amountAfterDiscount: 0,
      totalDiscountAmount: 0,
    },
  ]);
});

test('a key without a calculation gives the amounts of an empty voucher', () => {
  create({ lines: [line(100)] }, '12');
  engine.resetVoucherCalculation('12');
  expect(engine.updateLineAmountSum('12', line(1))).toBe(0);
  expect(engine.getBillFinalAmount('12')).toBe(0);
  expect(engine.getTaxBreakUpByHsn('12')).toEqual([]);
  expect(engine.getDiscountBreakUp('12')).toMatchObject({ lineDiscountSumAmount: 0 });
  expect(engine.getExclusiveDiscountSummary('12', [], true)).toEqual({ summary: [], totalDiscountAmount: 0 });
});

describe('prices', () => {
  const nearest = { precisionMultiplier: 10, roundOffMethod: 'round-round' };
  const upTo999 = { ...nearest, endValue: 999 };
  const above = { endValue: '∞', precisionMultiplier: '100', roundOffMethod: 'round-ceil' };
  test.each([
    [994, [upTo999, above], 990],
    [1234, [above, upTo999], 1300],
    [1235, [nearest], 1240],
    [1239, [{ ...nearest, roundOffMethod: 'round-floor' }], 1230],
    [99.97, [{ precisionMultiplier: 0.05, roundOffMethod: 'round-round' }], 99.95],
    [1.15, [{ precisionMultiplier: 0.05, roundOffMethod: 'round-floor' }], 1.15],
    [12.5, [{ precisionMultiplier: '', endValue: null, roundOffMethod: 'round-round' }], 13],
    [12.5, [upTo999], 0],
    [12.5, [], 0],
  ])('%s is rounded by the ranges %o to %s', (price, ranges, expected) =>
    expect(engine.getRoundoffMultiplierValue(price, ranges)).toBe(expected),
  );

  const wholesale = { ...terms('g1', 0), useWholesalePrice: true };

  it('follow the first terms of the party for the item group, as the discounts do', () => {
    expect(engine.getLineItemUnitPrice('g1', 80, 100, [wholesale])).toBe(80);
    expect(engine.getLineItemUnitPrice('g1', 80, 100, [terms('g1', 0), wholesale])).toBe(100);
    expect(engine.getLineItemUnitPrice('g2', 80, 100, [wholesale])).toBe(100);
  });

  it.each([0, '0.00', '', undefined])('are never %j if the item has another price', (none) => {
    expect(engine.getLineItemUnitPrice('g1', none, 100, [wholesale])).toBe(100);
    expect(engine.getLineItemUnitPrice('g1', 80, none)).toBe(80);
  });
});

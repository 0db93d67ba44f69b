import * as fc from 'fast-check';
import { beforeAll, expect, test, vi } from 'vitest';
import { voucherCalculation } from './voucherCalculation';
import type { CalculationInputs, VoucherLineItem } from './types';

beforeAll(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

const start = {
  items: [] as VoucherLineItem[],
  additionalDiscount: { unit: '%', value: 0 },
  hasExclusiveDiscount: false,
  salesDiscounts: [] as NonNullable<CalculationInputs['salesDiscounts']>,
  couponDiscount: { unit: '%', value: 0 },
  otherCharges: [{ name: 'Freight', amount: 0 }],
  otherChargesAfterTax: [{ name: 'Tip', amount: 0 }],
  adjustments: 0,
  gstBusinessType: 'regular',
  partyState: 'Gujarat',
  branchState: 'Gujarat',
};
type Voucher = typeof start;

const create = (key: string, voucher: Voucher) =>
  voucherCalculation.initVoucherCalculation(
    key,
    voucher.items,
    voucher.additionalDiscount,
    voucher.hasExclusiveDiscount,
    voucher.salesDiscounts,
    voucher.couponDiscount,
    voucher.otherCharges,
    'party',
    voucher.gstBusinessType,
    voucher.otherChargesAfterTax,
    voucher.adjustments,
    voucher.partyState,
    voucher.branchState,
  );

const replaceLine = (voucher: Voucher, newLine: VoucherLineItem, oldLine: VoucherLineItem) =>
  voucherCalculation.updateLineAmountSum(
    'edited',
    newLine,
    oldLine,
    voucher.additionalDiscount,
    voucher.hasExclusiveDiscount,
    voucher.salesDiscounts,
    voucher.couponDiscount,
    voucher.otherCharges,
    'party',
    voucher.gstBusinessType,
    voucher.partyState,
    voucher.branchState,
  );

const paise = (max: number) => fc.integer({ min: 0, max: max * 100 }).map((amount) => amount / 100);
const unit = fc.constantFrom('%', 'Rs');

/**
 * Random lines of so few kinds that some are equal. In floating point, the sum of these prices often depends on the
 * order in which they are added.
 */
const line = fc
  .tuple(
    fc.constantFrom<Partial<VoucherLineItem>>(
      { itemGroupId: '7', hsn: '6109', taxPercentage: 18 },
      { itemGroupId: '7', hsn: '6109', taxPercentage: 5 },
      { itemGroupId: 'shirts', hsn: '0401', taxPercentage: '18' },
    ),
    fc.record({
      unitPrice: fc.constantFrom(16.3, 31.9, 114.1),
      // A half-typed quantity such as "." is not a number.
      qty: fc.constantFrom(1, 1, 1, '1', 2.5, '.'),
      discountValue: fc.constantFrom('0', '0', '0', '12.5'),
      discountUnit: unit,
    }),
  )
  .map(([kind, price]): VoucherLineItem => {
    const item = { ...kind, ...price, itemId: 'item', serialNo: 1 };
    return { ...item, ...voucherCalculation.calculateLineItem(item, 'regular') };
  });

const voucherValues = fc.record(
  {
    additionalDiscount: fc.record({ unit, value: paise(30) }),
    hasExclusiveDiscount: fc.boolean(),
    salesDiscounts: fc.array(
      fc.record({
        itemgroupId: fc.constantFrom('7', 'shirts'),
        discountValue: paise(10),
        discountUnit: unit,
        useWholesalePrice: fc.constant(false),
      }),
      { maxLength: 2 },
    ),
    couponDiscount: fc.record({ unit, value: paise(30) }),
    otherCharges: paise(200).map((amount) => [{ name: 'Freight', amount }]),
    otherChargesAfterTax: paise(200).map((amount) => [{ name: 'Packing', amount }]),
    adjustments: paise(1),
    gstBusinessType: fc.constantFrom('regular', 'composite'),
    partyState: fc.constantFrom('', 'Gujarat', 'Kerala'),
    branchState: fc.constantFrom('', 'Gujarat'),
  },
  { requiredKeys: [] },
);

const edit = fc.oneof(
  fc.record({ add: line, to: line, isGivenUp: fc.boolean() }),
  fc.record({ change: fc.nat(20), to: line }),
  fc.record({ remove: fc.nat(20) }),
  fc.record({ set: voucherValues }),
);
type Edit = typeof edit extends fc.Arbitrary<infer Value> ? Value : never;

const numbered = (items: VoucherLineItem[]) => items.map((item, index) => ({ ...item, serialNo: index + 1 }));

/** Makes the edit as a screen does: reports it to `voucherCalculation` and returns the changed voucher. */
const make = (voucher: Voucher, change: Edit): Voucher => {
  const { items } = voucher;
  if ('add' in change) {
    // A line that is being returned still has its serial number from the bill.
    replaceLine(voucher, change.add, { ...change.add, itemId: '' });
    replaceLine(voucher, change.to, change.add);
    if (change.isGivenUp) replaceLine(voucher, { ...change.to, itemId: '' }, change.to);
    return change.isGivenUp ? voucher : accept({ ...voucher, items: numbered([...items, change.to]) });
  }
  if ('set' in change) return accept({ ...voucher, ...change.set });
  if (items.length === 0) return voucher;
  if ('remove' in change) {
    const index = change.remove % items.length;
    replaceLine(voucher, { ...items[index], itemId: '' }, items[index]);
    return { ...voucher, items: numbered(items.toSpliced(index, 1)) };
  }
  const index = change.change % items.length;
  const changed = { ...change.to, serialNo: index + 1 };
  replaceLine(voucher, changed, items[index]);
  return { ...voucher, items: items.with(index, changed) };
};

/**
 * Reports the discounts, charges and other values of the voucher to `voucherCalculation`, as a store does after an
 * edit.
 */
const accept = (voucher: Voucher): Voucher => {
  voucherCalculation.calculateOtherChargesSum('edited', voucher.otherCharges);
  voucherCalculation.calculateOtherChargesAfterTaxSum('edited', voucher.otherChargesAfterTax);
  voucherCalculation.updateAdjustments('edited', voucher.adjustments);
  voucherCalculation.updateNPMWithOtherValueChange('edited', voucher.items.at(-1), voucher);
  return voucher;
};

const figures = (key: string, voucher: Voucher) => ({
  bill: voucherCalculation.getBillFinalAmount(key),
  lines: voucherCalculation.getLineAmountSum(key),
  gross: voucherCalculation.getQtySellPriceSum(key),
  tax: voucherCalculation.getTaxSum(key),
  discount: voucherCalculation.getLineDiscountSum(key),
  discounts: voucherCalculation.getDiscountBreakUp(key),
  roundOff: voucherCalculation.getRoundOffAddjustmentValues(key),
  analysis: voucherCalculation.getTaxAnalysis(key, voucher.items, voucher.otherCharges, voucher.gstBusinessType),
  groups: voucherCalculation.getExclusiveDiscountSummary(key, voucher.salesDiscounts, voucher.hasExclusiveDiscount),
  taxRows: voucherCalculation.getTaxBreakUpByHsn(key, voucher.partyState, voucher.branchState),
});

test('after any edits a voucher has the same amounts as one that was entered like this from the start', () => {
  fc.assert(
    fc.property(fc.array(edit, { maxLength: 25, size: 'max' }), (edits) => {
      create('edited', start);
      let voucher = start;
      for (const each of edits) {
        voucher = make(voucher, each);
        create('anew', voucher);
        expect(figures('edited', voucher)).toEqual(figures('anew', voucher));
      }
    }),
    { numRuns: 300 },
  );
});

import { round } from '../../../utils/roundOff';
import { type Bucket, bucketFinder, toBuckets, toLineSteps } from './buckets';
import { priceLine } from './calculateLineItem';
import { percentOf } from './discounts';
import { roundingParts } from './sumOf';
import { calculateVoucher } from './totals';
import type { CalculationInputs, VoucherLineItem } from './types';

/**
 * The lines of a bill with its discounts as part of each line's own one, so that a line says by itself what was billed for
 * it: to give it back, or to bill it beside lines under other terms.
 */
export const withOwnDiscounts = (lines: VoucherLineItem[], inputs: CalculationInputs): VoucherLineItem[] => {
  const { items, buckets } = calculateVoucher({ ...inputs, items: lines });
  if (buckets.every(({ totalDiscount, lineDiscount }) => totalDiscount === lineDiscount)) return items;

  const bucketOf = bucketFinder(buckets);
  // The sum of a bucket is rounded, not each line.
  const toAmountOf = roundingParts<Bucket>();
  return items.map((line) => {
    const { qtySellPrice: gross } = line;
    if (!gross) return line;
    const bucket = bucketOf(line);
    const share = toLineSteps(line, bucket).afterDiscounts;
    const amount = toAmountOf(bucket, share);
    const lessBy = (discount: number) =>
      priceLine({ ...line, discountValue: inPercent(discount, gross), discountUnit: '%' }, inputs);
    // Not rounded, it holds for a part of the line too.
    const exact = lessBy(gross - share);
    return exact.lineAmount === amount ? exact : lessBy(gross - amount);
  });
};

/** What the goods of each line were billed for, without charges and tax: also the discounts on the whole bill are off. */
export const amountsBilled = (lines: VoucherLineItem[], inputs: CalculationInputs): number[] => {
  const bucketOf = bucketFinder(toBuckets({ ...inputs, items: lines }));
  const toAmountOf = roundingParts<Bucket>();
  return lines.map((line) => {
    const bucket = bucketOf(line);
    return toAmountOf(bucket, toLineSteps(line, bucket).afterDiscounts);
  });
};

/** The discount in percent. It is shown, so it is as short as it can be. */
const inPercent = (discount: number, gross: number): number => {
  const value = (discount / gross) * 100;
  const lengths = Array.from({ length: 12 }, (_, places) => round(value, places));
  return lengths.find((short) => Math.abs(percentOf(gross, short) - discount) < 1e-5) ?? value;
};

import { round } from '../../../utils/roundOff';
import { type Bucket, bucketFinder, calculateLineDiscounts, toBuckets } from './buckets';
import { priceLine } from './calculateLineItem';
import { percentOf } from './discounts';
import { createPartRounder } from './sumOf';
import { calculateVoucher } from './totals';
import type { CalculationInputs, VoucherLineItem } from './types';

/**
 * Moves the discounts on the whole bill into the discounts of its lines, so that each line shows what was billed for
 * it. Needed to return single lines, or to combine them with lines of a voucher that has other discounts.
 */
export const moveDiscountsToLines = (lines: VoucherLineItem[], inputs: CalculationInputs): VoucherLineItem[] => {
  const { items, buckets } = calculateVoucher({ ...inputs, items: lines });
  if (buckets.every(({ totalDiscount, lineDiscount }) => totalDiscount === lineDiscount)) return items;

  const bucketOf = bucketFinder(buckets);
  // Rounds the lines so that they add up to the rounded sum of their bucket.
  const toAmountOf = createPartRounder<Bucket>();
  return items.map((line) => {
    const { qtySellPrice: gross } = line;
    if (!gross) return line;
    const bucket = bucketOf(line);
    const share = calculateLineDiscounts(line, bucket).afterDiscounts;
    const amount = toAmountOf(bucket, share);
    const lessBy = (discount: number) =>
      priceLine({ ...line, discountValue: inPercent(discount, gross), discountUnit: '%' }, inputs);
    // Prefer the exact discount if it gives the same amount: it is also right when only a part of the quantity is
    // returned.
    const exact = lessBy(gross - share);
    return exact.lineAmount === amount ? exact : lessBy(gross - amount);
  });
};

/** What was billed for the goods of each line: the amount after all discounts, before charges and tax. */
export const amountsBilled = (lines: VoucherLineItem[], inputs: CalculationInputs): number[] => {
  const bucketOf = bucketFinder(toBuckets({ ...inputs, items: lines }));
  const toAmountOf = createPartRounder<Bucket>();
  return lines.map((line) => {
    const bucket = bucketOf(line);
    return toAmountOf(bucket, calculateLineDiscounts(line, bucket).afterDiscounts);
  });
};

/** The discount in percent. Users see it, so it has as few decimals as possible. */
const inPercent = (discount: number, gross: number): number => {
  const value = (discount / gross) * 100;
  const lengths = Array.from({ length: 12 }, (_, places) => round(value, places));
  return lengths.find((short) => Math.abs(percentOf(gross, short) - discount) < 1e-5) ?? value;
};

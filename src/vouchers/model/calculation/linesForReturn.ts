import { round, roundOff } from '../../../utils/roundOff';
import { type Bucket, bucketKey, toLineSteps } from './buckets';
import { priceLine } from './calculateLineItem';
import { percentOf } from './discounts';
import { roundingParts } from './sumOf';
import { calculateVoucher } from './totals';
import type { CalculationInputs, VoucherLineItem } from './types';

interface ForReturn {
  lines: VoucherLineItem[];
  /** What is missing from the bill when all lines are returned: a paisa or two, as a bill rounds fewer of its steps. */
  missing: number;
}

/**
 * The lines of a bill as they are offered for return. The discounts on the whole bill have become part of each line's own
 * one, so that a line gives back what was billed for it.
 */
export const linesForReturn = (lines: VoucherLineItem[], inputs: CalculationInputs): ForReturn => {
  const bill = calculateVoucher({ ...inputs, items: lines });
  if (bill.buckets.every(({ totalDiscount, lineDiscount }) => totalDiscount === lineDiscount)) {
    return { lines, missing: 0 };
  }

  const bucketOf = new Map(bill.buckets.map((bucket) => [bucket.key, bucket]));
  // The sum of a bucket is rounded, not each line.
  const toAmountOf = roundingParts<Bucket>();
  const returned = bill.items.map((line) => {
    const { qtySellPrice: gross } = line;
    if (!gross) return line;
    const bucket = bucketOf.get(bucketKey(line))!;
    const share = toLineSteps(line, bucket).afterDiscounts;
    const discountValue = discountOf(gross, share, toAmountOf(bucket, share));
    return priceLine({ ...line, discountValue, discountUnit: '%' }, inputs);
  });

  const { gstBusinessType, partyState, branchState } = inputs;
  const note = calculateVoucher({ items: returned, gstBusinessType, partyState, branchState });
  return { lines: returned, missing: roundOff(bill.billFinalAmount - note.billFinalAmount) };
};

/** The line's discount in percent. It is shown, so it is as short as it can be, and it holds for a part of the line too. */
const discountOf = (gross: number, share: number, amount: number): number => {
  const inPercent = (discount: number): number => {
    const value = (discount / gross) * 100;
    const lengths = Array.from({ length: 12 }, (_, places) => round(value, places));
    return lengths.find((short) => Math.abs(percentOf(gross, short) - discount) < 1e-5) ?? value;
  };
  const value = inPercent(gross - share);
  return roundOff(gross - roundOff(percentOf(gross, value))) === amount ? value : inPercent(gross - amount);
};

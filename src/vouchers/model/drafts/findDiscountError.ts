import { AppStrings } from '@/resources/AppStrings';
import { bucketFinder, calculateLineDiscounts } from '../calculation/buckets';
import { isPercent } from '../calculation/discounts';
import { calculateVoucher } from '../calculation/totals';
import type { DiscountSpec } from '../calculation/types';
import type { CalculatedDraft } from '../types';
import { valuesOf } from '../deriveTotals';

/** Whether a discount on the whole bill exceeds the sum of its lines. */
export const exceedsBill = ({ unit, value }: DiscountSpec, lineAmountSum: number): boolean =>
  isPercent(unit) ? Number(value) > 100 : lineAmountSum > 0 && Number(value) > lineAmountSum;

/**
 * The error text if a discount exceeds the price. It names the discount on the whole bill, or else the first line whose
 * discounts are too high.
 */
export const findDiscountError = (draft: CalculatedDraft): string | undefined => {
  const { items, buckets, lineAmountSum } = calculateVoucher(valuesOf(draft));
  const complain = (name = '') => `${name}: ${AppStrings.errDiscountExceedsPrice}`;
  if (exceedsBill(draft.additionalDiscount, lineAmountSum)) return complain(AppStrings.additionalDiscount);
  const bucketOf = bucketFinder(buckets);
  const excessive = items.find((line) => {
    const left = calculateLineDiscounts(line, bucketOf(line)).afterDiscounts;
    // If the discount equals the whole price, rounding may leave a paisa more or less than 0.
    return Number(line.qtySellPrice) >= 0 && left < -0.01;
  });
  return excessive && complain(excessive.itemName || excessive.name);
};

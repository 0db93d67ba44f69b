import { AppStrings } from '@/resources/AppStrings';
import { bucketFinder, toLineSteps } from '../calculation/buckets';
import { isPercent } from '../calculation/discounts';
import { calculateVoucher } from '../calculation/totals';
import type { DiscountSpec } from '../calculation/types';
import type { CalculatedDraft } from '../types';
import { valuesOf } from '../deriveTotals';

/** Whether a discount on the whole bill leaves less than nothing of its lines. */
export const exceedsBill = ({ unit, value }: DiscountSpec, lineAmountSum: number): boolean =>
  isPercent(unit) ? Number(value) > 100 : lineAmountSum > 0 && Number(value) > lineAmountSum;

/** Names what must not be billed: the discount on the whole bill, or the first line that discounts leave less than nothing of. */
export const complaintAboutDiscounts = (draft: CalculatedDraft): string | undefined => {
  const { items, buckets, lineAmountSum } = calculateVoucher(valuesOf(draft));
  const complain = (name = '') => `${name}: ${AppStrings.errDiscountExceedsPrice}`;
  if (exceedsBill(draft.additionalDiscount, lineAmountSum)) return complain(AppStrings.additionalDiscount);
  const bucketOf = bucketFinder(buckets);
  const excessive = items.find((line) => {
    const left = toLineSteps(line, bucketOf(line)).afterDiscounts;
    // Of a whole price that is taken off, rounding may leave a paisa on either side.
    return Number(line.qtySellPrice) >= 0 && left < -0.01;
  });
  return excessive && complain(excessive.itemName || excessive.name);
};

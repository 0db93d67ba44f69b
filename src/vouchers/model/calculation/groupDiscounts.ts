import type { CalculationRef } from './CalculationRef';
import { termsByGroup } from './discounts';
import { sumOf } from './ExactSum';
import type { ExclusiveDiscountSummary, PartySalesDiscount } from './types';

/** What the party's terms take off each item group of the voucher. */
export const getExclusiveDiscountSummary = (
  calculation: CalculationRef,
  salesDiscounts: PartySalesDiscount[] | null | undefined,
  hasExclusiveDiscount: boolean,
): ExclusiveDiscountSummary => {
  const partyTerms = termsByGroup(hasExclusiveDiscount ? salesDiscounts : []);
  const summary = Object.entries(calculation.bucketsBy('itemGroupId')).flatMap(([itemGroupId, buckets]) => {
    const terms = partyTerms.get(itemGroupId);
    if (!terms) return [];
    const actualAmount = sumOf(buckets, ({ lineAmount }) => lineAmount);
    const discountAmount = sumOf(buckets, ({ exclusiveDiscountAmount }) => exclusiveDiscountAmount);
    return {
      itemGroupId,
      itemGroupName: terms.itemGroupName ?? '',
      discountAppliedValue: terms.discountValue,
      discountAppliedUnit: terms.discountUnit,
      actualAmount,
      discountAmount,
      amountAfterDiscount: actualAmount - discountAmount,
    };
  });
  return { summary, totalDiscountAmount: sumOf(summary, ({ discountAmount }) => discountAmount) };
};

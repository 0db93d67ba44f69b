import type { CalculationRef } from './CalculationRef';
import { termsByGroup } from './discounts';
import { sumOf } from './sumOf';
import type { ExclusiveDiscountSummary, NoGroupDiscount, PartySalesDiscount } from './types';

/** Stands for the summary while the party's terms do not apply. */
const noGroupDiscount: NoGroupDiscount = {
  itemGroupName: '',
  discountAppliedValue: 0,
  discountAppliedUnit: 0,
  actualAmount: 0,
  discountAmount: 0,
  amountAfterDiscount: 0,
  totalDiscountAmount: 0,
};

/** What the party's terms take off each item group of the voucher. */
export const getExclusiveDiscountSummary = (
  calculation: CalculationRef,
  salesDiscounts: PartySalesDiscount[] | null | undefined,
  hasExclusiveDiscount: boolean,
): ExclusiveDiscountSummary | NoGroupDiscount[] => {
  if (hasExclusiveDiscount !== true) return [noGroupDiscount];

  const partyTerms = termsByGroup(salesDiscounts);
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

import { groupBy } from 'es-toolkit';
import type { Bucket } from './buckets';
import { sumOf } from './sumOf';
import type { ExclusiveDiscountSummary } from './types';

/**
 * The party discount on each item group of the voucher. Groups with numeric ids come first, because JavaScript objects
 * list integer keys first.
 */
export const getExclusiveDiscountSummary = (buckets: Bucket[]): ExclusiveDiscountSummary => {
  const summary = Object.entries(groupBy(buckets, (bucket) => bucket.itemGroupId)).flatMap(([itemGroupId, ofGroup]) => {
    const [{ partyTerms }] = ofGroup;
    if (!partyTerms) return [];
    const actualAmount = sumOf(ofGroup, ({ lineAmount }) => lineAmount);
    const discountAmount = sumOf(ofGroup, ({ exclusiveDiscountAmount }) => exclusiveDiscountAmount);
    return {
      itemGroupId,
      itemGroupName: partyTerms.itemGroupName ?? '',
      discountAppliedValue: partyTerms.discountValue,
      discountAppliedUnit: partyTerms.discountUnit,
      actualAmount,
      discountAmount,
      amountAfterDiscount: actualAmount - discountAmount,
    };
  });
  return { summary, totalDiscountAmount: sumOf(summary, ({ discountAmount }) => discountAmount) };
};

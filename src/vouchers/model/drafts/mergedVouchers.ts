import { isEqual, pick } from 'es-toolkit';
import { withOwnDiscounts } from '../calculation/ownDiscounts';
import type { OtherCharge } from '../calculation/types';
import type { MergedTerms, PurchaseSalesVoucherDraft } from '../types';
import { fillStateWithVoucherResponse } from './fillStateWithVoucherResponse';
import { getVoucherIdsFromVouchers } from './voucherHelpers';

type Draft = PurchaseSalesVoucherDraft;

const discounts = ['additionalDiscount', 'couponDiscount', 'hasExclusiveDiscount', 'salesDiscounts'] as const;

const termsOf = (merged: Partial<Draft>): MergedTerms =>
  pick(merged, [...discounts, 'otherCharges', 'otherChargesAfterTax']);

/** Charges that the user has added, changed or taken off since the last merge stay so; the others are those merged now. */
const mergeCharges = (charges: OtherCharge[], mergedBefore: OtherCharge[] = [], merged: OtherCharge[] = []) => {
  const own = charges.filter((charge) => !mergedBefore.some((before) => isEqual(before, charge)));
  const isNamed = (list: OtherCharge[], name: string) => list.some((charge) => charge.name === name);
  const isTakenOff = (name: string) => isNamed(mergedBefore, name) && !isNamed(charges, name);
  return [...merged.filter(({ name }) => !isNamed(own, name) && !isTakenOff(name)), ...own];
};

/**
 * Takes over merged estimations or challans. Where the draft combines these vouchers already, because one of them was taken
 * off or put back, only lines, charges and discounts follow; what the user has entered since stays.
 */
export const fillWithMergedVouchers = (draft: Draft, merged: Partial<Draft> = {}): Draft => {
  const mergedTerms = termsOf(merged);
  const ids = getVoucherIdsFromVouchers(draft.vouchersToCombine);
  if (!ids.length || !isEqual(ids, getVoucherIdsFromVouchers(merged.vouchersToCombine))) {
    return { ...fillStateWithVoucherResponse(draft, merged), mergedTerms };
  }
  const before = draft.mergedTerms ?? {};
  const { items = [], additionalDiscount } = merged;
  const unchanged = discounts.filter((field) => isEqual(draft[field], before[field]));
  // A bill has one additional discount. Where the user has given it and the merged vouchers had none before, theirs now
  // goes into their lines. One of theirs that the user has changed stays as changed.
  const isOnTop = !unchanged.includes('additionalDiscount') && !Number(before.additionalDiscount?.value ?? 0);
  const filled = {
    ...draft,
    ...pick(merged, unchanged),
    items: isOnTop ? withOwnDiscounts(items, { additionalDiscount }).lines : items,
    otherCharges: mergeCharges(draft.otherCharges, before.otherCharges, merged.otherCharges),
    otherChargesAfterTax: mergeCharges(
      draft.otherChargesAfterTax,
      before.otherChargesAfterTax,
      merged.otherChargesAfterTax,
    ),
    mergedTerms,
  };
  // A round-off holds for one total.
  return { ...filled, adjustments: (isEqual(termsOf(filled), mergedTerms) && merged.adjustments) || 0 };
};

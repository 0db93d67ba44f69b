import { isEqual, pick } from 'es-toolkit';
import { isSameAddress } from '@/parties/party';
import { changedFields } from '@/utils/changedFields';
import { moveDiscountsToLines } from '../calculation/discountsInLines';
import type { PartySalesDiscount } from '../calculation/types';
import type { PurchaseSalesVoucherDraft } from '../types';
import { deriveTotals } from '../deriveTotals';
import { combineTerms, defaultDiscount, updateSalesDiscounts } from './purchaseSalesDraftState';

type Draft = PurchaseSalesVoucherDraft;

/**
 * If the user has changed one of these fields, the next merge does not overwrite it. Lines and party always come from
 * the latest merge.
 */
const fields = [
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'additionalDiscount',
  'hasExclusiveDiscount',
  'internalNotes',
  'sendReceipt',
  'narration',
] as const;

/** Applies what the user has added, changed or removed since the last merge to the newly merged list. */
const mergeLists = <Entry extends object>(
  key: keyof Entry,
  list: Entry[],
  mergedBefore: Entry[] = [],
  merged: Entry[] = [],
): Entry[] => {
  const isIn = (entries: Entry[], { [key]: name }: Entry) => entries.some((entry) => entry[key] === name);
  const own = list.filter((entry) => !mergedBefore.some((before) => isEqual(before, entry)));
  const isTakenOff = (entry: Entry) => isIn(mergedBefore, entry) && !isIn(list, entry);
  return [...merged.filter((entry) => !isIn(own, entry) && !isTakenOff(entry)), ...own];
};

/**
 * Moves the discounts of the merged vouchers into their lines. Needed if the user has added a discount on top of them,
 * because a bill can have only one of each kind.
 */
const withDiscountsInLines = (merged: Partial<Draft>): Partial<Draft> => ({
  ...merged,
  items: moveDiscountsToLines(merged.items ?? [], merged),
  additionalDiscount: defaultDiscount,
  couponDiscount: defaultDiscount,
  hasExclusiveDiscount: false,
});

/**
 * Keeps the discounts that the party's terms grant in the draft. The choice between wholesale and retail prices comes
 * from the new merge, unless the user has changed it.
 */
const withTermsOf = ({ salesDiscounts }: Draft, mergedBefore: PartySalesDiscount[], filled: Draft): Draft => {
  const hasOldPrices = isEqual(combineTerms(mergedBefore, salesDiscounts), salesDiscounts);
  return updateSalesDiscounts(
    filled,
    hasOldPrices ? combineTerms(filled.salesDiscounts, salesDiscounts) : salesDiscounts,
  );
};

const totalBeforeRoundOff = (draft: Draft): number => deriveTotals({ ...draft, adjustments: 0 }).billFinalAmount;

/**
 * Fills the draft with merged estimations or challans. When they are merged again because one was removed or put back,
 * the user's changes stay and everything else comes from the new merge.
 */
export const fillWithMergedVouchers = (draft: Draft, merged: Partial<Draft> = {}): Draft => {
  const before = draft.merged;
  if (!before) return { ...draft, ...merged, merged };

  const changed = changedFields<Partial<Draft>>(pick(draft, fields), before);
  const details = changedFields({ ...draft.voucherDetails }, before.voucherDetails ?? {});
  const mergedList = <Name extends 'otherCharges' | 'otherChargesAfterTax' | 'documents' | 'verifiedBy'>(
    name: Name,
    key: keyof Draft[Name][number],
  ) => ({ [name]: mergeLists<Draft[Name][number]>(key, draft[name], before[name], merged[name]) });
  const hadDiscount = Number(before.additionalDiscount?.value) > 0 || before.hasExclusiveDiscount;
  const isOnTop = !hadDiscount && (changed.additionalDiscount || changed.hasExclusiveDiscount);
  const theirs = isOnTop ? withDiscountsInLines(merged) : merged;
  const asMerged: Draft = { ...draft, ...theirs, merged: theirs };
  const filled: Draft = {
    ...asMerged,
    ...changed,
    ...mergedList('otherCharges', 'name'),
    ...mergedList('otherChargesAfterTax', 'name'),
    ...mergedList('documents', 'url'),
    ...mergedList('verifiedBy', 'refId'),
    voucherDetails: { ...asMerged.voucherDetails, ...details },
    ...(details.branch && { gstBusinessType: draft.gstBusinessType }),
    ...(!isSameAddress(draft.shippingAddress ?? {}, before.shippingAddress ?? {}) && {
      shippingAddress: draft.shippingAddress,
    }),
  };
  const priced = draft.hasExclusiveDiscount ? withTermsOf(draft, before.salesDiscounts ?? [], filled) : filled;
  // The round-off of the merge fits the total without the user's changes. It is removed if they change the total.
  return totalBeforeRoundOff(priced) === totalBeforeRoundOff(asMerged) ? priced : { ...priced, adjustments: 0 };
};

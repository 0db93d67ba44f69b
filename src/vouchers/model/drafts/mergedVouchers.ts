import { isEqual, pick } from 'es-toolkit';
import { isSameAddress } from '@/parties/party';
import { changedFields } from '@/utils/changedFields';
import { withOwnDiscounts } from '../calculation/ownDiscounts';
import type { PartySalesDiscount } from '../calculation/types';
import type { PurchaseSalesVoucherDraft } from '../types';
import { deriveTotals } from '../deriveTotals';
import { defaultDiscount, discountsAt, updateSalesDiscounts } from './purchaseSalesDraftState';

type Draft = PurchaseSalesVoucherDraft;

/** What is entered in one piece. Lines and party are always those of the merged vouchers. */
const fields = [
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'additionalDiscount',
  'hasExclusiveDiscount',
  'internalNotes',
  'sendReceipt',
  'narration',
] as const;

/** Entries that the user has added, changed or taken off since the last merge stay so; the others are those merged now. */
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
 * A bill has one discount of each kind. Where the vouchers had none in common and the user has given one on top of theirs,
 * theirs stay in their lines, also when those that are left have one in common.
 */
const withDiscountsInLines = (merged: Partial<Draft>): Partial<Draft> => ({
  ...merged,
  items: withOwnDiscounts(merged.items ?? [], merged),
  additionalDiscount: defaultDiscount,
  couponDiscount: defaultDiscount,
  hasExclusiveDiscount: false,
});

/** The terms are those of the draft. Prices change only where the user has changed those of the terms, too. */
const grantedBy = ({ salesDiscounts }: Draft, mergedBefore: PartySalesDiscount[], filled: Draft): Draft => {
  const hasOldPrices = isEqual(discountsAt(mergedBefore, salesDiscounts), salesDiscounts);
  return updateSalesDiscounts(
    filled,
    hasOldPrices ? discountsAt(filled.salesDiscounts, salesDiscounts) : salesDiscounts,
  );
};

const totalBeforeRoundOff = (draft: Draft): number => deriveTotals({ ...draft, adjustments: 0 }).billFinalAmount;

/**
 * Takes over merged estimations or challans. Where the draft combines them already, because one of them was taken off or put
 * back, what the user has changed since stays; everything else follows the vouchers that are still in it.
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
  const priced = draft.hasExclusiveDiscount ? grantedBy(draft, before.salesDiscounts ?? [], filled) : filled;
  // A round-off holds for one total.
  return totalBeforeRoundOff(priced) === totalBeforeRoundOff(asMerged) ? priced : { ...priced, adjustments: 0 };
};

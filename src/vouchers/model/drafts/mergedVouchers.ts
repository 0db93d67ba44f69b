import { isEqual, pick } from 'es-toolkit';
import { isSameAddress } from '@/parties/party';
import { changedFields } from '@/utils/changedFields';
import { withOwnDiscounts } from '../calculation/ownDiscounts';
import type { PurchaseSalesVoucherDraft } from '../types';
import { deriveTotals } from './deriveTotals';
import { underTerms } from './purchaseSalesDraftState';
import { getVoucherIdsFromVouchers } from './voucherHelpers';

type Draft = PurchaseSalesVoucherDraft;

/** What is entered in one piece. Lines and party are always those of the merged vouchers. */
const fields = [
  'supplierInvoiceDate',
  'supplierInvoiceNo',
  'additionalDiscount',
  'couponDiscount',
  'hasExclusiveDiscount',
  'salesDiscounts',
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

const totalBeforeRoundOff = (draft: Draft): number => deriveTotals({ ...draft, adjustments: 0 }).billFinalAmount;

/**
 * Takes over merged estimations or challans. Where the draft combines these vouchers already, because one of them was taken
 * off or put back, what the user has changed since stays; everything else follows the vouchers that are still in it.
 */
export const fillWithMergedVouchers = (draft: Draft, merged: Partial<Draft> = {}): Draft => {
  const asMerged = { ...draft, ...merged, merged };
  const before = draft.merged;
  const ids = getVoucherIdsFromVouchers(draft.vouchersToCombine);
  if (!before || !isEqual(ids, getVoucherIdsFromVouchers(merged.vouchersToCombine))) return asMerged;

  const changed = changedFields<Partial<Draft>>(pick(draft, fields), before);
  const details = changedFields({ ...draft.voucherDetails }, before.voucherDetails ?? {});
  const mergedList = <Name extends 'otherCharges' | 'otherChargesAfterTax' | 'documents' | 'verifiedBy'>(
    name: Name,
    key: keyof Draft[Name][number],
  ) => ({ [name]: mergeLists<Draft[Name][number]>(key, draft[name], before[name], merged[name]) });
  const filled: Draft = {
    ...asMerged,
    ...changed,
    ...mergedList('otherCharges', 'name'),
    ...mergedList('otherChargesAfterTax', 'name'),
    ...mergedList('documents', 'url'),
    ...mergedList('verifiedBy', 'refId'),
    voucherDetails: { ...asMerged.voucherDetails, issueDate: draft.voucherDetails.issueDate, ...details },
    ...(details.branch && { gstBusinessType: draft.gstBusinessType }),
    ...(!isSameAddress(draft.shippingAddress ?? {}, before.shippingAddress ?? {}) && {
      shippingAddress: draft.shippingAddress,
    }),
  };
  // A bill has one additional discount. Where the user has given it and the merged vouchers had none before, theirs now
  // goes into their lines. One of theirs that the user has changed stays as changed.
  const isOnTop = changed.additionalDiscount && !Number(before.additionalDiscount?.value ?? 0);
  if (isOnTop) filled.items = withOwnDiscounts(filled.items, pick(asMerged, ['additionalDiscount'])).lines;
  // Those merged come back when the discount is switched over.
  const { salesDiscounts } = asMerged;
  const priced = changed.salesDiscounts
    ? underTerms({ ...filled, salesDiscounts, party: { ...filled.party, salesDiscounts } }, changed.salesDiscounts)
    : filled;
  // A round-off holds for one total.
  return totalBeforeRoundOff(priced) === totalBeforeRoundOff(asMerged) ? priced : { ...priced, adjustments: 0 };
};

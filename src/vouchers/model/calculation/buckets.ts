import { roundOff } from '../../../utils/roundOff';
import { chargesTotal } from './chargesTotal';
import { isPercent, partyDiscount, percentOf, termsByGroup } from './discounts';
import { getLineTaxPercentage, getTaxBreakOnTaxAmount } from './gst';
import { createPartRounder, sumOf } from './sumOf';
import type { Amount, PartySalesDiscount, VoucherLineItem, VoucherValues } from './types';

/** The sum of one or more lines, after their own discounts. */
interface LineTotals {
  lineAmount: number;
  totalQty: number;
}

interface LinesOfBucket extends LineTotals {
  key: string;
  itemGroupId: string;
  hsn: string;
  lineDiscount: number;
  /** The quantity without free pieces. A party discount in rupees is granted for each paid piece only. */
  paidQty: number;
  /** The tax rate of the items, even if the seller charges no GST. */
  rate: Amount;
}

/**
 * The amounts of all lines with the same item group, tax rate and HSN. The discounts on the whole voucher, its charges
 * and its tax are calculated for each bucket, not for each line.
 */
export interface Bucket extends Omit<LinesOfBucket, 'rate' | 'paidQty'> {
  /** The tax rate that is charged: 0 if the seller charges no GST. */
  taxPercentage: number;
  additionalDiscount: number;
  /** The party's terms for the item group. Absent if the voucher has no party discount. */
  partyTerms?: PartySalesDiscount;
  /** The party discount. Unlike the other discounts, it is not rounded. */
  exclusiveDiscountAmount: number;
  couponDiscountAmount: number;
  totalDiscount: number;
  /** The bucket's share of the charges before tax. */
  charges: number;
  taxableAmount: number;
  taxAmount: number;
}

export const bucketKey = ({ itemGroupId, taxPercentage, hsn }: VoucherLineItem): string =>
  `${itemGroupId ?? ''}_${taxPercentage == null ? '' : Number(taxPercentage)}_${hsn ?? ''}`;

export const sumLineTotals = (buckets: LineTotals[]): LineTotals => ({
  lineAmount: sumOf(buckets, ({ lineAmount }) => lineAmount),
  totalQty: sumOf(buckets, ({ totalQty }) => totalQty),
});

const partOf = (amount: number, whole: number): number => (whole ? amount / whole : 0);

/**
 * The share of the voucher's charges that these lines bear: in proportion to their amounts before the voucher's
 * discounts, or to their quantities if all lines are free.
 */
export const partOfCharges = (lines: LineTotals, all: LineTotals): number =>
  all.lineAmount ? partOf(lines.lineAmount, all.lineAmount) : partOf(lines.totalQty, all.totalQty);

const paidQtyOf = ({ lineAmount, qty }: VoucherLineItem): number => (Number(lineAmount ?? 0) === 0 ? 0 : Number(qty));

/** Groups the lines into buckets, in the order of their first lines. */
const groupIntoBuckets = (lines: VoucherLineItem[]): LinesOfBucket[] => {
  const buckets = new Map<string, LinesOfBucket>();
  for (const line of lines) {
    const key = bucketKey(line);
    let bucket = buckets.get(key);
    if (!bucket) {
      const itemGroupId = String(line.itemGroupId ?? '');
      const rate = line.taxPercentage ?? 0;
      const hsn = String(line.hsn ?? '');
      bucket = { key, itemGroupId, hsn, rate, lineAmount: 0, lineDiscount: 0, totalQty: 0, paidQty: 0 };
      buckets.set(key, bucket);
    }
    bucket.lineAmount += Number(line.lineAmount ?? 0);
    bucket.lineDiscount += Number(line.discountAmount ?? 0);
    bucket.totalQty += Number(line.qty);
    bucket.paidQty += paidQtyOf(line);
  }
  return [...buckets.values()];
};

/**
 * Applies a voucher's discounts, charges and taxes to its priced lines. The additional discount comes first, then the
 * party's, then the coupon, each on the amount that the previous one has left. An additional discount or coupon in
 * rupees is spread over the buckets in proportion to their line amounts. Changing the order of the steps can change the
 * result by a paisa.
 */
export const toBuckets = (voucher: VoucherValues): Bucket[] => {
  const { additionalDiscount: additional, couponDiscount: coupon, partyState, branchState } = voucher;
  const buckets = groupIntoBuckets(voucher.items ?? []);
  const all = sumLineTotals(buckets);
  const allCharges = roundOff(chargesTotal(voucher.otherCharges));
  const termsOf = termsByGroup(voucher.hasExclusiveDiscount ? voucher.salesDiscounts : []);
  const additionalValue = Number(additional?.value ?? 0);
  const additionalAmount = isPercent(additional?.unit) ? percentOf(all.lineAmount, additionalValue) : additionalValue;
  const couponValue = Number(coupon?.value ?? 0);
  // If each share were rounded by itself, three thirds of Rs. 100 would add up to Rs. 99.99.
  const rounded = createPartRounder<'additional'>();

  return buckets.map((lines) => {
    const { key, itemGroupId, hsn, lineAmount, lineDiscount, totalQty, paidQty } = lines;
    const share = partOf(lineAmount, all.lineAmount);
    const additionalDiscount = rounded('additional', share * additionalAmount) || 0;
    const afterAdditional = lineAmount - additionalDiscount;
    const partyTerms = termsOf.get(itemGroupId);
    const exclusiveDiscountAmount = partyTerms ? partyDiscount(partyTerms, afterAdditional, paidQty) : 0;
    const afterExclusive = afterAdditional - exclusiveDiscountAmount;
    const couponDiscountAmount = roundOff(
      isPercent(coupon?.unit) ? percentOf(afterExclusive, couponValue) : share * couponValue,
    );
    const afterDiscounts = afterExclusive - couponDiscountAmount;

    const charges = allCharges * partOfCharges(lines, all);
    const taxPercentage = getLineTaxPercentage(lines.rate, voucher.gstBusinessType);
    const taxOn = (amount: number) =>
      getTaxBreakOnTaxAmount(percentOf(amount, taxPercentage), partyState, branchState).tax;

    return {
      key,
      itemGroupId,
      hsn,
      lineAmount,
      lineDiscount,
      totalQty,
      taxPercentage,
      additionalDiscount,
      partyTerms,
      exclusiveDiscountAmount,
      couponDiscountAmount,
      totalDiscount: additionalDiscount + exclusiveDiscountAmount + couponDiscountAmount + lineDiscount,
      charges,
      taxableAmount: afterDiscounts + charges,
      taxAmount: roundOff(taxOn(afterDiscounts) + taxOn(charges)),
    };
  });
};

/** Returns a function that finds the bucket of a line. */
export const bucketFinder = (buckets: Bucket[]) => {
  const byKey = new Map(buckets.map((bucket) => [bucket.key, bucket]));
  return (line: VoucherLineItem): Bucket => {
    const bucket = byKey.get(bucketKey(line));
    if (!bucket) throw new Error('The line is not part of this calculation');
    return bucket;
  };
};

/** Calculates a line's share of its bucket's discounts, and the amount that is left after them. */
export const calculateLineDiscounts = (line: VoucherLineItem, bucket: Bucket) => {
  const { lineAmount = 0 } = line;
  const additionalDiscount = partOf(lineAmount, bucket.lineAmount) * bucket.additionalDiscount;
  const afterAdditional = lineAmount - additionalDiscount;
  const exclusiveDiscount = bucket.partyTerms ? partyDiscount(bucket.partyTerms, afterAdditional, paidQtyOf(line)) : 0;
  const afterExclusive = afterAdditional - exclusiveDiscount;
  const allAfterExclusive = bucket.lineAmount - bucket.additionalDiscount - bucket.exclusiveDiscountAmount;
  const couponDiscount = partOf(afterExclusive, allAfterExclusive) * bucket.couponDiscountAmount;
  return { additionalDiscount, exclusiveDiscount, couponDiscount, afterDiscounts: afterExclusive - couponDiscount };
};

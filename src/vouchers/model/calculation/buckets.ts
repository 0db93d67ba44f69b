import { roundOff } from '../../../utils/roundOff';
import { chargesTotal } from './chargesTotal';
import { isPercent, partyDiscount, percentOf, termsByGroup } from './discounts';
import { getLineTaxPercentage, getTaxBreakOnTaxAmount } from './gst';
import { roundingParts, sumOf } from './sumOf';
import type { Amount, PartySalesDiscount, VoucherLineItem, VoucherValues } from './types';

/** What one or more lines come to by themselves, their own discounts taken off. */
interface Lines {
  lineAmount: number;
  totalQty: number;
}

interface LinesOfBucket extends Lines {
  key: string;
  itemGroupId: string;
  hsn: string;
  lineDiscount: number;
  /** Off these come the party's rupees for each piece: a piece for nothing has none to give. */
  paidQty: number;
  /** The lines' own rate, whether or not it is charged. */
  rate: Amount;
}

/** All lines of one item group with one tax rate and one HSN, and each step from their prices to the bill. */
export interface Bucket extends Omit<LinesOfBucket, 'rate' | 'paidQty'> {
  /** The rate charged. */
  taxPercentage: number;
  additionalDiscount: number;
  /** What the party is granted on the item group. */
  partyTerms?: PartySalesDiscount;
  /** The only discount that is not rounded. */
  exclusiveDiscountAmount: number;
  couponDiscountAmount: number;
  totalDiscount: number;
  /** Its part of the charges before tax. */
  charges: number;
  taxableAmount: number;
  taxAmount: number;
}

export const bucketKey = ({ itemGroupId, taxPercentage, hsn }: VoucherLineItem): string =>
  `${itemGroupId ?? ''}_${taxPercentage == null ? '' : Number(taxPercentage)}_${hsn ?? ''}`;

export const linesOf = (buckets: Lines[]): Lines => ({
  lineAmount: sumOf(buckets, ({ lineAmount }) => lineAmount),
  totalQty: sumOf(buckets, ({ totalQty }) => totalQty),
});

const partOf = (amount: number, whole: number): number => (whole ? amount / whole : 0);

/** Charges are spread by what the lines cost before the voucher's discounts, or by quantity when all of them are free. */
export const partOfCharges = (lines: Lines, all: Lines): number =>
  all.lineAmount ? partOf(lines.lineAmount, all.lineAmount) : partOf(lines.totalQty, all.totalQty);

const paidQtyOf = ({ lineAmount, qty }: VoucherLineItem): number => (Number(lineAmount ?? 0) === 0 ? 0 : Number(qty));

/** In the order of the first lines. */
const addUp = (lines: VoucherLineItem[]): LinesOfBucket[] => {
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
 * What the discounts, charges and taxes of a voucher make of its priced lines. The discounts follow one another: the
 * additional one, then the party's on what remains, then the coupon. Amounts are spread by the lines' part of the voucher
 * before these discounts. The order of the steps belongs to the result: in another order it can differ by a paisa.
 */
export const toBuckets = (voucher: VoucherValues): Bucket[] => {
  const { additionalDiscount: additional, couponDiscount: coupon, partyState, branchState } = voucher;
  const buckets = addUp(voucher.items ?? []);
  const all = linesOf(buckets);
  const allCharges = roundOff(chargesTotal(voucher.otherCharges));
  const termsOf = termsByGroup(voucher.hasExclusiveDiscount ? voucher.salesDiscounts : []);
  const additionalValue = Number(additional?.value ?? 0);
  const additionalAmount = isPercent(additional?.unit) ? percentOf(all.lineAmount, additionalValue) : additionalValue;
  const couponValue = Number(coupon?.value ?? 0);
  // Rounded one by one, the thirds of Rs. 100 would take off Rs. 99.99.
  const rounded = roundingParts<'additional'>();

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

/** Tells to which of a voucher's buckets a line belongs. */
export const bucketFinder = (buckets: Bucket[]) => {
  const byKey = new Map(buckets.map((bucket) => [bucket.key, bucket]));
  return (line: VoucherLineItem): Bucket => {
    const bucket = byKey.get(bucketKey(line));
    if (!bucket) throw new Error('The line is not part of this calculation');
    return bucket;
  };
};

/** The part of one line in the steps of its bucket. */
export const toLineSteps = (line: VoucherLineItem, bucket: Bucket) => {
  const { lineAmount = 0 } = line;
  const additionalDiscount = partOf(lineAmount, bucket.lineAmount) * bucket.additionalDiscount;
  const afterAdditional = lineAmount - additionalDiscount;
  const exclusiveDiscount = bucket.partyTerms ? partyDiscount(bucket.partyTerms, afterAdditional, paidQtyOf(line)) : 0;
  const afterExclusive = afterAdditional - exclusiveDiscount;
  const allAfterExclusive = bucket.lineAmount - bucket.additionalDiscount - bucket.exclusiveDiscountAmount;
  const couponDiscount = partOf(afterExclusive, allAfterExclusive) * bucket.couponDiscountAmount;
  return { additionalDiscount, exclusiveDiscount, couponDiscount, afterDiscounts: afterExclusive - couponDiscount };
};

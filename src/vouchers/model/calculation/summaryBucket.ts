import { roundOff } from '../../../utils/roundOff';
import { isPercent, partyDiscount, percentOf } from './discounts';
import { getLineTaxPercentage, getTaxBreakOnTaxAmount } from './gst';
import type { Amount, CalculationInputs, PartySalesDiscount } from './types';

/** All lines of one item group with one tax rate and one HSN. */
export interface BucketLines {
  key: string;
  itemGroupId: string;
  hsn: string;
  /** The lines' own rate, whether or not it is charged. */
  taxPercentage: Amount;
  lineAmount: number;
  lineDiscount: number;
  totalQty: number;
}

/** What the discounts, charges and taxes of the whole voucher make of these lines. */
export interface CalculationSummaryBucket {
  itemGroupId: string;
  hsn: string;
  /** The rate charged. */
  taxPercentage: number;
  lineAmount: number;
  lineDiscount: number;
  totalQty: number;
  additionalDiscount: number;
  /** The party's discount on the item group, the only one that is not rounded. */
  exclusiveDiscountAmount: number;
  couponDiscountAmount: number;
  totalDiscount: number;
  taxableAmount: number;
  taxAmount: number;
}

/** What holds for the whole voucher: the inputs, the sum of its lines and its charges before tax. */
export interface VoucherValues extends CalculationInputs {
  amount: number;
  charges: number;
}

/**
 * The discounts follow one another: the additional one, then the party's on what remains, then the coupon. Amounts and
 * charges are spread by the lines' part of the voucher before these discounts. The order of the steps belongs to the
 * result: in another order it can differ by a paisa.
 */
export const summaryBucket = (
  lines: BucketLines,
  voucher: VoucherValues,
  partyTerms?: PartySalesDiscount,
): CalculationSummaryBucket => {
  const { additionalDiscount: additional, couponDiscount: coupon, partyState, branchState } = voucher;
  const { lineAmount, lineDiscount, totalQty } = lines;
  const share = voucher.amount ? lineAmount / voucher.amount : 0;
  const additionalValue = Number(additional?.value ?? 0);
  const couponValue = Number(coupon?.value ?? 0);

  const additionalAmount = isPercent(additional?.unit) ? percentOf(voucher.amount, additionalValue) : additionalValue;
  const additionalDiscount = roundOff(share * additionalAmount) || 0;
  const afterAdditional = lineAmount - additionalDiscount;
  const exclusiveDiscountAmount = partyTerms ? partyDiscount(partyTerms, afterAdditional, totalQty) : 0;
  const afterExclusive = afterAdditional - exclusiveDiscountAmount;
  const couponDiscountAmount = roundOff(
    isPercent(coupon?.unit) ? percentOf(afterExclusive, couponValue) : share * couponValue,
  );
  const afterDiscounts = afterExclusive - couponDiscountAmount;

  const charges = voucher.charges * share;
  const taxPercentage = getLineTaxPercentage(lines.taxPercentage, voucher.gstBusinessType);
  const taxOn = (amount: number) =>
    getTaxBreakOnTaxAmount(percentOf(amount, taxPercentage), partyState, branchState).tax;

  return {
    itemGroupId: lines.itemGroupId,
    hsn: lines.hsn,
    taxPercentage,
    lineAmount,
    lineDiscount,
    totalQty,
    additionalDiscount,
    exclusiveDiscountAmount,
    couponDiscountAmount,
    totalDiscount: additionalDiscount + exclusiveDiscountAmount + couponDiscountAmount + lineDiscount,
    taxableAmount: afterDiscounts + charges,
    taxAmount: roundOff(taxOn(afterDiscounts) + taxOn(charges)),
  };
};

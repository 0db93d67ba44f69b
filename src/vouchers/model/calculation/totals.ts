// All imports in this folder are relative, because the code also runs outside the app, where "@/" may be unknown.
import { round, roundOff } from '../../../utils/roundOff';
import { toBuckets } from './buckets';
import { priceLine } from './calculateLineItem';
import { chargesTotal } from './chargesTotal';
import { roundOffCandidates } from './roundOffCandidates';
import { sumOf } from './sumOf';
import { getTaxBreakUpByHsn } from './taxBreakUp';
import type { VoucherValues } from './types';

/** A half-typed line can make a total NaN, which counts as 0. */
const money = (amount: number): number => roundOff(amount) || 0;

/** The totals of a voucher whose lines are already priced, and the buckets from which they are added up. */
export const addUpVoucher = (voucher: VoucherValues) => {
  const items = voucher.items ?? [];
  const buckets = toBuckets(voucher);
  const sum = (figureOf: (bucket: (typeof buckets)[number]) => number) => sumOf(buckets, figureOf);

  let exact = 0;
  for (const { taxableAmount, taxAmount } of buckets) {
    exact += taxableAmount;
    exact += taxAmount;
  }
  const chargesAfterTax = chargesTotal(voucher.otherChargesAfterTax);
  exact += chargesAfterTax;

  const adjustments = voucher.adjustments ?? 0;
  const billFinalAmount = money(money(exact) + adjustments);
  const billTaxAmount = money(sum(({ taxAmount }) => taxAmount));
  const otherChargesAfterTaxTotal = roundOff(chargesAfterTax);
  const lineAmountSum = money(sum(({ lineAmount }) => lineAmount));
  return {
    buckets,
    billFinalAmount,
    dueAmount: billFinalAmount,
    billItemsPrice: money(sumOf(items, ({ qtySellPrice }) => Number(qtySellPrice ?? 0))),
    /** Includes the discounts of the lines. */
    billDiscountAmount: money(sum(({ totalDiscount }) => totalDiscount)),
    billTaxAmount,
    billAmountBeforeTax: money(billFinalAmount - billTaxAmount - adjustments - otherChargesAfterTaxTotal),
    billLineAmountSum: lineAmountSum,
    lineAmountSum,
    lineItemQtySum: round(
      sumOf(items, ({ qty }) => Number(qty) || 0),
      6,
    ),
    otherChargesTotal: roundOff(chargesTotal(voucher.otherCharges)),
    otherChargesAfterTaxTotal,
    discountBreakup: {
      lineDiscountSumAmount: sum(({ lineDiscount }) => lineDiscount),
      additionalDiscountSumAmount: sum(({ additionalDiscount }) => additionalDiscount),
      exclusiveDiscountSumAmount: sum(({ exclusiveDiscountAmount }) => exclusiveDiscountAmount),
      couponDiscountSumAmount: sum(({ couponDiscountAmount }) => couponDiscountAmount),
    },
    tax: getTaxBreakUpByHsn(buckets, voucher.partyState, voucher.branchState),
    roundOffValue: roundOffCandidates(exact),
  };
};

/**
 * Calculates all totals of a voucher from its values alone: no state is kept between edits. Lines that already have
 * their amounts stay the same objects.
 */
export const calculateVoucher = (voucher: VoucherValues) => {
  const given = voucher.items ?? [];
  const priced = given.map((line) => priceLine(line, voucher));
  const items = priced.every((line, index) => line === given[index]) ? given : priced;
  return { items, ...addUpVoucher({ ...voucher, items }) };
};

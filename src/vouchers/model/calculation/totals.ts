// Relative, as everywhere in this folder: it also runs outside the app, where "@/" need not be known.
import { round, roundOff } from '../../../utils/roundOff';
import { toBuckets } from './buckets';
import { priceLine } from './calculateLineItem';
import { chargesTotal } from './chargesTotal';
import { roundOffCandidates } from './roundOffCandidates';
import { sumOf } from './sumOf';
import { getTaxBreakUpByHsn } from './taxBreakUp';
import type { VoucherValues } from './types';

/** While a line is half typed, some of its figures are no numbers. */
const money = (amount: number): number => roundOff(amount) || 0;

/** What a voucher comes to whose lines are priced, and the buckets that lead there. */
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
    /** All discounts together, those of the lines included. */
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
 * The totals of a voucher, from its values alone: nothing is kept from one change to the next. Lines that have their
 * figures already stay the same records.
 */
export const calculateVoucher = (voucher: VoucherValues) => {
  const given = voucher.items ?? [];
  const priced = given.map((line) => priceLine(line, voucher));
  const items = priced.every((line, index) => line === given[index]) ? given : priced;
  return { items, ...addUpVoucher({ ...voucher, items }) };
};

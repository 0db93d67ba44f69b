import { roundOff } from '@/utils/roundOff';
import { priceLine } from './calculateLineItem';
import { isPercent, partyDiscount, percentOf, termsByGroup } from './discounts';
import { sumOf } from './ExactSum';
import { getLineTaxPercentage } from './gst';
import type { CalculationInputs, DiscountSpec, VoucherLineItem } from './types';

/** An amount discount is what it says, whatever it is taken off. */
const discountOn = (amount: number, discount?: DiscountSpec | null): number => {
  const value = Number(discount?.value ?? 0);
  return roundOff(isPercent(discount?.unit) ? percentOf(amount, value) : value);
};

/** Prices a line by its own unit price, also when that is 0. */
export const priceOf = (line: VoucherLineItem) => priceLine(line, Number(line.unitPrice ?? line.unitSellPrice ?? 0));

/**
 * Prices a list of lines and spreads the discounts of its voucher over them, with no calculation kept. This is how a
 * voucher stands before it is composed: charges before tax are not spread, and taxes are not split.
 */
export const calculateList = (list?: VoucherLineItem[] | null, inputs: CalculationInputs = {}) => {
  const lines = list ?? [];
  const priced = lines.map(priceOf);
  const lineAmountSum = roundOff(sumOf(priced, ({ lineAmount }) => lineAmount));
  const partOf = (amount: number, lineAmount: number) =>
    lineAmountSum ? roundOff((lineAmount / lineAmountSum) * amount) : 0;
  const partyTerms = termsByGroup(inputs.hasExclusiveDiscount ? inputs.salesDiscounts : []);

  const additionalDiscount = discountOn(lineAmountSum, inputs.additionalDiscount);
  const discounted = lines.map((line, index) => {
    const { lineAmount } = priced[index];
    const remaining = lineAmount - partOf(additionalDiscount, lineAmount);
    const terms = partyTerms.get(String(line.itemGroupId));
    const exclusiveDiscount = terms ? partyDiscount(terms, remaining, Number(line.qty)) : 0;
    return { lineAmount, remaining, exclusiveDiscount };
  });
  const exclusiveDiscount = roundOff(sumOf(discounted, (line) => line.exclusiveDiscount));
  const couponDiscount = discountOn(lineAmountSum - (additionalDiscount + exclusiveDiscount), inputs.couponDiscount);

  return {
    lineAmountSum,
    qtySellPriceSum: roundOff(sumOf(priced, ({ qtySellPrice }) => qtySellPrice)),
    lineDiscountSum: sumOf(priced, ({ discountAmount }) => discountAmount),
    voucherDiscount: additionalDiscount + exclusiveDiscount + couponDiscount,
    taxes: discounted.map((line, index) => {
      const taxable = line.remaining - roundOff(line.exclusiveDiscount) - partOf(couponDiscount, line.lineAmount);
      return roundOff(percentOf(taxable, getLineTaxPercentage(lines[index].taxPercentage, inputs.gstBusinessType)));
    }),
  };
};

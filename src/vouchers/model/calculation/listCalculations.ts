import { roundOff } from '../../../utils/roundOff';
import { priceLine } from './calculateLineItem';
import { isPercent, partyDiscount, percentOf } from './discounts';
import { sumOf } from './sumOf';
import type { Amount, CalculationInputs, DiscountSpec, VoucherLineItem } from './types';

/** An absent figure is NaN, and so is then all that rests on it: nothing can be said about such a list. */
const given = (figure?: Amount | null): number => Number(figure ?? NaN);

/** Prices a line by its own unit price, also when that is 0. */
export const priceOf = (line: VoucherLineItem) =>
  priceLine(line, given(line.unitPrice ?? line.unitSellPrice), given(line.discountValue));

/** An amount discount is what it says, whatever it is taken off. */
const discountOn = (amount: number, discount?: DiscountSpec | null): number => {
  const value = Number(discount?.value ?? 0);
  return roundOff(isPercent(discount?.unit) ? percentOf(amount, value) : value);
};

/**
 * Prices a list of lines and spreads the discounts of its voucher over them, with no calculation kept. This is how a
 * voucher stands before it is composed: charges before tax are not spread, and taxes are not split.
 */
export const calculateList = (list?: VoucherLineItem[] | null, inputs: CalculationInputs = {}) => {
  const lines = list ?? [];
  const priced = lines.map(priceOf);
  const lineAmountSum = roundOff(sumOf(priced, ({ lineAmount }) => lineAmount));
  const partOf = (amount: number, lineAmount: number) =>
    lineAmountSum === 0 ? 0 : roundOff((lineAmount / lineAmountSum) * amount);

  const additionalDiscount = discountOn(lineAmountSum, inputs.additionalDiscount);
  const salesDiscounts = (inputs.hasExclusiveDiscount === true && inputs.salesDiscounts) || [];
  const discounted = lines.map((line, index) => {
    const { lineAmount } = priced[index];
    const additionalPart = partOf(additionalDiscount, lineAmount);
    const remaining = lineAmount - additionalPart;
    const groupTerms = salesDiscounts.filter(({ itemgroupId }) => String(itemgroupId) === String(line.itemGroupId));
    const terms = groupTerms.findLast(({ itemgroupId }) => itemgroupId === line.itemGroupId);
    const exclusiveDiscount = terms ? partyDiscount(terms, remaining, Number(line.qty)) : 0;
    const afterExclusive = remaining - exclusiveDiscount;
    return {
      additionalPart,
      // Of several terms for a group the last one decides, and it counts once for each of them.
      exclusiveDiscounts: groupTerms.map(() => exclusiveDiscount),
      // The line bears none of it when nothing remains.
      exclusivePart: roundOff((afterExclusive / roundOff(afterExclusive)) * exclusiveDiscount) || 0,
    };
  });
  const exclusiveDiscounts = discounted.flatMap((line) => line.exclusiveDiscounts);
  const exclusiveDiscount = roundOff(sumOf(exclusiveDiscounts, Number));
  const couponDiscount = discountOn(lineAmountSum - (additionalDiscount + exclusiveDiscount), inputs.couponDiscount);

  return {
    lineAmountSum,
    lineDiscountSum: sumOf(priced, ({ discountAmount }) => discountAmount),
    voucherDiscount: additionalDiscount + exclusiveDiscount + couponDiscount,
    taxes: discounted.map(({ additionalPart, exclusivePart }, index) => {
      if (inputs.gstBusinessType !== 'regular') return 0;
      const { qtySellPrice, discountAmount, lineAmount } = priced[index];
      const couponPart = partOf(couponDiscount, lineAmount);
      const taxable = qtySellPrice - discountAmount - additionalPart - exclusivePart - couponPart;
      return roundOff(percentOf(taxable, Number(lines[index].taxPercentage ?? 0)));
    }),
  };
};

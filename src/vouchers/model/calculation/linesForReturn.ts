import { round, roundOff } from '../../../utils/roundOff';
import { calculateLineItem } from './calculateLineItem';
import { CalculationRef } from './CalculationRef';
import { partyDiscount, percentOf, termsByGroup } from './discounts';
import type { CalculationSummaryBucket } from './summaryBucket';
import type { CalculationInputs, PartySalesDiscount, VoucherLineItem } from './types';

interface ForReturn {
  lines: VoucherLineItem[];
  /** What is missing from the bill when all lines are returned: a paisa or two, as a bill rounds fewer of its steps. */
  missing: number;
}

const priceLine = (line: VoucherLineItem, { gstBusinessType = '', partyState, branchState }: CalculationInputs) => {
  const { unit } = line;
  const { lineTax, ...price } = calculateLineItem(line, gstBusinessType, unit, unit, partyState, branchState);
  return { ...line, ...price, taxAmount: lineTax };
};

const calculationOf = (lines: VoucherLineItem[], inputs: CalculationInputs): CalculationRef => {
  const calculation = new CalculationRef();
  for (const line of lines) calculation.addItem(line, inputs);
  return calculation;
};

/**
 * The lines of a bill as they are offered for return. The discounts on the whole bill have become part of each line's own
 * one, so that a line gives back what was billed for it.
 */
export const linesForReturn = (lines: VoucherLineItem[], inputs: CalculationInputs): ForReturn => {
  const priced = lines.map((line) => priceLine(line, inputs));
  const bill = calculationOf(priced, inputs);
  if (bill.sum(({ totalDiscount, lineDiscount }) => totalDiscount - lineDiscount) === 0) return { lines, missing: 0 };

  const partyTerms = termsByGroup(inputs.hasExclusiveDiscount ? inputs.salesDiscounts : []);
  const sums = new Map<CalculationSummaryBucket, number>();
  const returned = priced.map((line) => {
    const { qtySellPrice: gross } = line;
    if (!gross) return line;
    const bucket = bill.bucketOf(line)!;
    const share = shareOf(line, bucket, partyTerms.get(bucket.itemGroupId));
    // The sum of a tax bucket is rounded, not each line: what one line loses, the next one gets.
    const before = sums.get(bucket) ?? 0;
    sums.set(bucket, before + share);
    const amount = roundOff(roundOff(before + share) - roundOff(before));
    return priceLine({ ...line, discountValue: discountOf(gross, share, amount), discountUnit: '%' }, inputs);
  });

  const { gstBusinessType, partyState, branchState } = inputs;
  const note = calculationOf(returned, { gstBusinessType, partyState, branchState });
  const missing = roundOff(bill.amountBeforeAdjustments) - roundOff(note.amountBeforeAdjustments);
  return { lines: returned, missing: roundOff(missing) };
};

/** What the discounts on the whole bill, in their order, have left of a line. */
const shareOf = (
  line: { lineAmount: number; qty: VoucherLineItem['qty'] },
  { lineAmount, additionalDiscount, exclusiveDiscountAmount, couponDiscountAmount }: CalculationSummaryBucket,
  partyTerms?: PartySalesDiscount,
): number => {
  const partOf = (amount: number, whole: number) => (whole ? amount / whole : 0);
  const beforeParty = line.lineAmount - partOf(line.lineAmount, lineAmount) * additionalDiscount;
  const beforeCoupon = beforeParty - (partyTerms ? partyDiscount(partyTerms, beforeParty, Number(line.qty)) : 0);
  const allBeforeCoupon = lineAmount - additionalDiscount - exclusiveDiscountAmount;
  return beforeCoupon - partOf(beforeCoupon, allBeforeCoupon) * couponDiscountAmount;
};

/** The line's discount in percent. It is shown, so it is as short as it can be, and it holds for a part of the line too. */
const discountOf = (gross: number, share: number, amount: number): number => {
  const inPercent = (discount: number): number => {
    const value = (discount / gross) * 100;
    const lengths = Array.from({ length: 12 }, (_, places) => round(value, places));
    return lengths.find((short) => Math.abs(percentOf(gross, short) - discount) < 1e-5) ?? value;
  };
  const value = inPercent(gross - share);
  return roundOff(gross - roundOff(percentOf(gross, value))) === amount ? value : inPercent(gross - amount);
};

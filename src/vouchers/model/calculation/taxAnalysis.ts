import { roundOff } from '../../../utils/roundOff';
import type { CalculationRef } from './CalculationRef';
import { percentOf } from './discounts';
import { getLineTaxPercentage, getTaxBreakOnTaxAmount } from './gst';
import { sumOf } from './sumOf';
import type { ChargeWeightage, OtherCharge, TaxAnalysisRow, VoucherLineItem } from './types';

/** How each line bears the discounts, the charges before tax and the tax of its voucher. */
export const getTaxAnalysis = (
  calculation: CalculationRef,
  lines: VoucherLineItem[],
  charges: OtherCharge[],
  gstBusinessType: string,
): TaxAnalysisRow[] => {
  const lineAmountSum = calculation.lineAmountSum;
  const additional = calculation.sum((bucket) => bucket.additionalDiscount);
  const exclusive = calculation.sum((bucket) => bucket.exclusiveDiscountAmount);
  const coupon = calculation.sum((bucket) => bucket.couponDiscountAmount);
  const { partyState, branchState } = calculation.states;
  const groups = calculation.bucketsBy('itemGroupId');

  /** The party's discount on the line's item group, by quantity. */
  const exclusiveShareOf = (line: VoucherLineItem): number => {
    const bucket = calculation.bucketOf(line);
    if (!bucket) throw new Error('The line is not part of this calculation');
    if (bucket.totalQty === 0) return 0;
    const groupDiscount = sumOf(groups[bucket.itemGroupId], ({ exclusiveDiscountAmount }) => exclusiveDiscountAmount);
    return roundOff((groupDiscount / bucket.totalQty) * Number(line.qty));
  };

  return lines.map((line, index) => {
    const lineAmount = line.lineAmount ?? 0;
    const share = lineAmountSum ? lineAmount / lineAmountSum : 0;
    const afterExclusive = lineAmount - share * roundOff(additional) - exclusiveShareOf(line);
    const couponBase = lineAmountSum - roundOff(additional) - exclusive;
    const net = afterExclusive - (couponBase ? (afterExclusive / couponBase) * roundOff(coupon) : 0);

    const taxable = net + calculation.otherChargesSum * share;
    const tax = gstBusinessType === 'regular' ? percentOf(taxable, Number(line.taxPercentage ?? 0)) : 0;
    const taxPercentage = getLineTaxPercentage(line.taxPercentage, gstBusinessType);
    const weightages = charges.map((charge): ChargeWeightage => {
      // As the bill spreads them: by the lines before its discounts.
      const priceWeightage = roundOff(share * Number(charge.amount));
      return {
        accountName: charge.name,
        accountId: charge.refAccountId,
        formulaToDisplay: `(${lineAmount}/${roundOff(lineAmountSum)}*${charge.amount})`,
        priceWeightage,
        taxWeightage: roundOff((priceWeightage * taxPercentage) / 100),
      };
    });

    return {
      index,
      itemId: line.itemId,
      itemName: line.itemName,
      itemPrice: lineAmount,
      itemTaxAmount: getTaxBreakOnTaxAmount(tax, partyState, branchState).tax,
      otherChargesTaxBreakup: weightages,
      totalPriceWeightage: roundOff(sumOf(weightages, ({ priceWeightage }) => priceWeightage)),
      totalTaxWeightage: roundOff(sumOf(weightages, ({ taxWeightage }) => taxWeightage)),
    };
  });
};

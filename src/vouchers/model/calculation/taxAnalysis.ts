import { roundOff } from '../../../utils/roundOff';
import { type Bucket, bucketFinder, calculateLineDiscounts, partOfCharges, sumLineTotals } from './buckets';
import { createPartRounder, sumOf } from './sumOf';
import type { ChargeWeightage, OtherCharge, TaxAnalysisRow, VoucherLineItem } from './types';

/** Each line's share of the voucher's tax and of its charges before tax. */
export const getTaxAnalysis = (
  buckets: Bucket[],
  lines: VoucherLineItem[],
  otherCharges: OtherCharge[],
): TaxAnalysisRow[] => {
  const all = sumLineTotals(buckets);
  const allCharges = sumOf(buckets, ({ charges }) => charges);
  const bucketOf = bucketFinder(buckets);
  const toTaxOf = createPartRounder<Bucket>();

  return lines.map((line, index) => {
    const bucket = bucketOf(line);
    const { lineAmount = 0 } = line;
    const totalQty = Number(line.qty);
    const share = partOfCharges({ lineAmount, totalQty }, all);
    const taxable = calculateLineDiscounts(line, bucket).afterDiscounts + allCharges * share;
    const formula = all.lineAmount ? `${lineAmount}/${roundOff(all.lineAmount)}` : `${totalQty}/${all.totalQty}`;
    const weightages = otherCharges.map((charge): ChargeWeightage => {
      const amount = roundOff(charge.amount) || 0;
      const priceWeightage = roundOff(share * amount);
      return {
        accountName: charge.name,
        accountId: charge.refAccountId,
        formulaToDisplay: `(${formula}*${amount})`,
        priceWeightage,
        taxWeightage: roundOff((priceWeightage * bucket.taxPercentage) / 100),
      };
    });

    return {
      index,
      itemId: line.itemId,
      itemName: line.itemName,
      itemPrice: lineAmount,
      itemTaxAmount: toTaxOf(bucket, bucket.taxableAmount && (taxable / bucket.taxableAmount) * bucket.taxAmount),
      otherChargesTaxBreakup: weightages,
      totalPriceWeightage: roundOff(sumOf(weightages, ({ priceWeightage }) => priceWeightage)),
      totalTaxWeightage: roundOff(sumOf(weightages, ({ taxWeightage }) => taxWeightage)),
    };
  });
};

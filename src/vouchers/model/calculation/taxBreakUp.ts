import type { CalculationRef } from './CalculationRef';
import { getTaxBreakOnTaxAmount } from './gst';
import { sumOf } from './sumOf';
import type { TaxBreakupRow } from './types';

/**
 * One row for each HSN that carries tax. Where its lines have several rates, the row shows the last of those that count:
 * the rate of a line without quantity would stand beside the tax of the others.
 */
export const getTaxBreakUpByHsn = (
  calculation: CalculationRef,
  partyState?: string,
  branchState?: string,
): TaxBreakupRow[] =>
  Object.entries(calculation.bucketsBy('hsn')).flatMap(([hsn, buckets]) => {
    const taxAmount = sumOf(buckets, (bucket) => bucket.taxAmount);
    if (taxAmount === 0) return [];
    const taxed = buckets.findLast(({ lineAmount, totalQty }) => lineAmount !== 0 || totalQty !== 0);
    const taxPercentage = taxed?.taxPercentage ?? 0;
    return { hsn, taxPercentage, ...getTaxBreakOnTaxAmount(taxAmount, partyState, branchState) };
  });

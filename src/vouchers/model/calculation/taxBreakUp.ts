import type { CalculationRef } from './CalculationRef';
import { sumOf } from './ExactSum';
import { getTaxBreakOnTaxAmount } from './gst';
import type { TaxBreakupRow } from './types';

/** One row for each HSN that carries tax. Where its lines have several rates, the row shows the last. */
export const getTaxBreakUpByHsn = (
  calculation: CalculationRef,
  partyState?: string,
  branchState?: string,
): TaxBreakupRow[] =>
  Object.entries(calculation.bucketsBy('hsn')).flatMap(([hsn, buckets]) => {
    const taxAmount = sumOf(buckets, (bucket) => bucket.taxAmount);
    if (taxAmount === 0) return [];
    const { taxPercentage } = buckets[buckets.length - 1];
    return { hsn, taxPercentage, ...getTaxBreakOnTaxAmount(taxAmount, partyState, branchState) };
  });

import { groupBy } from 'es-toolkit';
import type { Bucket } from './buckets';
import { getTaxBreakOnTaxAmount } from './gst';
import { sumOf } from './sumOf';
import type { TaxBreakupRow } from './types';

/**
 * One row for each HSN that carries tax, whole-number ones first. Where its lines have several rates, the row shows the
 * last of those that count: the rate of a line without quantity would stand beside the tax of the others.
 */
export const getTaxBreakUpByHsn = (buckets: Bucket[], partyState?: string, branchState?: string): TaxBreakupRow[] =>
  Object.entries(groupBy(buckets, ({ hsn }) => hsn)).flatMap(([hsn, ofHsn]) => {
    const taxAmount = sumOf(ofHsn, (bucket) => bucket.taxAmount);
    if (taxAmount === 0) return [];
    const taxed = ofHsn.findLast(({ lineAmount, totalQty }) => lineAmount !== 0 || totalQty !== 0);
    const taxPercentage = taxed?.taxPercentage ?? 0;
    return { hsn, taxPercentage, ...getTaxBreakOnTaxAmount(taxAmount, partyState, branchState) };
  });

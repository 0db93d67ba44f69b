import { groupBy } from 'es-toolkit';
import type { Bucket } from './buckets';
import { getTaxBreakOnTaxAmount } from './gst';
import { sumOf } from './sumOf';
import type { TaxBreakupRow } from './types';

/**
 * One row for each HSN that carries tax. Codes without a leading zero come first, because JavaScript objects list
 * integer keys first. If an HSN has several tax rates, the row shows the last one. Lines without price and quantity
 * carry no tax, so their rate does not count.
 */
export const getTaxBreakUpByHsn = (buckets: Bucket[], partyState?: string, branchState?: string): TaxBreakupRow[] =>
  Object.entries(groupBy(buckets, ({ hsn }) => hsn)).flatMap(([hsn, ofHsn]) => {
    const taxAmount = sumOf(ofHsn, (bucket) => bucket.taxAmount);
    if (taxAmount === 0) return [];
    const taxed = ofHsn.findLast(({ lineAmount, totalQty }) => lineAmount !== 0 || totalQty !== 0);
    const taxPercentage = taxed?.taxPercentage ?? 0;
    return { hsn, taxPercentage, ...getTaxBreakOnTaxAmount(taxAmount, partyState, branchState) };
  });

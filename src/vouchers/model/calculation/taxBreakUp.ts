import { groupBy } from 'es-toolkit';
import type { Bucket } from './buckets';
import { getTaxBreakOnTaxAmount } from './gst';
import { sumOf } from './sumOf';
import type { TaxBreakupRow } from './types';

/**
 * One row for each HSN that carries tax; `Object.entries` lists codes without a leading zero first. If an HSN has
 * several tax rates, the row shows the last one, but not that of lines without price and quantity, which carry no tax.
 */
export const getTaxBreakUpByHsn = (buckets: Bucket[], partyState?: string, branchState?: string): TaxBreakupRow[] =>
  Object.entries(groupBy(buckets, ({ hsn }) => hsn)).flatMap(([hsn, ofHsn]) => {
    const taxAmount = sumOf(ofHsn, (bucket) => bucket.taxAmount);
    if (taxAmount === 0) return [];
    const taxed = ofHsn.findLast(({ lineAmount, totalQty }) => lineAmount !== 0 || totalQty !== 0);
    const taxPercentage = taxed?.taxPercentage ?? 0;
    return { hsn, taxPercentage, ...getTaxBreakOnTaxAmount(taxAmount, partyState, branchState) };
  });

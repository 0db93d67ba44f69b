import { groupBy, pick, sumBy } from 'es-toolkit';

import { toBuckets } from '../../../src/vouchers/model/calculation/buckets';
import type { VoucherValues } from '../../../src/vouchers/model/calculation/types';
import { toPaise } from '../../money';
import type { Voucher } from './wording';

/** In paise. */
export interface TaxRow {
  hsn: string;
  rate: number;
  taxable?: number;
  tax: number;
}

export const isBetweenStates = ({ tax = [] }: Voucher): boolean => tax.some(({ igst }) => igst);

/**
 * The tax by HSN and rate. A voucher keeps it by HSN alone, so the app's calculation splits it further and tells what was
 * taxed. Where that leads to other sums than the voucher has, the voucher's own rows stand.
 */
export const taxSummaryOf = (voucher: Voucher): TaxRow[] => {
  const rows = calculate(voucher);
  const taxable = toPaise(voucher.billAmountBeforeTax ?? 0) || sumBy(rows, (row) => row.taxable);
  const rest = taxable - sumBy(rows, (row) => row.taxable);
  const isSame = sumBy(rows, ({ tax }) => tax) === toPaise(voucher.billTaxAmount ?? 0);
  if (!isSame || Math.abs(rest) > rows.length) {
    return (voucher.tax ?? []).map(({ hsn, taxPercentage, tax }) => ({
      hsn: String(hsn ?? ''),
      rate: Number(taxPercentage ?? 0),
      tax: toPaise(tax),
    }));
  }
  // Each row is rounded on its own, so that a paisa may be left over.
  const largest = rows.reduce((one, other) => (other.taxable > one.taxable ? other : one), rows[0]);
  if (largest) largest.taxable += rest;
  return rows;
};

const calculate = (voucher: Voucher) => {
  const buckets = toBuckets({
    ...(pick(voucher, ['additionalDiscount', 'couponDiscount', 'salesDiscounts']) as VoucherValues),
    items: voucher.itemList as VoucherValues['items'],
    otherCharges: [{ name: '', amount: voucher.otherChargesTotal ?? 0 }],
    hasExclusiveDiscount: voucher.hasExclusiveDiscount === true,
    // As it was when the voucher was written, whatever branch and party have become since.
    gstBusinessType: voucher.billTaxAmount ? 'regular' : '',
    ...(isBetweenStates(voucher) && { partyState: 'another', branchState: 'own' }),
  });
  const byRate = groupBy(buckets, ({ hsn, taxPercentage }) => JSON.stringify([hsn, taxPercentage]));
  return Object.values(byRate).map((ofRate) => ({
    hsn: ofRate[0].hsn,
    rate: ofRate[0].taxPercentage,
    taxable: toPaise(sumBy(ofRate, ({ taxableAmount }) => taxableAmount)),
    tax: toPaise(sumBy(ofRate, ({ taxAmount }) => taxAmount)),
  }));
};

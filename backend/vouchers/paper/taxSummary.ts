import { groupBy, maxBy, pick, sumBy } from 'es-toolkit';

import { toBuckets } from '../../../src/vouchers/model/calculation/buckets';
import type { VoucherValues } from '../../../src/vouchers/model/calculation/types';
import { toPaise } from '../../money';
import type { Voucher } from './wording';

/** Amounts are in paise. */
export interface TaxRow {
  hsn: string;
  rate: number;
  taxable?: number;
  tax: number;
}

export const isBetweenStates = ({ tax = [] }: Voucher): boolean => tax.some(({ igst }) => igst);

/**
 * The tax by HSN and rate. Vouchers only store it by HSN, so it is calculated again from the items. If the result does
 * not match the stored totals, the stored rows are used instead.
 */
export const taxSummaryOf = (voucher: Voucher): TaxRow[] => {
  const rows = calculate(voucher);
  const restOf = (figure: 'taxable' | 'tax', whole: number) => whole - sumBy(rows, (row) => row[figure]);
  const taxable = toPaise(voucher.billAmountBeforeTax ?? 0);
  const rest = taxable && restOf('taxable', taxable);
  const restOfTax = restOf('tax', toPaise(voucher.billTaxAmount ?? 0));
  if (Math.abs(rest) > rows.length || Math.abs(restOfTax) > 2 * Math.max(rows.length, voucher.tax?.length ?? 0)) {
    return (voucher.tax ?? []).map(({ hsn, taxPercentage, tax }) => ({
      hsn: String(hsn ?? ''),
      rate: Number(taxPercentage ?? 0),
      tax: toPaise(tax),
    }));
  }
  // A few paise may be missing, because each row is rounded on its own, and because the last note of a bill also
  // returns the rounding differences of earlier notes. They are added to the largest row.
  const [mostTaxable, mostTaxed] = [maxBy(rows, (row) => row.taxable), maxBy(rows, (row) => row.tax)];
  if (mostTaxable) mostTaxable.taxable += rest;
  if (mostTaxed) mostTaxed.tax += restOfTax;
  return rows;
};

const calculate = (voucher: Voucher) => {
  const buckets = toBuckets({
    ...(pick(voucher, ['additionalDiscount', 'couponDiscount', 'salesDiscounts']) as VoucherValues),
    items: voucher.itemList as VoucherValues['items'],
    otherCharges: [{ name: '', amount: voucher.otherChargesTotal ?? 0 }],
    hasExclusiveDiscount: voucher.hasExclusiveDiscount === true,
    // Derived from the voucher's own tax, because the branch and the party may have changed since.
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

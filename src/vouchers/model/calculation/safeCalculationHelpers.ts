import { roundOff } from '../../../utils/roundOff';
import { bucketFinder, calculateLineDiscounts, toBuckets } from './buckets';
import { amountsOf } from './calculateLineItem';
import { percentOf } from './discounts';
import { getRPCalculatedTotalAmount as receiptOrPaymentTotal } from './receiptTotal';
import { addUpVoucher } from './totals';
import type { Amount, DiscountSpec, OtherCharge, PartySalesDiscount, VoucherLineItem, VoucherValues } from './types';

/** Returns 0 if the calculation throws or gives NaN. */
const safe =
  <Arguments extends unknown[], Result>(calculate: (...args: Arguments) => Result) =>
  (...args: Arguments): Result | 0 => {
    try {
      const result = calculate(...args);
      return Number.isNaN(result) ? 0 : result;
    } catch {
      return 0;
    }
  };

type Lines = VoucherLineItem[] | null | undefined;
type Charges = OtherCharge[] | null | undefined;
type Discount = DiscountSpec | null | undefined;
type Terms = PartySalesDiscount[] | null | undefined;

/** An absent value becomes NaN, and so does every total that depends on it. `safe` then returns 0. */
const given = (figure?: Amount | null): number => Number(figure ?? NaN);

/** Uses the unit price even if it is 0, unlike `calculateLineItem`, which then takes the selling price. */
const priceOf = (line: VoucherLineItem) => ({
  ...line,
  ...amountsOf(line, given(line.unitPrice ?? line.unitSellPrice), given(line.discountValue)),
});

const priced = (lines: Lines) => (lines ?? []).map(priceOf);

/** Adds up lines that are already priced. */
const taxed = (voucher: VoucherValues) => {
  if (!voucher.couponDiscount) throw new Error('The coupon discount is missing');
  return addUpVoucher(voucher);
};

const lineAt = (lines: Lines, index: number) => {
  const line = lines?.[index];
  return line ? priceOf(line) : { discountAmount: 0, lineAmount: 0 };
};

export const ItemHelpers = {
  getLineDiscountForItem: safe((lines: Lines, index: number) => lineAt(lines, index).discountAmount),
  getLineAmountForItem: safe((lines: Lines, index: number) => lineAt(lines, index).lineAmount),
  /** Does not include the tax on the line's share of the charges. */
  getLineTaxAmountForItem: safe(
    (
      lines: Lines,
      additionalDiscount: Discount,
      gstBusinessType: string,
      index: number,
      salesDiscounts: Terms,
      hasExclusiveDiscount: boolean,
      couponDiscount?: Discount,
    ) => {
      const items = priced(lines);
      const line = items[index];
      const voucher = { additionalDiscount, gstBusinessType, salesDiscounts, hasExclusiveDiscount, couponDiscount };
      const bucket = bucketFinder(toBuckets({ ...voucher, items }))(line);
      const steps = calculateLineDiscounts(line, bucket);
      // If the discounts leave nothing, the line is taxed as if it only had the additional discount.
      const taxable = steps.afterDiscounts || line.lineAmount - steps.additionalDiscount;
      return roundOff(percentOf(taxable, bucket.taxPercentage));
    },
  ),
};

const sumUp = <Figure extends 'lineAmount' | 'qtySellPrice'>(figure: Figure) =>
  safe((lines: Lines) => roundOff(priced(lines).reduce((sum, line) => sum + line[figure], 0)));

export const getLineAmountTotal = sumUp('lineAmount');
export const getQtySellPriceTotal = sumUp('qtySellPrice');

export const getTotalTax = safe(
  (
    items: Lines,
    otherCharges: Charges,
    additionalDiscount: Discount,
    gstBusinessType: string,
    salesDiscounts: Terms,
    hasExclusiveDiscount: boolean,
    couponDiscount: Discount,
  ) =>
    taxed({
      items,
      otherCharges,
      additionalDiscount,
      gstBusinessType,
      salesDiscounts,
      hasExclusiveDiscount,
      couponDiscount,
    }).billTaxAmount,
);

export const getTotalDiscount = safe(
  (
    lines: Lines,
    additionalDiscount: Discount,
    salesDiscounts: Terms,
    hasExclusiveDiscount: boolean,
    couponDiscount: Discount,
  ) => {
    const inputs = { additionalDiscount, salesDiscounts, hasExclusiveDiscount, couponDiscount };
    return addUpVoucher({ ...inputs, items: priced(lines) }).billDiscountAmount;
  },
);

export const getTotalBillAmount = safe(
  (
    lines: Lines,
    otherCharges: Charges,
    otherChargesAfterTax: Charges,
    adjustments: number | null | undefined,
    additionalDiscount: Discount,
    gstBusinessType: string,
    salesDiscounts: Terms,
    hasExclusiveDiscount: boolean,
    couponDiscount: Discount,
  ) => {
    const inputs = { additionalDiscount, gstBusinessType, salesDiscounts, hasExclusiveDiscount, couponDiscount };
    const charges = { otherCharges, otherChargesAfterTax, adjustments };
    return taxed({ ...inputs, ...charges, items: priced(lines) }).billFinalAmount;
  },
);

/** One tax row for each HSN, without the HSN itself. */
export const getTaxBreakUpByHsn = safe(
  (
    items: Lines,
    otherCharges: Charges,
    additionalDiscount: Discount,
    partyState: string | undefined,
    branchState: string | undefined,
    gstBusinessType: string,
    salesDiscounts: Terms,
    hasExclusiveDiscount: boolean,
    couponDiscount: Discount,
  ) => {
    const inputs = { additionalDiscount, gstBusinessType, salesDiscounts, hasExclusiveDiscount, couponDiscount };
    const { tax } = taxed({ ...inputs, items, otherCharges, partyState, branchState });
    return tax.map(({ hsn, ...row }) => row);
  },
);

/** The total of the vouchers that a receipt or payment settles; undefined for other voucher types. */
export const getRPCalculatedTotalAmount = safe(
  (voucherType: string, vouchers: { amount: Amount; isDebit?: boolean }[]) =>
    receiptOrPaymentTotal(voucherType.toLowerCase(), vouchers),
);

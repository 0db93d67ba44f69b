import { roundOff } from '../../../utils/roundOff';
import { CalculationRef } from './CalculationRef';
import { chargesTotal } from './chargesTotal';
import { calculateList, priceOf } from './listCalculations';
import { getRPCalculatedTotalAmount as receiptOrPaymentTotal } from './receiptTotal';
import { sumOf } from './sumOf';
import { getTaxBreakUpByHsn as taxBreakUpByHsn } from './taxBreakUp';
import type {
  Amount,
  CalculationInputs,
  DiscountSpec,
  OtherCharge,
  PartySalesDiscount,
  VoucherLineItem,
} from './types';

/** What cannot be computed counts 0. */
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
type PartyDiscounts = PartySalesDiscount[] | null | undefined;

/** The lines with the amounts that they carry, in a calculation that nobody keeps. */
const calculationOf = (lines: Lines, otherCharges: Charges, inputs: CalculationInputs): CalculationRef => {
  if (!inputs.couponDiscount) throw new Error('The coupon discount is missing');
  const calculation = new CalculationRef();
  calculation.otherChargesSum = roundOff(chargesTotal(otherCharges));
  for (const line of lines ?? []) calculation.addItem(line, inputs);
  return calculation;
};

const taxSum = (lines: Lines, otherCharges: Charges, inputs: CalculationInputs): number =>
  roundOff(calculationOf(lines, otherCharges, inputs).sum(({ taxAmount }) => taxAmount));

const lineAt = (lines: Lines, index: number) => {
  const line = lines?.[index];
  return line ? priceOf(line) : { discountAmount: 0, lineAmount: 0 };
};

/** Figures of one line. To go through a whole list, take them from `getFiguresOfItems`. */
export const ItemHelpers = {
  getLineDiscountForItem: safe((lines: Lines, index: number) => lineAt(lines, index).discountAmount),
  getLineAmountForItem: safe((lines: Lines, index: number) => lineAt(lines, index).lineAmount),
  getLineTaxAmountForItem: safe(
    (
      lines: Lines,
      additionalDiscount: Discount,
      gstBusinessType: string,
      index: number,
      salesDiscounts: PartyDiscounts,
      hasExclusiveDiscount: boolean,
      couponDiscount?: Discount,
    ) => {
      const inputs = { additionalDiscount, gstBusinessType, salesDiscounts, hasExclusiveDiscount, couponDiscount };
      return calculateList(lines, inputs).taxes[index] ?? 0;
    },
  ),
};

/** The same figures of every line, without pricing the whole list for each. */
export const getFiguresOfItems = (lines: VoucherLineItem[], inputs: CalculationInputs) => {
  const { taxes } = calculateList(lines, inputs);
  return lines.map((line, index) => {
    const { discountAmount, lineAmount } = priceOf(line);
    return { discountAmount: discountAmount || 0, lineAmount: lineAmount || 0, taxAmount: taxes[index] || 0 };
  });
};

export const getLineAmountTotal = safe((lines: Lines) => calculateList(lines).lineAmountSum);

export const getQtySellPriceTotal = safe((lines: Lines) =>
  roundOff(sumOf(lines ?? [], (line) => priceOf(line).qtySellPrice)),
);

export const getTotalTax = safe(
  (
    lines: Lines,
    otherCharges: Charges,
    additionalDiscount: Discount,
    gstBusinessType: string,
    salesDiscounts: PartyDiscounts,
    hasExclusiveDiscount: boolean,
    couponDiscount: Discount,
  ) =>
    taxSum(lines, otherCharges, {
      additionalDiscount,
      gstBusinessType,
      salesDiscounts,
      hasExclusiveDiscount,
      couponDiscount,
    }),
);

export const getTotalDiscount = safe(
  (
    lines: Lines,
    additionalDiscount: Discount,
    salesDiscounts: PartyDiscounts,
    hasExclusiveDiscount: boolean,
    couponDiscount: Discount,
  ) => {
    if (!lines) return 0;
    const inputs = { additionalDiscount, salesDiscounts, hasExclusiveDiscount, couponDiscount };
    const { lineDiscountSum, voucherDiscount } = calculateList(lines, inputs);
    return roundOff(lineDiscountSum + voucherDiscount);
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
    salesDiscounts: PartyDiscounts,
    hasExclusiveDiscount: boolean,
    couponDiscount: Discount,
  ) => {
    const inputs = { additionalDiscount, gstBusinessType, salesDiscounts, hasExclusiveDiscount, couponDiscount };
    const { lineAmountSum, voucherDiscount } = calculateList(lines, inputs);
    const taxed = taxSum(lines, otherCharges, inputs) + lineAmountSum;
    const charged = taxed + roundOff(chargesTotal(otherChargesAfterTax)) + roundOff(chargesTotal(otherCharges));
    return roundOff(roundOff(charged) - voucherDiscount + (adjustments ?? 0));
  },
);

/** The tax of each HSN, without naming it. */
export const getTaxBreakUpByHsn = safe(
  (
    lines: Lines,
    otherCharges: Charges,
    additionalDiscount: Discount,
    partyState: string | undefined,
    branchState: string | undefined,
    gstBusinessType: string,
    salesDiscounts: PartyDiscounts,
    hasExclusiveDiscount: boolean,
    couponDiscount: Discount,
  ) => {
    const inputs = { additionalDiscount, gstBusinessType, salesDiscounts, hasExclusiveDiscount, couponDiscount };
    const rows = taxBreakUpByHsn(calculationOf(lines, otherCharges, inputs), partyState, branchState);
    return rows.map(({ hsn, ...row }) => row);
  },
);

/** What the settled vouchers of a receipt or payment come to. Other vouchers settle nothing and have no such total. */
export const getRPCalculatedTotalAmount = safe(
  (voucherType: string, vouchers: { amount: Amount; isDebit?: boolean }[]) =>
    receiptOrPaymentTotal(voucherType.toLowerCase(), vouchers),
);

import { roundOff } from '@/utils/roundOff';
import { CalculationRef } from './CalculationRef';
import { chargesTotal } from './chargesTotal';
import { calculateList, priceOf } from './listCalculations';
import { getRPCalculatedTotalAmount as receiptOrPaymentTotal } from './receiptTotal';
import { getTaxBreakUpByHsn as taxBreakUpByHsn } from './taxBreakUp';
import type {
  Amount,
  CalculationInputs,
  DiscountSpec,
  OtherCharge,
  PartySalesDiscount,
  TaxBreakupRow,
  VoucherLineItem,
} from './types';

/** What cannot be computed counts 0. */
const safe =
  <Arguments extends unknown[]>(calculate: (...args: Arguments) => number | undefined) =>
  (...args: Arguments): number => {
    try {
      return calculate(...args) || 0;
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
  const calculation = new CalculationRef();
  calculation.otherChargesSum = chargesTotal(otherCharges);
  for (const line of lines ?? []) calculation.addItem(line, inputs);
  return calculation;
};

const taxSum = (lines: Lines, otherCharges: Charges, inputs: CalculationInputs): number =>
  roundOff(calculationOf(lines, otherCharges, inputs).sum(({ taxAmount }) => taxAmount));

const lineAt = (lines: Lines, index: number) => {
  const line = lines?.[index];
  return line && priceOf(line);
};

/** Figures of one line. To go through a whole list, take its `taxes` from `calculateList` instead. */
export const ItemHelpers = {
  getLineDiscountForItem: safe((lines: Lines, index: number) => lineAt(lines, index)?.discountAmount),
  getLineAmountForItem: safe((lines: Lines, index: number) => lineAt(lines, index)?.lineAmount),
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
      return calculateList(lines, inputs).taxes[index];
    },
  ),
};

export const getLineAmountTotal = safe((lines: Lines) => calculateList(lines).lineAmountSum);

export const getQtySellPriceTotal = safe((lines: Lines) => calculateList(lines).qtySellPriceSum);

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
    const charged = taxSum(lines, otherCharges, inputs) + lineAmountSum + chargesTotal(otherChargesAfterTax);
    return roundOff(roundOff(charged + chargesTotal(otherCharges)) - voucherDiscount + (adjustments ?? 0));
  },
);

export const getTaxBreakUpByHsn = (
  lines: Lines,
  otherCharges: Charges,
  additionalDiscount: Discount,
  partyState: string | undefined,
  branchState: string | undefined,
  gstBusinessType: string,
  salesDiscounts: PartyDiscounts,
  hasExclusiveDiscount: boolean,
  couponDiscount: Discount,
): TaxBreakupRow[] => {
  const inputs = { additionalDiscount, gstBusinessType, salesDiscounts, hasExclusiveDiscount, couponDiscount };
  return taxBreakUpByHsn(calculationOf(lines, otherCharges, inputs), partyState, branchState);
};

/** What the settled vouchers of a receipt or payment come to. */
export const getRPCalculatedTotalAmount = safe(
  (voucherType: string, vouchers: { amount: Amount; isDebit?: boolean }[]) =>
    receiptOrPaymentTotal(voucherType.toLowerCase(), vouchers),
);

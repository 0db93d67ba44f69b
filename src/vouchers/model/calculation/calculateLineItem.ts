import { round, roundOff } from '@/utils/roundOff';
import { isPercent, percentOf } from './discounts';
import { getLineTaxPercentage, getTaxBreakOnTaxAmount } from './gst';
import type { LineItemCalculation, VoucherLineItem } from './types';
import { convert } from './unitConverter';

/** Quantity at the given price, less the line's own discount. */
export const priceLine = (line: VoucherLineItem, price: number) => {
  const qty = Number(line.qty);
  const qtySellPrice = roundOff(price * qty);
  const discountValue = Number(line.discountValue) || 0;
  const discountAmount = roundOff(
    isPercent(line.discountUnit) ? percentOf(qtySellPrice, discountValue) : discountValue * qty,
  );
  return { qtySellPrice, discountAmount, lineAmount: roundOff(qtySellPrice - discountAmount) };
};

/** Prices one line; if its unit changes, the result has the price for the new unit. The line itself stays as it is. */
export const calculateLineItem = (
  line: VoucherLineItem | undefined,
  gstBusinessType: string,
  fromUnit?: string,
  toUnit?: string,
  partyState?: string,
  branchState?: string,
): LineItemCalculation => {
  if (!line || Object.keys(line).length === 0) throw new Error('line item required for calculation');

  const givenPrice = Number(line.unitPrice) || Number(line.unitSellPrice) || 0;
  const changesUnit = fromUnit && toUnit && fromUnit !== toUnit;
  const price = changesUnit ? round(convert(givenPrice, fromUnit).to(toUnit), 4) : givenPrice;
  const { qtySellPrice, discountAmount, lineAmount } = priceLine(line, price);
  const tax = percentOf(lineAmount, getLineTaxPercentage(line.taxPercentage, gstBusinessType));

  return {
    qtySellPrice,
    discountAmount,
    lineAmount,
    lineTax: getTaxBreakOnTaxAmount(tax, partyState, branchState).tax,
    unitPrice: changesUnit ? price : line.unitPrice,
    unit: changesUnit ? toUnit : line.unit,
  };
};

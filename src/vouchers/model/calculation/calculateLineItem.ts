import { round, roundOff } from '../../../utils/roundOff';
import { isPercent, percentOf } from './discounts';
import { getTaxBreakOnTaxAmount } from './gst';
import type { LineItemCalculation, VoucherLineItem } from './types';
import { convert } from './unitConverter';

/** Quantity at the given price, less the line's own discount. */
export const priceLine = (line: VoucherLineItem, price: number, discountValue: number) => {
  const qty = Number(line.qty);
  const qtySellPrice = roundOff(price * qty);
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

  const changesUnit = fromUnit && toUnit && fromUnit !== toUnit;
  const unitPrice = changesUnit
    ? round(convert(1, fromUnit).to(toUnit) * Number(line.unitPrice ?? 0), 4)
    : line.unitPrice;
  const price = Number(unitPrice) || Number(line.unitSellPrice) || 0;
  const { qtySellPrice, discountAmount, lineAmount } = priceLine(line, price, Number(line.discountValue) || 0);
  const tax = gstBusinessType === 'regular' ? percentOf(lineAmount, Number(line.taxPercentage ?? 0)) : 0;

  return {
    qtySellPrice,
    discountAmount,
    lineAmount,
    lineTax: getTaxBreakOnTaxAmount(tax, partyState, branchState).tax,
    unitPrice,
    unit: changesUnit ? toUnit : line.unit,
  };
};

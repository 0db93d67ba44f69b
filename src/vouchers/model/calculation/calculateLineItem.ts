import { round, roundOff } from '../../../utils/roundOff';
import { isPercent, percentOf } from './discounts';
import { getLineTaxPercentage, getTaxBreakOnTaxAmount } from './gst';
import type { CalculationInputs, LineItemCalculation, VoucherLineItem } from './types';
import { convert } from './unitConverter';

/** Quantity at the given price, less the line's own discount. */
export const amountsOf = (line: VoucherLineItem, price: number, discountValue: number) => {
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
  const { qtySellPrice, discountAmount, lineAmount } = amountsOf(line, price, Number(line.discountValue) || 0);
  const tax = percentOf(lineAmount, getLineTaxPercentage(line.taxPercentage, gstBusinessType));

  return {
    qtySellPrice,
    discountAmount,
    lineAmount,
    lineTax: getTaxBreakOnTaxAmount(tax, partyState, branchState).tax,
    unitPrice,
    unit: changesUnit ? toUnit : line.unit,
  };
};

/** The line with its figures. One that has them already stays the same record. */
export const priceLine = (
  line: VoucherLineItem,
  { gstBusinessType = '', partyState, branchState }: CalculationInputs,
): VoucherLineItem => {
  const price = calculateLineItem(line, gstBusinessType, undefined, undefined, partyState, branchState);
  const qtySellPrice = price.qtySellPrice || 0;
  const discountAmount = price.discountAmount || 0;
  const lineAmount = price.lineAmount || 0;
  const taxAmount = price.lineTax || 0;
  const isPriced =
    line.qtySellPrice === qtySellPrice &&
    line.discountAmount === discountAmount &&
    line.lineAmount === lineAmount &&
    line.taxAmount === taxAmount;
  if (isPriced) return line;
  // Spread would give each copy a hidden shape of its own: a thousand of them take ten times as long to read.
  return Object.assign({}, line, { qtySellPrice, discountAmount, lineAmount, taxAmount });
};

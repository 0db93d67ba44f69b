import { round, roundOff } from '../../../utils/roundOff';
import { isPercent, percentOf } from './discounts';
import { getLineTaxPercentage, getTaxBreakOnTaxAmount } from './gst';
import type { CalculationInputs, LineItemCalculation, VoucherLineItem } from './types';
import { convert } from './unitConverter';

/** Calculates the amounts of a line: quantity times price, less the line's own discount. */
export const amountsOf = (line: VoucherLineItem, price: number, discountValue: number) => {
  const qty = Number(line.qty);
  const qtySellPrice = roundOff(price * qty);
  const discountAmount = roundOff(
    isPercent(line.discountUnit) ? percentOf(qtySellPrice, discountValue) : discountValue * qty,
  );
  return { qtySellPrice, discountAmount, lineAmount: roundOff(qtySellPrice - discountAmount) };
};

/** Prices one line. If its unit changes, the unit price is converted. The given line is not modified. */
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

/** Adds the calculated amounts to a line. Returns the same object if it has them already. */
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
  // Not an object spread: the JavaScript engine would give each copy its own hidden class, which makes reading a
  // thousand lines ten times slower.
  return Object.assign({}, line, { qtySellPrice, discountAmount, lineAmount, taxAmount });
};

import { roundOff } from '../../utils/roundOff';
import type { RateCodeFormula } from '../types';

/** Leaves both prices unchanged, and joins them with "+". */
export const defaultRateCode: RateCodeFormula = {
  wsp1: '*',
  wspAccumulator1: 1,
  wsp2: '+',
  wspAccumulator2: 0,
  rsp1: '*',
  rspAccumulator1: 1,
  rsp2: '+',
  rspAccumulator2: 0,
  separator: '+',
};

/** The formula as the group form shows it. */
export const rateCodeSummary = (formula: RateCodeFormula): string => {
  const { wsp1, wspAccumulator1, wsp2, wspAccumulator2, rsp1, rspAccumulator1, rsp2, rspAccumulator2 } = formula;
  const wsp = `{ WSP ${wsp1} ${wspAccumulator1} ${wsp2} ${wspAccumulator2} }`;
  const rsp = `{ RSP ${rsp1} ${rspAccumulator1} ${rsp2} ${rspAccumulator2} }`;
  return `${wsp} ${formula.separator} ${rsp}`;
};

/** Calculates one step of a rate code. An unknown operator adds. */
const calculateBySymbol = (symbol: string, a: number, b: number): number => {
  if (symbol === '-') return a - b;
  if (symbol === '*') return a * b;
  if (symbol === '/') return a / b;
  return a + b;
};

/** The code printed on an item's labels: its two selling prices, disguised so that only the shop can read them. */
export const getRateCode = (wsp: number, rsp: number, formula: RateCodeFormula = defaultRateCode): string => {
  const first = calculateBySymbol(formula.wsp1, wsp, formula.wspAccumulator1);
  const second = calculateBySymbol(formula.rsp1, rsp, formula.rspAccumulator1);
  const wspCode = calculateBySymbol(formula.wsp2, first, formula.wspAccumulator2);
  const rspCode = calculateBySymbol(formula.rsp2, second, formula.rspAccumulator2);
  return ` ${roundOff(wspCode)}${formula.separator}${roundOff(rspCode)}`;
};

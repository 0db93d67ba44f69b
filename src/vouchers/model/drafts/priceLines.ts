import { freeze } from '@reduxjs/toolkit';
import { isEqual } from 'es-toolkit';
import { round, roundOff } from '@/utils/roundOff';
import type { VoucherLineItem } from '../calculation/types';
import { voucherCalculation } from '../calculation/voucherCalculation';
import type { CalculatedDraft } from '../types';

export interface PricingTerms {
  gstBusinessType: string;
  partyState: string;
  branchState: string;
}

/** Lines with their prices, the terms that these were made under, and what the lines come to. */
export interface PricedLines {
  lines: VoucherLineItem[];
  terms?: PricingTerms;
  qty: number;
  lineAmount: number;
  qtySellPrice: number;
}

const noLines: PricedLines = { lines: [], qty: 0, lineAmount: 0, qtySellPrice: 0 };

/** What is known of a list of lines, for as long as somebody holds it. */
const knownLists = new WeakMap<VoucherLineItem[], PricedLines>();

/** Of a party or branch that is not chosen yet, no state is known. */
export const termsOf = ({ gstBusinessType, party, voucherDetails }: CalculatedDraft): PricingTerms => ({
  gstBusinessType,
  partyState: party?.state ?? '',
  branchState: voucherDetails.branch?.state ?? '',
});

export const priceLine = (line: VoucherLineItem, { gstBusinessType, partyState, branchState }: PricingTerms) => {
  const { unit } = line;
  const price = voucherCalculation.calculateLineItem(line, gstBusinessType, unit, unit, partyState, branchState);
  return {
    ...line,
    qtySellPrice: price.qtySellPrice || 0,
    discountAmount: price.discountAmount || 0,
    taxAmount: price.lineTax || 0,
    lineAmount: price.lineAmount || 0,
  };
};

/**
 * Prices the lines of a voucher after a change. Lines that stand where they stood before it keep their records: the work
 * grows with the change, not with the voucher.
 */
export const priceLines = (
  lines: VoucherLineItem[],
  terms: PricingTerms,
  linesBefore: VoucherLineItem[],
): PricedLines => {
  const known = knownLists.get(lines);
  if (known && isEqual(known.terms, terms)) return known;

  const before = knownLists.get(linesBefore) ?? noLines;
  const isUnderSameTerms = isEqual(before.terms, terms);
  const priced = { ...before, terms, lines: [...lines] };
  const count = (line: VoucherLineItem, sign: 1 | -1) => {
    // A half-typed quantity is no number yet, and NaN would never leave the sum again.
    priced.qty += sign * (Number(line.qty) || 0);
    priced.lineAmount += sign * (line.lineAmount ?? 0);
    priced.qtySellPrice += sign * (line.qtySellPrice ?? 0);
  };

  const length = Math.max(lines.length, before.lines.length);
  for (let index = 0; index < length; index += 1) {
    const line = lines[index];
    const lineBefore = before.lines[index];
    if (isUnderSameTerms && line === lineBefore) continue;
    if (lineBefore) count(lineBefore, -1);
    if (line) {
      priced.lines[index] = freeze(priceLine(line, terms), true);
      count(priced.lines[index], 1);
    }
  }
  priced.qty = round(priced.qty, 6);
  priced.lineAmount = roundOff(priced.lineAmount);
  priced.qtySellPrice = roundOff(priced.qtySellPrice);

  // A list that is frozen already spares the store a look at each of its lines.
  knownLists.set(freeze(priced.lines), priced);
  return priced;
};

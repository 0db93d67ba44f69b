import { roundOff } from '../../../utils/roundOff';
import { isSameState } from '../../../utils/states';
import type { Amount, GstSplit } from './types';

/**
 * Splits a tax amount: IGST between two states, CGST and SGST within one. Each half is rounded, so their sum can be a
 * paisa more than the amount. A party without a state counts as being in the branch's state.
 */
export const getTaxBreakOnTaxAmount = (taxAmount: number, partyState?: string, branchState?: string): GstSplit => {
  if (partyState?.trim() && !isSameState(partyState, branchState)) {
    const igst = roundOff(taxAmount);
    return { tax: igst, igst, cgst: 0, sgst: 0 };
  }
  const half = roundOff(taxAmount / 2);
  return { tax: roundOff(half + half), igst: 0, cgst: half, sgst: half };
};

/** Only a regular business charges GST. */
export const getLineTaxPercentage = (taxPercentage: Amount | undefined, gstBusinessType?: string): number =>
  gstBusinessType === 'regular' ? roundOff(taxPercentage ?? 0) : 0;

import { roundOff } from '../../../utils/roundOff';
import type { RoundOffCandidate } from './types';

/** The bill as it is and the whole amounts below and above it. A whole bill has nothing to round off. */
export const roundOffCandidates = (bill: number): RoundOffCandidate[] => {
  const fraction = roundOff(bill) % 1;
  if (!fraction) return [];
  return [bill, Math.floor(bill), Math.ceil(bill)].map((outputValue) => ({
    offset: roundOff(outputValue - bill),
    outputValue,
  }));
};

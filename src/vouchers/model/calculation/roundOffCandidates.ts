import { roundOff } from '../../../utils/roundOff';
import type { RoundOffCandidate } from './types';

/**
 * What brings a bill to an amount that vouchers have come to together. Each was rounded off by less than a rupee, and they
 * differ by some paise more, as each rounds its own steps. A greater difference has other causes, such as another GST, which
 * no round-off may hide.
 */
export const roundOffTo = (amount: number, bill: number, vouchers: number): number => {
  const missing = roundOff(amount - bill);
  return Math.abs(missing) < vouchers + 1 ? missing : 0;
};

/** The bill as it is and the whole amounts below and above it. A whole bill has nothing to round off. */
export const roundOffCandidates = (bill: number): RoundOffCandidate[] => {
  const fraction = roundOff(bill) % 1;
  if (!fraction) return [];
  return [bill, Math.floor(bill), Math.ceil(bill)].map((outputValue) => ({
    offset: roundOff(outputValue - bill),
    outputValue,
  }));
};

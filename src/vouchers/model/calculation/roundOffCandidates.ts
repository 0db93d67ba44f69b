import { roundOff } from '../../../utils/roundOff';
import type { RoundOffCandidate } from './types';

/**
 * What brings a bill to an amount that vouchers have come to together. Each was rounded off by less than a rupee. A greater
 * difference has other causes, such as charges that now bear the GST of all lines, and no round-off may hide it.
 */
export const roundOffTo = (amount: number, bill: number, vouchers: number): number => {
  const missing = roundOff(amount - bill);
  return Math.abs(missing) < vouchers ? missing : 0;
};

/**
 * The bill as it is and the whole amounts below and above it. A whole bill has nothing to round off. The party's terms may
 * leave parts of a paisa, which no round-off can take away: it counts from the amount to the paisa.
 */
export const roundOffCandidates = (bill: number): RoundOffCandidate[] => {
  const amount = roundOff(bill);
  if (!(amount % 1)) return [];
  const whole = [Math.floor(amount), Math.ceil(amount)];
  return [
    { offset: 0, outputValue: bill },
    ...whole.map((outputValue) => ({ offset: roundOff(outputValue - amount), outputValue })),
  ];
};

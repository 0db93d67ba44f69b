import { roundOff } from '../../../utils/roundOff';
import type { RoundOffCandidate } from './types';

/**
 * The round-off that brings a combined bill to `amount`, the sum of its vouchers' totals. Each voucher was rounded off
 * by less than a rupee. A larger difference has other causes, such as charges that are now taxed at the rates of all
 * lines, and must not be hidden in the round-off.
 */
export const roundOffTo = (amount: number, bill: number, vouchers: number): number => {
  const missing = roundOff(amount - bill);
  return Math.abs(missing) < vouchers ? missing : 0;
};

/**
 * The bill as it is, and the whole rupees below and above it. Empty for a bill in whole rupees. A party discount may
 * leave fractions of a paisa, so the offsets start from the amount rounded to the paisa.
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

import { roundOff } from '../../../utils/roundOff';
import type { RoundOffCandidate } from './types';

/**
 * The round-off that makes a combined bill equal to `amount`, the sum of its vouchers' totals. Each voucher was rounded
 * by less than a rupee, so a larger difference has other causes, such as charges that are now taxed at another rate.
 * The round-off must not hide it and is 0 then.
 */
export const roundOffTo = (amount: number, bill: number, vouchers: number): number => {
  const missing = roundOff(amount - bill);
  return Math.abs(missing) < vouchers ? missing : 0;
};

/**
 * The amounts that the user can round a bill to: its exact total, and the whole rupees below and above it. Empty if the
 * total is in whole rupees. A party discount can leave fractions of a paisa, which are rounded away first.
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

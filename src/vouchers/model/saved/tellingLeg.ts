import type { Leg } from '../types';

/** The ledger account by which people know a voucher: its party rather than the cash box, and this rather than any other. */
export const tellingLeg = <Booked extends Pick<Leg, 'refPath'>>(legs: readonly Booked[]): Booked | undefined =>
  legs.find(({ refPath = '' }) => /sundry-(creditor|debtor)/.test(refPath)) ??
  legs.find(({ refPath = '' }) => refPath.includes('cash-in-hand')) ??
  legs.at(0);

import { uniq } from 'es-toolkit';
import type { Leg } from '../types';

export const isOfParty = ({ refPath = '' }: Pick<Leg, 'refPath'>): boolean => /sundry-(creditor|debtor)/.test(refPath);

/**
 * The ledger accounts by which people know a voucher: its parties, of whom a receipt may have several, rather than the cash
 * box, and this rather than any other.
 */
export const tellingNames = (legs: readonly Pick<Leg, 'refPath' | 'refAccountName'>[]): string => {
  const parties = legs.filter(isOfParty);
  const [other] = [...legs.filter(({ refPath = '' }) => refPath.includes('cash-in-hand')), ...legs];
  return uniq((parties.length ? parties : [other]).map((leg) => leg?.refAccountName ?? '')).join(', ');
};

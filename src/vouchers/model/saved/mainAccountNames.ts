import { uniq } from 'es-toolkit';
import type { Leg } from '../types';

export const isOfParty = ({ refPath = '' }: Pick<Leg, 'refPath'>): boolean => /sundry-(creditor|debtor)/.test(refPath);

/**
 * The account names that identify a voucher in a list: its parties (a receipt can have several), else the cash box,
 * else its first account.
 */
export const mainAccountNames = (legs: readonly Pick<Leg, 'refPath' | 'refAccountName'>[]): string => {
  const parties = legs.filter(isOfParty);
  const [other] = [...legs.filter(({ refPath = '' }) => refPath.includes('cash-in-hand')), ...legs];
  return uniq((parties.length ? parties : [other]).map((leg) => leg?.refAccountName ?? '')).join(', ');
};

import type { AccountStatementEntry } from '@/parties/types';

const isParty = (path = '') => path.includes('sundry-creditor') || path.includes('sundry-debtor');
const isCash = (path = '') => path.includes('cash-in-hand');

/** The account on the other side of an entry: the party rather than the cash box, and this rather than any other. */
export const counterAccountOf = ({ transactions = [] }: AccountStatementEntry, accountId: string): string => {
  const others = transactions.filter(({ refAccountId }) => String(refAccountId) !== String(accountId));
  const counter =
    others.find(({ refPath }) => isParty(refPath)) ?? others.find(({ refPath }) => isCash(refPath)) ?? others.at(0);
  return counter?.refAccountName ?? '';
};

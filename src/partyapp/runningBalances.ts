import { createSelector } from '@reduxjs/toolkit';
import type { PartiesState } from '@/parties/partiesReducer';
import type { AccountStatementEntry, BalanceSummary } from '@/parties/types';
import type { AppState } from '@/services/state';

/** An entry of a statement that knows on which side the account stands after it. */
export type EntryWithSide = AccountStatementEntry & { isBalanceDebit: boolean };

const inPaise = (rupees: number): number => Math.round(Number(rupees) * 100);

const signed = ({ balance, isBalanceDebit }: BalanceSummary): number =>
  isBalanceDebit ? inPaise(balance) : -inPaise(balance);

/** The entries tell their running balance without a sign: its side is what they add up to, from the opening balance on. */
export const withSides = (
  entries: readonly AccountStatementEntry[],
  opening: PartiesState['openingBalance'],
): EntryWithSide[] => {
  let balance = opening ? signed(opening) : 0;
  return entries.map((entry) => {
    balance += inPaise(entry.debit) - inPaise(entry.credit);
    return { ...entry, isBalanceDebit: balance >= 0 };
  });
};

/** The statement on screen. */
export const entriesWithSides = createSelector(
  ({ parties }: AppState) => parties.statement.list,
  ({ parties }: AppState) => parties.openingBalance,
  withSides,
);

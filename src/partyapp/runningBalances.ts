import { createSelector } from '@reduxjs/toolkit';
import type { PartiesState } from '@/parties/partiesReducer';
import type { AccountStatementEntry, BalanceSummary } from '@/parties/types';
import type { AppState } from '@/services/state';

/** A statement entry, with the information whether the balance after it is a debit. */
export type EntryWithSide = AccountStatementEntry & { isBalanceDebit: boolean };

const inPaise = (rupees: number): number => Math.round(Number(rupees) * 100);

const signed = ({ balance, isBalanceDebit }: BalanceSummary): number =>
  isBalanceDebit ? inPaise(balance) : -inPaise(balance);

/**
 * Finds out whether the balance after each entry is a debit, since the backend sends it without a sign. To do so, adds
 * up all entries from the opening balance on.
 */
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

/** The entries of the statement on screen. */
export const entriesWithSides = createSelector(
  ({ parties }: AppState) => parties.statement.list,
  ({ parties }: AppState) => parties.openingBalance,
  withSides,
);

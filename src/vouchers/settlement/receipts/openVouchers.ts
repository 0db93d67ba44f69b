import { createSelector } from '@reduxjs/toolkit';
import type { AppState } from '@/services/state';
import { idOf } from './settledVouchers';
import type { AgainstVoucherRow } from './types';

const withoutThose = (rows: AgainstVoucherRow[], others: AgainstVoucherRow[]): AgainstVoucherRow[] => {
  const ids = new Set(others.map(idOf));
  return ids.size > 0 ? rows.filter((row) => !ids.has(idOf(row))) : rows;
};

/**
 * What can be settled of a ledger account. To the backend, the vouchers that the opened receipt had settled are paid, or
 * paid in part: they stand first, with what they owe without this receipt.
 */
export const openVouchersOf = (accountId: string) =>
  createSelector(
    ({ receipt }: AppState) => receipt.againstVoucher,
    ({ receipt }: AppState) => receipt.savedVouchers,
    (againstVoucher, savedVouchers) => {
      const saved = savedVouchers.filter(({ refAccountId }) => refAccountId === accountId);
      return [...saved, ...withoutThose(againstVoucher, saved)];
    },
  );

/** The same without those that the particular on screen settles already. */
export const unrecordedVouchersOf = (accountId: string) =>
  createSelector(openVouchersOf(accountId), ({ receipt }: AppState) => receipt.recordedVouchers, withoutThose);

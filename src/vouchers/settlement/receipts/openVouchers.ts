import { createSelector } from '@reduxjs/toolkit';
import type { AppState } from '@/services/state';
import { idOf } from './settledVouchers';
import type { AgainstVoucherRow } from './types';

const excludeVouchers = (rows: AgainstVoucherRow[], others: AgainstVoucherRow[]): AgainstVoucherRow[] => {
  const ids = new Set(others.map(idOf));
  return ids.size > 0 ? rows.filter((row) => !ids.has(idOf(row))) : rows;
};

/**
 * The vouchers of a ledger account that can be settled. Those settled by the opened receipt come first. The backend has
 * already deducted the receipt from them, so they are listed with the amount that was due without it.
 */
export const openVouchersOf = (accountId: string) =>
  createSelector(
    ({ receipt }: AppState) => receipt.againstVoucher,
    ({ receipt }: AppState) => receipt.savedVouchers,
    (againstVoucher, savedVouchers) => {
      const saved = savedVouchers.filter(({ refAccountId }) => refAccountId === accountId);
      return [...saved, ...excludeVouchers(againstVoucher, saved)];
    },
  );

/** Leaves out the vouchers that the user has already selected. */
export const unrecordedVouchersOf = (accountId: string) =>
  createSelector(openVouchersOf(accountId), ({ receipt }: AppState) => receipt.recordedVouchers, excludeVouchers);

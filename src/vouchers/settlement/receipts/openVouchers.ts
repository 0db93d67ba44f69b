import { createSelector } from '@reduxjs/toolkit';
import type { AppState } from '@/services/state';
import { idOf } from './settledVouchers';
import type { AgainstVoucherRow } from './types';

const excludeVouchers = (rows: AgainstVoucherRow[], others: AgainstVoucherRow[]): AgainstVoucherRow[] => {
  const ids = new Set(others.map(idOf));
  return ids.size > 0 ? rows.filter((row) => !ids.has(idOf(row))) : rows;
};

/**
 * The vouchers of a ledger account that can be settled. The backend already counts those settled by the opened receipt
 * as paid, in full or in part. They are listed first, with the amount due without this receipt.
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

/** The same, without the vouchers that the particular on screen already settles. */
export const unrecordedVouchersOf = (accountId: string) =>
  createSelector(openVouchersOf(accountId), ({ receipt }: AppState) => receipt.recordedVouchers, excludeVouchers);

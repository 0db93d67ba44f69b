import { createSelector } from '@reduxjs/toolkit';
import type { PageSource } from '@/services/paging';
import type { AppState } from '@/services/state';
import { receiptActions } from './receiptActions';
import { idOf } from './settledVouchers';
import type { AgainstVoucherRow } from './types';

const PAGE_SIZE = 10;

const withoutThose = (rows: AgainstVoucherRow[], others: AgainstVoucherRow[]): AgainstVoucherRow[] => {
  const ids = new Set(others.map(idOf));
  return ids.size > 0 ? rows.filter((row) => !ids.has(idOf(row))) : rows;
};

/**
 * What can be settled of a ledger account. To the backend, the vouchers that the opened receipt had settled are paid, or
 * paid in part: they stand first, with what they owe without this receipt.
 */
const openVouchersOf = (accountId: string) =>
  createSelector(
    ({ receipt }: AppState) => receipt.againstVoucher,
    ({ receipt }: AppState) => receipt.savedVouchers,
    (againstVoucher, savedVouchers) => {
      const saved = savedVouchers.filter(({ refAccountId }) => refAccountId === accountId);
      return [...saved, ...withoutThose(againstVoucher, saved)];
    },
  );

const pagesOf = (
  accountId: string,
  select: (state: AppState) => AgainstVoucherRow[],
): PageSource<AgainstVoucherRow> => ({
  load: (options) =>
    receiptActions.getAgainstVouchersForCompanyAccounts({ ...options, businessId: accountId, hits: PAGE_SIZE }),
  pagesOf: (state) => ({
    rows: select(state),
    totalPages: state.receipt.totalAgainstVoucherPages,
    loadedBy: state.receipt.loadedBy,
  }),
});

export const openVoucherPages = (accountId: string) => pagesOf(accountId, openVouchersOf(accountId));

/** The same without those that the particular on screen settles already. */
export const unrecordedVoucherPages = (accountId: string) =>
  pagesOf(
    accountId,
    createSelector(openVouchersOf(accountId), ({ receipt }: AppState) => receipt.recordedVouchers, withoutThose),
  );

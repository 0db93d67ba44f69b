import type { PageSource } from '@/services/paging';
import type { AppState } from '@/services/state';
import { receiptActions } from './receiptActions';
import type { AgainstVoucherRow } from './types';

const PAGE_SIZE = 10;

const pagesOf =
  (select: (state: AppState) => AgainstVoucherRow[]): PageSource<AgainstVoucherRow>['pagesOf'] =>
  (state) => ({
    rows: select(state),
    totalPages: state.receipt.totalAgainstVoucherPages,
    loadedBy: state.receipt.loadedBy,
  });

/** Loads a ledger account's open vouchers page by page. `select` picks which of the loaded vouchers are shown. */
export const openVoucherPages = (
  accountId: string,
  select: (state: AppState) => AgainstVoucherRow[],
): PageSource<AgainstVoucherRow> => ({
  load: (options) =>
    receiptActions.getAgainstVouchersForCompanyAccounts({ ...options, businessId: accountId, hits: PAGE_SIZE }),
  pagesOf: pagesOf(select),
});

/** Loads the open vouchers of a party. The backend sends all of them at once. */
export const openVouchersOfParty = (
  partyId: string,
  select: (state: AppState) => AgainstVoucherRow[],
): PageSource<AgainstVoucherRow> => ({
  load: ({ onSuccess, onFailure, loadedBy }) =>
    receiptActions.getAgainstVouchersForCompany(partyId, onSuccess, onFailure, loadedBy),
  pagesOf: pagesOf(select),
});

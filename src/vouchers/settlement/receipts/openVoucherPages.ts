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

/** The open vouchers of a ledger account, page by page. `select` picks the loaded rows that are shown. */
export const openVoucherPages = (
  accountId: string,
  select: (state: AppState) => AgainstVoucherRow[],
): PageSource<AgainstVoucherRow> => ({
  load: (options) =>
    receiptActions.getAgainstVouchersForCompanyAccounts({ ...options, businessId: accountId, hits: PAGE_SIZE }),
  pagesOf: pagesOf(select),
});

/** The open vouchers of a party, which the backend sends all at once. */
export const openVouchersOfParty = (
  partyId: string,
  select: (state: AppState) => AgainstVoucherRow[],
): PageSource<AgainstVoucherRow> => ({
  load: ({ onSuccess, onFailure, loadedBy }) =>
    receiptActions.getAgainstVouchersForCompany(partyId, onSuccess, onFailure, loadedBy),
  pagesOf: pagesOf(select),
});

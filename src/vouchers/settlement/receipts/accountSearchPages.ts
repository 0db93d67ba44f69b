import { companiesAccountsActions } from '@/company/companiesAccountsActions';
import type { CompanyAccount } from '@/company/types';
import type { PageSource } from '@/services/paging';

/** Ledger accounts found by their name. */
export const accountSearchPages: PageSource<CompanyAccount, { searchText: string }> = {
  load: companiesAccountsActions.getPaginatedCompanyAccount,
  pagesOf: ({ receiptAccounts: { accountList, totalPage, loadedBy } }) => ({
    rows: accountList,
    totalPages: totalPage,
    loadedBy,
  }),
};

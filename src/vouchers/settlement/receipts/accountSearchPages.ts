import { companiesAccountsActions } from '@/company/companiesAccountsActions';
import type { CompanyAccount } from '@/company/types';
import type { PageSource } from '@/services/paging';

/** Searches the ledger accounts by name. */
export const accountSearchPages: PageSource<CompanyAccount, { searchText: string }> = {
  load: companiesAccountsActions.getPaginatedCompanyAccount,
  pagesOf: ({ receiptAccounts: { accountList, totalPage, loadedBy } }) => ({
    rows: accountList,
    totalPages: totalPage,
    loadedBy,
  }),
};

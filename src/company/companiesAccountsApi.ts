import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import { sentWith } from '@/services/requestKeys';
import type { AccountGroup, AccountPage, BankAccount, BankAccountChange, CompanyAccount, NewAccount } from './types';

export const companiesAccountsApi = {
  getCompanyAccounts: (companyId: string): Promise<CompanyAccount[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/accounts`).then(extractData),
  /** `type` is an account type such as "sales-accounts". */
  getCompanyAccountType: (companyId: string, type: string): Promise<CompanyAccount[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/accounts/${type}`).then(extractData),
  getCompanyExpenseAccounts: (companyId: string): Promise<CompanyAccount[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/accounts/indirect-expenses`).then(extractData),
  getCompanyAccountGroups: (companyId: string, companyToken: string): Promise<AccountGroup[]> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/account-groups`, { headers: { authorize: companyToken } })
      .then(extractData),
  addAccount: (companyId: string, account: NewAccount, key: string): Promise<CompanyAccount> =>
    companyAuthFetch.post(path`/i-companies/${companyId}/accounts`, account, sentWith(key)).then(extractData),
  getPaginatedCompanyAccounts: (
    companyId: string,
    companyToken: string,
    page: number,
    searchText = '',
  ): Promise<AccountPage> =>
    companyAuthFetch
      .get(
        path`/i-companies/${companyId}/accounts/page/${page}?` +
          (searchText && path`searchText=${searchText}&`) +
          'searchBy=name',
        { headers: { authorize: companyToken } },
      )
      .then(extractData),

  getBankAccounts: (companyId: string): Promise<BankAccount[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/i-banks`).then(extractData),
  addBankAccount: (companyId: string, bankAccount: Omit<BankAccount, 'id'>, key: string): Promise<BankAccount> =>
    companyAuthFetch.post(path`/i-companies/${companyId}/i-bank`, bankAccount, sentWith(key)).then(extractData),
  updateBankAccount: (companyId: string, bankAccount: BankAccountChange): Promise<BankAccount> =>
    companyAuthFetch.put(path`/i-companies/${companyId}/i-banks/${bankAccount.id}`, bankAccount).then(extractData),
};

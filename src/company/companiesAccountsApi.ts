import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import type { AccountPage, CompanyAccount } from './types';

export const companiesAccountsApi = {
  /** `type` is an account type such as "sales-accounts". */
  getCompanyAccountType: (companyId: string, type: string): Promise<CompanyAccount[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/accounts/${type}`).then(extractData),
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
};

import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import type { CompanyAccount } from './types';

export const companiesAccountsApi = {
  /** `type` is an account type such as "sales-accounts". */
  getCompanyAccountType: (companyId: string, type: string): Promise<CompanyAccount[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/accounts/${type}`).then(extractData),
};

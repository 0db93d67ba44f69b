import { selectedCompanyId } from '@/services/task';
import { companiesAccountsApi } from './companiesAccountsApi';
import type { CompanyAccount } from './types';

/** The open company's ledger accounts of one account type. */
export const getAccountForType = async ({ type }: { type: string }): Promise<CompanyAccount[]> =>
  companiesAccountsApi.getCompanyAccountType(await selectedCompanyId(), type);

import { ActionTypes } from '@/services/ActionTypes';
import { countRequests } from '@/services/latestRequest';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { PageOptions } from '@/services/paging';
import type { AppTask } from '@/services/state';
import { companyTask, selectedCompanyId } from '@/services/task';
import { companiesAccountsApi } from './companiesAccountsApi';
import type { CompanyAccount } from './types';

const { receipt } = ActionTypes;

const countPageRequest = countRequests();

/** The open company's ledger accounts of one account type. */
export const getAccountForType = async ({ type }: { type: string }): Promise<CompanyAccount[]> =>
  companiesAccountsApi.getCompanyAccountType(await selectedCompanyId(), type);

export const companiesAccountsActions = {
  /** Ledger accounts by name, for the accounts tab and the account search alike. */
  getPaginatedCompanyAccount:
    ({
      page = 1,
      searchText,
      loadedBy,
      onSuccess,
      onFailure,
    }: PageOptions & { searchText?: string }): AppTask<Promise<void>> =>
    (dispatch) => {
      const isLatest = countPageRequest();
      return companyTask({
        ask: async (companyId) => {
          const token = (await localStorageHelper.getItemFromStorage(StorageKeys.COMPANY_ACCESS_TOKEN)) ?? '';
          return companiesAccountsApi.getPaginatedCompanyAccounts(companyId, token, page, searchText);
        },
        done: (accounts) => {
          const type = page === 1 ? receipt.GET_ACCOUNTS_VOUCHER_SUCCESS : receipt.UPDATE_ACCOUNTS_VOUCHER_SUCCESS;
          if (isLatest()) dispatch({ type, payload: { ...accounts, loadedBy } });
          onSuccess?.();
        },
        failed: (message) => {
          onFailure?.(message);
          dispatch({ type: receipt.GET_ACCOUNTS_VOUCHER_ERROR, payload: { error: message } });
        },
      });
    },
};

import { ErrorTexts } from '@/resources/ErrorTexts';
import { ActionTypes } from '@/services/ActionTypes';
import { createOnce } from '@/services/createOnce';
import { checkForErrors } from '@/services/errors';
import { createRequestCounter } from '@/services/latestRequest';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { PageOptions } from '@/services/paging';
import { type FilledForm, sendChanges } from '@/services/sendChanges';
import type { AppDispatch, AppTask } from '@/services/state';
import {
  type Callbacks,
  companyTask,
  type FormCallbacks,
  selectedCompanyId,
  type Task,
  together,
} from '@/services/task';
import { companiesAccountsApi } from './companiesAccountsApi';
import type { BankAccount, CompanyAccount, NewAccount } from './types';

const { companiesAccounts: types, receipt } = ActionTypes;

const countPageRequest = createRequestCounter();

/** Two of the endpoints expect the company's token a second time, in a header called `authorize`. */
const companyToken = async () => (await localStorageHelper.getItemFromStorage(StorageKeys.COMPANY_ACCESS_TOKEN)) ?? '';

type BankAccountData = Omit<BankAccount, 'id'>;

interface NewRecord<Data> {
  companyId: string;
  data: Data;
}

const createBankAccount = createOnce({
  create: ({ companyId, data }: NewRecord<BankAccountData>, key) =>
    companiesAccountsApi.addBankAccount(companyId, data, key),
  correct: ({ id }, { companyId, data }) => companiesAccountsApi.updateBankAccount(companyId, { id, ...data }),
});

const createAccount = createOnce({
  create: ({ companyId, data }: NewRecord<NewAccount & { replaces?: object[] }>, key) =>
    companiesAccountsApi.addAccount(companyId, data, key),
});

const explain = (failure: unknown) => checkForErrors(failure) || ErrorTexts.somethingWentWrong;

/** The open company's ledger accounts of one account type. */
export const getAccountForType = async ({ type }: { type: string }): Promise<CompanyAccount[]> =>
  companiesAccountsApi.getCompanyAccountType(await selectedCompanyId(), type);

/** Accounts loaded earlier stay in the state when the reply is empty or the request fails. */
const getCompanyAccountForVoucherType = (type: string, dispatch: AppDispatch, failed?: (message: string) => void) =>
  companyTask({
    ask: (companyId) => companiesAccountsApi.getCompanyAccountType(companyId, type),
    done: (data) => {
      if (Array.isArray(data) && data.length > 0) {
        dispatch({ type: types.UPDATE_COMPANY_ACCOUNT_FOR_TYPE, payload: { accountType: type, data } });
      }
    },
    failed,
  });

export const companiesAccountsActions = {
  getCompanyAccounts: (): Task => (dispatch) =>
    companyTask({
      ask: companiesAccountsApi.getCompanyAccounts,
      done: (accounts) => dispatch({ type: types.GET_ACCOUNT_SUCCESS, payload: accounts }),
      failed: (message) => dispatch({ type: types.GET_ACCOUNT_FAILURE, payload: { error: message } }),
    }),

  getCompanyExpenseAccounts:
    ({ onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) =>
      companyTask({
        ask: companiesAccountsApi.getCompanyExpenseAccounts,
        done: (accounts) => {
          dispatch({ type: types.GET_EXPENSE_ACCOUNTS_SUCCESS, payload: accounts });
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: types.GET_EXPENSE_ACCOUNTS_FAILURE, payload: { error: message } });
          onFailure?.(message);
        },
      }),

  getCompanyAccountsForTypes:
    (accountTypes: readonly string[], { onFailure }: Pick<Callbacks, 'onFailure'> = {}): Task =>
    (dispatch) =>
      together(accountTypes.map((type) => getCompanyAccountForVoucherType(type, dispatch, onFailure))),

  getCompanyAccountGroups:
    ({ onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => companiesAccountsApi.getCompanyAccountGroups(companyId, await companyToken()),
        done: (groups) => {
          dispatch({ type: types.ACCOUNT_GROUPS_SUCCESS, payload: groups });
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: types.ACCOUNT_GROUPS_FAILURE, payload: { error: message } });
          onFailure?.(message);
        },
      }),

  addAccounts:
    ({
      data,
      isForVoucher,
      form,
      onSuccess,
      onFailure,
    }: FormCallbacks & { data: NewAccount; isForVoucher?: boolean }): Task =>
    (dispatch) =>
      companyTask({
        // If the account exists, it gets this opening balance. `replaces` names the former ones that the user has seen.
        // A voucher needs a new account, so its form must not replace the balance of another one with the proposed 0.
        ask: (companyId) =>
          sendChanges({ data, record: form }, (_changes, replaces) =>
            createAccount({ companyId, data: isForVoucher ? data : { ...data, replaces } }, form),
          ),
        done: (account) => {
          dispatch({ type: types.ADD_ACCOUNT_SUCCESS, payload: account });
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: types.ADD_ACCOUNT_FAILURE, payload: { error: message } });
          onFailure?.(message);
        },
        explain,
      }),

  clearCreatedAccount: (): AppTask => (dispatch) => {
    dispatch({ type: types.CLEAR_CREATED_ACCOUNT });
  },

  /** Finds ledger accounts by name. Used by the accounts tab and by the account search. */
  getPaginatedCompanyAccount:
    ({ page = 1, searchText, loadedBy, onSuccess, onFailure }: PageOptions & { searchText?: string }): Task =>
    (dispatch) => {
      const isLatest = countPageRequest();
      return companyTask({
        ask: async (companyId) =>
          companiesAccountsApi.getPaginatedCompanyAccounts(companyId, await companyToken(), page, searchText),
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

  // The bank account tasks call `onSuccess` before they dispatch, so that a form closes before the list below it
  // changes.
  getBankAccountsList:
    (onSuccess?: () => void, onFailure?: (message: string) => void): Task =>
    (dispatch) =>
      companyTask({
        ask: companiesAccountsApi.getBankAccounts,
        done: (bankAccounts) => {
          onSuccess?.();
          dispatch({ type: types.LIST_BANK_ACCOUNTS, payload: bankAccounts });
        },
        failed: onFailure,
      }),

  addBankAccount:
    ({ data, form, onSuccess, onFailure }: FormCallbacks & { data: BankAccountData }): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) => createBankAccount({ companyId, data }, form),
        done: (created) => {
          onSuccess?.();
          dispatch({ type: types.ADD_BANK_DETAILS, payload: created });
        },
        failed: onFailure,
      }),

  updateBankAccounts:
    ({ id, onSuccess, onFailure, ...form }: Callbacks & FilledForm<BankAccountData> & { id: string }): Task =>
    (dispatch) =>
      companyTask({
        ask: (companyId) =>
          sendChanges(form, (changes) => companiesAccountsApi.updateBankAccount(companyId, { ...changes, id })),
        done: (updated) => {
          onSuccess?.();
          dispatch({ type: types.UPDATE_BANK_DETAILS, payload: updated });
        },
        failed: onFailure,
      }),
};

import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { AccountGroup, BankAccount, CompanyAccount } from './types';

/** The kinds of ledger account that vouchers are booked to, as the backend names them. */
const ACCOUNT_TYPES = [
  'purchases-accounts',
  'sales-accounts',
  'bank-accounts',
  'cash-in-hand',
  'sales-challan',
  'purchase-challan',
  'sales-estimation',
  'purchases-estimation',
] as const;

export interface CompaniesAccountsState {
  accounts: CompanyAccount[];
  expenseAccounts: CompanyAccount[];
  accountGroups: AccountGroup[];
  /** The ledger account that was created last. Cleared once a screen has selected it. */
  createdAccount?: CompanyAccount;
  /** The ledger accounts of each account type, such as "sales-accounts". */
  companyAccounts: Record<string, CompanyAccount[]>;
  bankAccounts: BankAccount[];
}

declare module '@/services/state' {
  interface AppState {
    companiesAccounts: CompaniesAccountsState;
  }
  interface ActionPayloads extends PayloadsOf<typeof companiesAccountsReducer> {}
}

const initialState: CompaniesAccountsState = {
  accounts: [],
  expenseAccounts: [],
  accountGroups: [],
  companyAccounts: Object.fromEntries(ACCOUNT_TYPES.map((type) => [type, []])),
  bankAccounts: [],
};

const { companiesAccounts } = ActionTypes;

const storeBankAccount = ({ bankAccounts }: CompaniesAccountsState, bankAccount: BankAccount) => {
  const position = bankAccounts.findIndex(({ id }) => id === bankAccount.id);
  bankAccounts.splice(position < 0 ? bankAccounts.length : position, 1, bankAccount);
};

export const companiesAccountsReducer = tableReducer(initialState, {
  [companiesAccounts.GET_ACCOUNT_SUCCESS]: (state, accounts: CompanyAccount[]) => {
    state.accounts = accounts;
  },
  [companiesAccounts.GET_ACCOUNT_FAILURE]: (state) => {
    state.accounts = [];
  },
  [companiesAccounts.GET_EXPENSE_ACCOUNTS_SUCCESS]: (state, accounts: CompanyAccount[]) => {
    state.expenseAccounts = accounts;
  },
  [companiesAccounts.GET_EXPENSE_ACCOUNTS_FAILURE]: (state) => {
    state.expenseAccounts = [];
  },
  [companiesAccounts.ADD_ACCOUNT_SUCCESS]: (state, account: CompanyAccount) => {
    state.accounts.push(account);
    state.createdAccount = account;
  },
  [companiesAccounts.ADD_ACCOUNT_FAILURE]: (state) => {
    state.createdAccount = undefined;
  },
  [companiesAccounts.CLEAR_CREATED_ACCOUNT]: (state) => {
    state.createdAccount = undefined;
  },
  [companiesAccounts.ACCOUNT_GROUPS_SUCCESS]: (state, groups: AccountGroup[]) => {
    state.accountGroups = groups;
  },
  [companiesAccounts.ACCOUNT_GROUPS_FAILURE]: (state) => {
    state.accountGroups = [];
  },
  [companiesAccounts.UPDATE_COMPANY_ACCOUNT_FOR_TYPE]: (
    { companyAccounts },
    { accountType, data }: { accountType: string; data: CompanyAccount[] },
  ) => {
    if (accountType in companyAccounts) companyAccounts[accountType] = data;
  },
  [companiesAccounts.LIST_BANK_ACCOUNTS]: (state, bankAccounts: BankAccount[]) => {
    state.bankAccounts = bankAccounts;
  },
  [companiesAccounts.ADD_BANK_DETAILS]: storeBankAccount,
  [companiesAccounts.UPDATE_BANK_DETAILS]: storeBankAccount,
});

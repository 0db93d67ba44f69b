import { ActionTypes } from '@/services/ActionTypes';
import { appendPage, OUTDATED } from '@/services/paging';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { AccountPage, CompanyAccount } from './types';

export interface ReceiptAccountsState {
  /** Ledger accounts shown on the accounts tab or found by the account search. */
  accountList: CompanyAccount[];
  totalPage: number;
  /** Identifies the list that loaded these accounts, because several screens share this slice. */
  loadedBy?: string;
}

declare module '@/services/state' {
  interface AppState {
    receiptAccounts: ReceiptAccountsState;
  }
  interface ActionPayloads extends PayloadsOf<typeof receiptAccountsReducer> {}
}

type MarkedPage = AccountPage & { loadedBy?: string };

const initialState: ReceiptAccountsState = { accountList: [], totalPage: 0 };

const { companiesAccounts, receipt, parties } = ActionTypes;

/**
 * Makes the lists load their rows again. Changes to parties count too, because each party has a ledger account with its
 * name and address. So do failed requests, because perhaps only the reply was lost.
 */
const outdateRows = (state: ReceiptAccountsState) => {
  state.loadedBy = OUTDATED;
};

export const receiptAccountsReducer = tableReducer(initialState, {
  [receipt.GET_ACCOUNTS_VOUCHER_SUCCESS]: (_state, { data, totalPages, loadedBy }: MarkedPage) => ({
    accountList: data,
    totalPage: totalPages,
    loadedBy,
  }),
  [receipt.UPDATE_ACCOUNTS_VOUCHER_SUCCESS]: (state, { data, loadedBy }: MarkedPage) => {
    appendPage(state.accountList, data);
    state.loadedBy = loadedBy;
  },
  [companiesAccounts.ADD_ACCOUNT_SUCCESS]: outdateRows,
  [companiesAccounts.ADD_ACCOUNT_FAILURE]: outdateRows,
  [parties.ADD_NEW_PARTY_DETAIL_SUCCESS]: outdateRows,
  [parties.ADD_NEW_PARTY_DETAIL_ERROR]: outdateRows,
  [parties.PARTY_DETAIL_OUTDATED]: outdateRows,
});

import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { clearIfQuestionChanged, markOutdated, type PageInfo, type ReportPages } from '@/services/reportPages';
import type { LedgerWiseEntry, LedgerWisePage } from './types';

export interface AllAccountsState extends ReportPages {
  transactions: LedgerWiseEntry[];
  totalDebit: number;
  totalCredit: number;
}

declare module '@/services/state' {
  interface AppState {
    allAccountsReports: AllAccountsState;
  }
  interface ActionPayloads extends PayloadsOf<typeof allAccountsReducer> {}
}

const initialState: AllAccountsState = { transactions: [], totalDebit: 0, totalCredit: 0, totalPages: 0 };

const { reports, voucher } = ActionTypes;

export const allAccountsReducer = tableReducer(initialState, {
  [reports.ALL_ACCOUNT_LIST_REQUEST]: clearIfQuestionChanged(initialState),
  [reports.ALL_ACCOUNT_LIST_SUCCESS]: (state, { data, clear, ...page }: LedgerWisePage & PageInfo) => ({
    ...state,
    ...page,
    ...data,
    transactions: clear ? data.transactions : [...state.transactions, ...data.transactions],
    success: true,
  }),
  [reports.ALL_ACCOUNT_LIST_FAILURE]: (state) => ({ ...state, success: false }),
  [voucher.VOUCHERS_CHANGED]: (state) => markOutdated(state),
});

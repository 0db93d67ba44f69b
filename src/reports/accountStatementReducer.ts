import type { AccountStatementEntry, BalanceSummary } from '@/parties/types';
import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { clearIfQuestionChanged, markOutdated, type PageInfo, type ReportPages } from '@/services/reportPages';
import type { AccountStatementPage } from './types';

export interface AccountStatementState extends ReportPages {
  statement: AccountStatementEntry[];
  /** Absent until the first page has loaded. */
  openingBalanceSummary?: BalanceSummary;
  closingBalanceSummary?: BalanceSummary;
}

declare module '@/services/state' {
  interface AppState {
    accountStatementReport: AccountStatementState;
  }
  interface ActionPayloads extends PayloadsOf<typeof accountStatementReducer> {}
}

const initialState: AccountStatementState = { statement: [], totalPages: 0 };

const { reports, voucher } = ActionTypes;

export const accountStatementReducer = tableReducer(initialState, {
  [reports.ACCOUNT_STATEMENT_LIST_REQUEST]: clearIfQuestionChanged(initialState),
  [reports.ACCOUNT_STATEMENT_LIST_SUCCESS]: (state, { data, clear, ...page }: AccountStatementPage & PageInfo) => ({
    ...state,
    ...page,
    ...data,
    statement: clear ? data.statement : [...state.statement, ...data.statement],
    success: true,
  }),
  [reports.ACCOUNT_STATEMENT_LIST_FAILURE]: (state) => ({ ...state, success: false }),
  [voucher.VOUCHERS_CHANGED]: (state) => markOutdated(state),
});

import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { clearIfQuestionChanged, markOutdated, type PageInfo, type ReportPages } from '@/services/reportPages';
import type { DayBookEntry, DayBookPage } from './types';

export interface DayBookState extends ReportPages {
  accountStatement: DayBookEntry[];
  totalDebit: number;
  totalCredit: number;
}

declare module '@/services/state' {
  interface AppState {
    dayBook: DayBookState;
  }
  interface ActionPayloads extends PayloadsOf<typeof dayBookReducer> {}
}

const initialState: DayBookState = { accountStatement: [], totalDebit: 0, totalCredit: 0, totalPages: 0 };

const { reports, voucher } = ActionTypes;

export const dayBookReducer = tableReducer(initialState, {
  [reports.DAY_BOOK_LIST_REQUEST]: clearIfQuestionChanged(initialState),
  [reports.DAY_BOOK_LIST_SUCCESS]: (state, { data, clear, ...page }: DayBookPage & PageInfo) => ({
    ...state,
    ...page,
    ...data,
    accountStatement: clear ? data.accountStatement : [...state.accountStatement, ...data.accountStatement],
    success: true,
  }),
  [reports.DAY_BOOK_LIST_FAILURE]: (state) => ({ ...state, success: false }),
  [voucher.VOUCHERS_CHANGED]: (state) => markOutdated(state),
});

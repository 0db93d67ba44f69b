import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import {
  askAgain,
  beginLoad,
  changeDate,
  endFailedLoad,
  firstPeriod,
  followFinancialYear,
  type StatementPeriod,
  takeReport,
} from './statementPeriod';
import type { BalanceSheetReport } from './types';

export interface BalanceSheetState extends BalanceSheetReport, StatementPeriod {}

declare module '@/services/state' {
  interface AppState {
    balanceSheet: BalanceSheetState;
  }
  interface ActionPayloads extends PayloadsOf<typeof balanceSheetReducer> {}
}

const initialState = (): BalanceSheetState => ({
  ...firstPeriod(),
  liabilities: [],
  assets: [],
  totalLiabilities: 0,
  totalAssets: 0,
  openingBalanceDiff: 0,
});

const { reports, companies, voucher } = ActionTypes;

export const balanceSheetReducer = tableReducer(initialState, {
  [reports.BALANCE_SHEET_DATE]: changeDate,
  [reports.BALANCE_SHEET_LIST_REQUEST]: (state) => beginLoad(state),
  [reports.BALANCE_SHEET_LIST_SUCCESS]: (state, report: BalanceSheetReport) => takeReport(state, report),
  [reports.BALANCE_SHEET_LIST_FAILURE]: (state) => endFailedLoad(state),
  [voucher.VOUCHERS_CHANGED]: (state) => askAgain(state),
  [companies.GET_COMPANY_SETTINGS_SUCCESS]: followFinancialYear,
  [companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS]: followFinancialYear,
});

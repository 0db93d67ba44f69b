import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { emptyGroup } from './accountGroups';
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
import type { ProfitLossReport } from './types';

export interface ProfitOrLossState extends ProfitLossReport, StatementPeriod {}

declare module '@/services/state' {
  interface AppState {
    profitOrLoss: ProfitOrLossState;
  }
  interface ActionPayloads extends PayloadsOf<typeof profitOrLossReducer> {}
}

const initialState = (): ProfitOrLossState => ({
  ...firstPeriod(),
  directExpenses: [],
  indirectExpenses: [],
  directRevenues: [],
  indirectRevenues: [],
  directExpensesTotal: 0,
  indirectExpensesTotal: 0,
  directRevenuesTotal: 0,
  indirectRevenuesTotal: 0,
  netProfitOrLoss: emptyGroup,
});

const { reports, companies, voucher } = ActionTypes;

export const profitOrLossReducer = tableReducer(initialState, {
  [reports.PROFIT_OR_LOSS_DATE]: changeDate,
  [reports.PROFIT_OR_LOSS_LIST_REQUEST]: (state) => beginLoad(state),
  [reports.PROFIT_OR_LOSS_LIST_SUCCESS]: (state, report: ProfitLossReport) => takeReport(state, report),
  [reports.PROFIT_OR_LOSS_LIST_FAILURE]: (state) => endFailedLoad(state),
  [voucher.VOUCHERS_CHANGED]: (state) => askAgain(state),
  [companies.GET_COMPANY_SETTINGS_SUCCESS]: followFinancialYear,
  [companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS]: followFinancialYear,
});

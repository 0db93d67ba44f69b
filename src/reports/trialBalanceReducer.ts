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
import type { TrialBalanceReport } from './types';

export interface TrialBalanceState extends TrialBalanceReport, StatementPeriod {}

declare module '@/services/state' {
  interface AppState {
    trialBalance: TrialBalanceState;
  }
  interface ActionPayloads extends PayloadsOf<typeof trialBalanceReducer> {}
}

const initialState = (): TrialBalanceState => ({
  ...firstPeriod(),
  transactions: [],
  totalDebit: 0,
  totalCredit: 0,
  openingBalanceDiff: 0,
});

const { reports, companies, voucher } = ActionTypes;

export const trialBalanceReducer = tableReducer(initialState, {
  [reports.TRIAL_BALANCE_DATE]: changeDate,
  [reports.TRIAL_BALANCE_LIST_REQUEST]: (state) => beginLoad(state),
  [reports.TRIAL_BALANCE_LIST_SUCCESS]: (state, report: TrialBalanceReport) => takeReport(state, report),
  [reports.TRIAL_BALANCE_LIST_FAILURE]: (state) => endFailedLoad(state),
  [voucher.VOUCHERS_CHANGED]: (state) => askAgain(state),
  [companies.GET_COMPANY_SETTINGS_SUCCESS]: followFinancialYear,
  [companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS]: followFinancialYear,
});

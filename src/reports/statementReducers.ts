import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { emptyGroup } from './accountGroups';
import {
  beginLoad,
  changeDate,
  endFailedLoad,
  initialStatement,
  outsideChangeHandlers,
  type FinancialStatement,
  storeReport,
} from './financialStatement';
import type { BalanceSheetReport, ProfitLossReport, TrialBalanceReport } from './types';

export interface BalanceSheetState extends BalanceSheetReport, FinancialStatement {}
export interface ProfitOrLossState extends ProfitLossReport, FinancialStatement {}
export interface TrialBalanceState extends TrialBalanceReport, FinancialStatement {}

declare module '@/services/state' {
  interface AppState {
    balanceSheet: BalanceSheetState;
    profitOrLoss: ProfitOrLossState;
    trialBalance: TrialBalanceState;
  }
  interface ActionPayloads
    extends
      PayloadsOf<typeof balanceSheetReducer>,
      PayloadsOf<typeof profitOrLossReducer>,
      PayloadsOf<typeof trialBalanceReducer> {}
}

const { reports } = ActionTypes;

const emptyBalanceSheet = (): BalanceSheetState => ({
  ...initialStatement(),
  liabilities: [],
  assets: [],
  totalLiabilities: 0,
  totalAssets: 0,
  openingBalanceDiff: 0,
});

export const balanceSheetReducer = tableReducer(emptyBalanceSheet, {
  ...outsideChangeHandlers,
  [reports.BALANCE_SHEET_DATE]: changeDate,
  [reports.BALANCE_SHEET_LIST_REQUEST]: beginLoad,
  [reports.BALANCE_SHEET_LIST_SUCCESS]: storeReport<BalanceSheetReport>,
  [reports.BALANCE_SHEET_LIST_FAILURE]: endFailedLoad,
});

const emptyProfitOrLoss = (): ProfitOrLossState => ({
  ...initialStatement(),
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

export const profitOrLossReducer = tableReducer(emptyProfitOrLoss, {
  ...outsideChangeHandlers,
  [reports.PROFIT_OR_LOSS_DATE]: changeDate,
  [reports.PROFIT_OR_LOSS_LIST_REQUEST]: beginLoad,
  [reports.PROFIT_OR_LOSS_LIST_SUCCESS]: storeReport<ProfitLossReport>,
  [reports.PROFIT_OR_LOSS_LIST_FAILURE]: endFailedLoad,
});

const emptyTrialBalance = (): TrialBalanceState => ({
  ...initialStatement(),
  transactions: [],
  totalDebit: 0,
  totalCredit: 0,
  openingBalanceDiff: 0,
});

export const trialBalanceReducer = tableReducer(emptyTrialBalance, {
  ...outsideChangeHandlers,
  [reports.TRIAL_BALANCE_DATE]: changeDate,
  [reports.TRIAL_BALANCE_LIST_REQUEST]: beginLoad,
  [reports.TRIAL_BALANCE_LIST_SUCCESS]: storeReport<TrialBalanceReport>,
  [reports.TRIAL_BALANCE_LIST_FAILURE]: endFailedLoad,
});

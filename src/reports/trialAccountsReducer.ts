import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { AccountYearBreakup, TrialGroupRows } from './types';

declare module '@/services/state' {
  interface AppState {
    /** What lies in the group of the trial balance that was opened last. */
    trialAccounts: TrialGroupRows;
    /** The account that was opened last, month by month. */
    trialMonthlyReport: Partial<AccountYearBreakup>;
  }
  interface ActionPayloads
    extends PayloadsOf<typeof trialAccountsReducer>, PayloadsOf<typeof trialMonthlyReportReducer> {}
}

const { reports } = ActionTypes;

const noRows: TrialGroupRows = { transactions: [], totalDebit: 0, totalCredit: 0 };

export const trialAccountsReducer = tableReducer(noRows, {
  [reports.TRIAL_BALANCE_ACCOUNT_SUCCESS]: (_former, rows: TrialGroupRows) => rows,
});

const noMonths: Partial<AccountYearBreakup> = {};

export const trialMonthlyReportReducer = tableReducer(noMonths, {
  [reports.TRIAL_BALANCE_MONTHLY_REPORT_SUCCESS]: (_former, breakup: AccountYearBreakup) => breakup,
});

import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { AccountYearBreakup } from './types';

declare module '@/services/state' {
  interface AppState {
    /** The account that was opened last, month by month. */
    trialMonthlyReport: Partial<AccountYearBreakup>;
  }
  interface ActionPayloads extends PayloadsOf<typeof trialMonthlyReportReducer> {}
}

const { reports, voucher } = ActionTypes;

const noMonths: Partial<AccountYearBreakup> = {};

export const trialMonthlyReportReducer = tableReducer(noMonths, {
  // Otherwise the months of the previous account would be shown under the name of this one.
  [reports.TRIAL_BALANCE_MONTHLY_REPORT_REQUEST]: () => noMonths,
  [voucher.VOUCHERS_CHANGED]: () => noMonths,
  [reports.TRIAL_BALANCE_MONTHLY_REPORT_SUCCESS]: (_former, breakup: AccountYearBreakup) => breakup,
});

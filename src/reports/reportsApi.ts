import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import type {
  AccountStatementPage,
  AccountYearBreakup,
  BalanceSheetReport,
  DayBookPage,
  LedgerWisePage,
  ProfitLossReport,
  TrialBalanceReport,
  TrialGroupRows,
} from './types';

const get = <Reply>(url: string): Promise<Reply> => companyAuthFetch.get(url).then(extractData);

/** Of the reports below, only the account statement calls these parameters `startDate` and `endDate`. */
const periodQuery = (startTime: string, endTime: string) => path`?startTime=${startTime}&endTime=${endTime}`;

/**
 * The financial statements count estimations and challans. The reports on their groups and accounts have to do the
 * same, or the totals would differ.
 */
const statementQuery = (startTime: string, endTime: string) =>
  `${periodQuery(startTime, endTime)}&include=estimation,challan`;

/** `filter` is the shared report filter as a query string. */
export const reportsApi = {
  getBalanceSheet: (companyId: string, startTime: string, endTime: string) =>
    get<BalanceSheetReport>(path`/i-companies/${companyId}/reports/balance-sheet` + statementQuery(startTime, endTime)),
  getProfitLoss: (companyId: string, startTime: string, endTime: string) =>
    get<ProfitLossReport>(path`/i-companies/${companyId}/reports/profit-loss` + statementQuery(startTime, endTime)),
  getTrialBalance: (companyId: string, startTime: string, endTime: string) =>
    get<TrialBalanceReport>(path`/i-companies/${companyId}/reports/trial-balance` + statementQuery(startTime, endTime)),
  getTrialBalanceMonthlyReport: (companyId: string, startTime: string, endTime: string, accountId: string) =>
    get<AccountYearBreakup>(
      path`/i-companies/${companyId}/reports/accounts/${accountId}/year-breakup` + statementQuery(startTime, endTime),
    ),
  getReportAccountGroups: (companyId: string, startTime: string, endTime: string, groupPath: string) =>
    get<TrialGroupRows>(
      path`/i-companies/${companyId}/reports/account-group/path` +
        statementQuery(startTime, endTime) +
        path`&path=${groupPath}`,
    ),

  getDayBook: (companyId: string, startTime: string, endTime: string, page: number, filter: string) =>
    get<DayBookPage>(
      path`/i-companies/${companyId}/reports/day-book/page/${page}` + periodQuery(startTime, endTime) + filter,
    ),
  getAllAccounts: (companyId: string, startTime: string, endTime: string, page: number, filter: string) =>
    get<LedgerWisePage>(
      path`/i-companies/${companyId}/reports/ledger-wise/page/${page}` + periodQuery(startTime, endTime) + filter,
    ),
  getReportAccountStatement: (
    companyId: string,
    accountId: string,
    startDate: string,
    endDate: string,
    page: number,
    filter: string,
  ) =>
    get<AccountStatementPage>(
      path`/i-companies/${companyId}/accounts/${accountId}/statement/page/${page}?startDate=${startDate}&endDate=${endDate}` +
        filter,
    ),
};

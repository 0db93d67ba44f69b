import { AppStrings } from '@/resources/AppStrings';
import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import { requireValue } from '@/services/refusal';
import type { AppDispatch } from '@/services/state';
import { type Callbacks, companyTask, type Outcome, type Task } from '@/services/task';
import type { DateRange } from '@/utils/timeFilter';
import { emptyGroup } from './accountGroups';
import { reportsApi } from './reportsApi';
import type { AccountGroupNode, BalanceSheetReport, ProfitLossReport } from './types';

/** The callbacks are only called for the latest request of a report. */
type Request = DateRange & Callbacks;

interface GroupRequest extends Request {
  /** Title of the tab on which the group is listed. */
  mainKey: string;
  /** The group's path. */
  key: string;
}

interface Report<Reply> extends Callbacks {
  ask: (companyId: string) => Promise<Reply>;
  isLatest: () => boolean;
  done: (reply: NonNullable<Reply>) => void;
  failed?: () => void;
}

const { reports } = ActionTypes;

const countRequest = {
  balanceSheet: createRequestCounter(),
  profitLoss: createRequestCounter(),
  trialBalance: createRequestCounter(),
  months: createRequestCounter(),
};

const loadReport = <Reply>({ ask, isLatest, done, failed, onSuccess, onFailure }: Report<Reply>): Promise<Outcome> =>
  companyTask({
    ask: async (companyId) => requireValue(await ask(companyId)),
    done: (reply) => {
      if (!isLatest()) return;
      done(reply);
      onSuccess?.();
    },
    failed: (message) => {
      if (!isLatest()) return;
      failed?.();
      onFailure?.(message);
    },
  });

const loadBalanceSheet = (
  dispatch: AppDispatch,
  { startDate, endDate, ...callbacks }: Request,
  onReport?: (report: BalanceSheetReport) => void,
) => {
  dispatch({ type: reports.BALANCE_SHEET_LIST_REQUEST });
  return loadReport({
    ...callbacks,
    isLatest: countRequest.balanceSheet(),
    ask: (companyId) => reportsApi.getBalanceSheet(companyId, startDate, endDate),
    done: (report) => {
      onReport?.(report);
      dispatch({ type: reports.BALANCE_SHEET_LIST_SUCCESS, payload: report });
    },
    failed: () => dispatch({ type: reports.BALANCE_SHEET_LIST_FAILURE }),
  });
};

const loadProfitLoss = (
  dispatch: AppDispatch,
  { startDate, endDate, ...callbacks }: Request,
  onReport?: (report: ProfitLossReport) => void,
) => {
  dispatch({ type: reports.PROFIT_OR_LOSS_LIST_REQUEST });
  return loadReport({
    ...callbacks,
    isLatest: countRequest.profitLoss(),
    ask: (companyId) => reportsApi.getProfitLoss(companyId, startDate, endDate),
    done: (report) => {
      onReport?.(report);
      dispatch({ type: reports.PROFIT_OR_LOSS_LIST_SUCCESS, payload: report });
    },
    failed: () => dispatch({ type: reports.PROFIT_OR_LOSS_LIST_FAILURE }),
  });
};

/** The report leaves out groups that have no amounts in the period. Show them as empty. */
const findGroup = (groups: AccountGroupNode[], path: string): AccountGroupNode =>
  groups.findLast((group) => group.path === path) ?? emptyGroup;

/** Loads the balance sheet, profit and loss, and the trial balance with its groups and accounts. */
export const financialStatementActions = {
  fetchBalanceSheetList:
    (request: Request): Task =>
    (dispatch) =>
      loadBalanceSheet(dispatch, request),

  /** Reloads the whole balance sheet and updates the open group from it. */
  fetchBalanceSheetDetails:
    ({ mainKey, key, ...request }: GroupRequest): Task =>
    (dispatch) =>
      loadBalanceSheet(dispatch, request, ({ assets, liabilities }) => {
        const side = mainKey === AppStrings.assets ? assets : liabilities;
        dispatch({ type: reports.BALANCE_SHEET_DETAILS_SUCCESS, payload: findGroup(side, key) });
      }),

  fetchProfitLossList:
    (request: Request): Task =>
    (dispatch) =>
      loadProfitLoss(dispatch, request),

  fetchProfitLossDetail:
    ({ mainKey, key, ...request }: GroupRequest): Task =>
    (dispatch) =>
      loadProfitLoss(dispatch, request, ({ directExpenses, indirectExpenses, directRevenues, indirectRevenues }) => {
        const side =
          mainKey === AppStrings.expense
            ? [...directExpenses, ...indirectExpenses]
            : [...directRevenues, ...indirectRevenues];
        dispatch({ type: reports.PROFIT_LOSS_DETAILS_SUCCESS, payload: findGroup(side, key) });
      }),

  fetchTrialBalanceList:
    ({ startDate, endDate, ...callbacks }: Request): Task =>
    (dispatch) => {
      dispatch({ type: reports.TRIAL_BALANCE_LIST_REQUEST });
      return loadReport({
        ...callbacks,
        isLatest: countRequest.trialBalance(),
        ask: (companyId) => reportsApi.getTrialBalance(companyId, startDate, endDate),
        done: (report) => dispatch({ type: reports.TRIAL_BALANCE_LIST_SUCCESS, payload: report }),
        failed: () => dispatch({ type: reports.TRIAL_BALANCE_LIST_FAILURE }),
      });
    },

  /** Loads the rows of one group. The reply is dropped if the trial balance itself has been reloaded meanwhile. */
  fetchTrialBalanceAccounts:
    ({ path, startDate, endDate, ...callbacks }: Request & { path: string }): Task =>
    (dispatch, getState) => {
      const { transactions } = getState().trialBalance;
      return loadReport({
        ...callbacks,
        isLatest: () => getState().trialBalance.transactions === transactions,
        ask: (companyId) => reportsApi.getReportAccountGroups(companyId, startDate, endDate, path),
        done: (rows) => dispatch({ type: reports.TRIAL_BALANCE_ACCOUNT_SUCCESS, payload: { path, rows } }),
      });
    },

  /** Loads the monthly balances of one account. */
  fetchTrialBalanceMonthltReport:
    ({ accountId, startDate, endDate, ...callbacks }: Request & { accountId: string }): Task =>
    (dispatch) => {
      dispatch({ type: reports.TRIAL_BALANCE_MONTHLY_REPORT_REQUEST });
      return loadReport({
        ...callbacks,
        isLatest: countRequest.months(),
        ask: (companyId) => reportsApi.getTrialBalanceMonthlyReport(companyId, startDate, endDate, accountId),
        done: (breakup) => dispatch({ type: reports.TRIAL_BALANCE_MONTHLY_REPORT_SUCCESS, payload: breakup }),
      });
    },
};

import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { idsClause, path } from '@/services/path';
import { requireValue } from '@/services/refusal';
import { companyTask, type Outcome, type Task } from '@/services/task';
import type { PageInfo, ReportQuestion } from '@/services/reportPages';
import { reportPeriod } from '@/utils/reportPeriod';
import { reportsApi } from './reportsApi';
import type { ReportOption, ReportsFilter } from './reportsFilterReducer';

interface Report<Reply extends object> extends PageOptions {
  question: ReportQuestion;
  countRequest: () => () => boolean;
  ask: (companyId: string, page: number) => Promise<Reply>;
  /** Called before the first page is requested. Removes rows that were loaded for another filter or account. */
  begin: (question: ReportQuestion) => void;
  store: (page: Reply & PageInfo) => void;
  failed: () => void;
}

const { reports } = ActionTypes;

const countDayBookRequest = createRequestCounter();
const countAllAccountsRequest = createRequestCounter();
const countStatementRequest = createRequestCounter();

const includeClause = (inProgress: ReportOption[]) =>
  idsClause(
    'include',
    inProgress.map(({ key }) => ({ id: key })),
  );

const voucherClause = ({ voucherType, inProgress }: ReportsFilter) =>
  path`&type=${voucherType?.key ?? 'all'}` + includeClause(inProgress);

const loadPage = <Reply extends { totalPages: number }>({
  question,
  countRequest,
  ask,
  begin,
  store,
  failed,
  page = 1,
  clear = true,
  loadedBy,
  onSuccess,
  onFailure,
}: Report<Reply>): Promise<Outcome> => {
  const isLatest = countRequest();
  if (clear) begin(question);
  return companyTask({
    ask: async (companyId) => requireValue(await ask(companyId, page)),
    done: (reply) => {
      if (isLatest()) store({ ...reply, clear, loadedBy });
      onSuccess?.();
    },
    failed: (message) => {
      if (isLatest()) failed();
      onFailure?.(message);
    },
  });
};

/** Loads the reports that come in pages. Every page is requested with the current values of the shared filter. */
export const ledgerReportActions = {
  fetchDayBookReport:
    (options: PageOptions): Task =>
    (dispatch, getState) => {
      const filter = getState().reportsFilter;
      const { startDate, endDate } = reportPeriod(filter.date);
      return loadPage({
        ...options,
        question: { filter },
        countRequest: countDayBookRequest,
        ask: (companyId, page) => reportsApi.getDayBook(companyId, startDate, endDate, page, voucherClause(filter)),
        begin: (question) => dispatch({ type: reports.DAY_BOOK_LIST_REQUEST, payload: question }),
        store: (page) => dispatch({ type: reports.DAY_BOOK_LIST_SUCCESS, payload: page }),
        failed: () => dispatch({ type: reports.DAY_BOOK_LIST_FAILURE }),
      });
    },

  /** Loads every ledger account with its total debit and credit. */
  fetchAllAccountsReport:
    (options: PageOptions): Task =>
    (dispatch, getState) => {
      const filter = getState().reportsFilter;
      const { startDate, endDate } = reportPeriod(filter.date);
      return loadPage({
        ...options,
        question: { filter },
        countRequest: countAllAccountsRequest,
        ask: (companyId, page) => reportsApi.getAllAccounts(companyId, startDate, endDate, page, voucherClause(filter)),
        begin: (question) => dispatch({ type: reports.ALL_ACCOUNT_LIST_REQUEST, payload: question }),
        store: (page) => dispatch({ type: reports.ALL_ACCOUNT_LIST_SUCCESS, payload: page }),
        failed: () => dispatch({ type: reports.ALL_ACCOUNT_LIST_FAILURE }),
      });
    },

  /** With `statementType` "all-unreconciled", entries that the party has confirmed are left out. */
  fetchAccountStatementList:
    ({
      accountId,
      statementType = 'all',
      ...options
    }: PageOptions & { accountId: string; statementType?: string }): Task =>
    (dispatch, getState) => {
      const filter = getState().reportsFilter;
      const { startDate, endDate } = reportPeriod(filter.date);
      const query =
        path`&statementType=${statementType}` +
        includeClause(filter.inProgress) +
        idsClause('branches', filter.branches);
      return loadPage({
        ...options,
        question: { filter, accountId, statementType },
        countRequest: countStatementRequest,
        ask: (companyId, page) =>
          reportsApi.getReportAccountStatement(companyId, accountId, startDate, endDate, page, query),
        begin: (question) => dispatch({ type: reports.ACCOUNT_STATEMENT_LIST_REQUEST, payload: question }),
        store: (page) => dispatch({ type: reports.ACCOUNT_STATEMENT_LIST_SUCCESS, payload: page }),
        failed: () => dispatch({ type: reports.ACCOUNT_STATEMENT_LIST_FAILURE }),
      });
    },
};

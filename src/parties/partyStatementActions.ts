import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { requireValue } from '@/services/refusal';
import type { AppDispatch, AppState } from '@/services/state';
import { type Callbacks, companyTask, type Outcome, type Task, userTask } from '@/services/task';
import type { ShareStatus } from '@/services/shares';
import { partiesApi } from './partiesApi';
import type { StatementPage, StatementPeriod } from './partiesReducer';
import { statementApi } from './statementApi';
import type { SharedStatement, StatementShareRequest } from './types';

interface Period {
  /** ISO dates. */
  startDate: string;
  endDate: string;
}

const { parties, voucher } = ActionTypes;

// One counter for the company's own statements and those shared by other companies, because both fill the same rows.
const countStatementRequest = createRequestCounter();
const countSummaryRequest = createRequestCounter();
const countBalanceRequest = createRequestCounter();
const countShareRequest = createRequestCounter();

/** Handles the reply to a statement request. If a newer request has been sent since, the reply is not stored. */
const statementHandlers = (
  dispatch: AppDispatch,
  getState: () => AppState,
  { clear = true, loadedBy, onFailure }: Pick<PageOptions, 'clear' | 'loadedBy' | 'onFailure'>,
) => {
  const isLatest = countStatementRequest();
  return {
    store: (page: Omit<StatementPage, 'clear' | 'loadedBy'>) => {
      if (isLatest()) {
        dispatch({ type: parties.PARTIES_ACCOUNT_STATEMENT_SUCCESS, payload: { ...page, clear, loadedBy } });
      }
    },
    failed: (message: string) => {
      // Rows stay if this list has loaded them itself. Rows of another account or period are removed.
      const isOwn = loadedBy !== undefined && getState().parties.statement.loadedBy === loadedBy;
      if (isLatest() && !isOwn) {
        dispatch({ type: parties.PARTIES_ACCOUNT_STATEMENT_FAILURE, payload: { error: message } });
      }
      onFailure?.(message);
    },
  };
};

export const partyStatementActions = {
  /**
   * Loads the balance of a party or, with the type "Account", of a ledger account. The callbacks are called only if no
   * newer request has been sent since, because all balances are stored in the same place.
   */
  setCurrentBalance:
    ({
      accountId = '',
      partyId = '',
      type = 'Party',
      onSuccess,
      onFailure,
    }: Callbacks & { accountId?: string; partyId?: string; type?: string }): Task =>
    (dispatch) => {
      const isLatest = countBalanceRequest();
      return companyTask({
        ask: (companyId) =>
          type === 'Account'
            ? statementApi.getAccountBalance(companyId, accountId)
            : partiesApi.getCurrentBalance(companyId, partyId),
        done: (balance) => {
          if (!isLatest()) return;
          dispatch({ type: parties.SET_CURRENT_BALANCE_SUCCESS, payload: balance });
          onSuccess?.();
        },
        failed: (message) => {
          if (!isLatest()) return;
          dispatch({ type: parties.SET_CURRENT_BALANCE_FAILURE, payload: { error: message } });
          onFailure?.(message);
        },
      });
    },

  /** Despite its name, `businessId` is the id of the party's ledger account. Without it, nothing is loaded. */
  getAccountStatementForParty:
    ({
      businessId,
      startDate,
      endDate,
      page = 1,
      onSuccess,
      ...options
    }: PageOptions & Period & { businessId?: string }): Task =>
    async (dispatch, getState) => {
      if (!businessId) return { reply: undefined };
      const { store, failed } = statementHandlers(dispatch, getState, options);
      return companyTask({
        ask: (companyId) => statementApi.getAccountStatementForParty(companyId, businessId, startDate, endDate, page),
        done: ({ data: { openingBalanceSummary, closingBalanceSummary, statement }, totalPages }) => {
          store({
            openingBalance: openingBalanceSummary,
            closingBalance: closingBalanceSummary,
            statement,
            totalPages,
          });
          onSuccess?.();
        },
        failed,
      });
    },

  /** Loads the number and the total of the party's vouchers of each type. */
  getVoucherSummaryForParty:
    ({ partyId, startDate, endDate }: Period & { partyId?: string }): Task =>
    async (dispatch) => {
      if (!partyId) return { reply: undefined };
      const isLatest = countSummaryRequest();
      return companyTask({
        ask: async (companyId) =>
          requireValue(await statementApi.getVoucherSummaryForParty(companyId, partyId, startDate, endDate)),
        done: (summary) => {
          if (isLatest()) dispatch({ type: parties.PARTIES_VOUCHER_SUMMARY_SUCCESS, payload: summary });
        },
        failed: (message) => {
          if (isLatest()) dispatch({ type: parties.PARTIES_VOUCHER_SUMMARY_FAILURE, payload: { error: message } });
        },
      });
    },

  clearStatements: () => ({ type: parties.CLEAR_PARTIES_ACCOUNT_STATEMENT }),

  /** Sets the period of the statement. */
  applyFilter: (payload: { filter: Partial<StatementPeriod> & { by: string } }) => ({
    type: parties.PARTIES_FILTER_CHANGE,
    payload,
  }),

  clearPreviousPartyDetail: () => ({ type: parties.CLEAR_PARTIES_DETAIL }),

  /** Loads the contacts with whom the statement has been shared. */
  getPartyAccountStatementSharedStatus:
    (accountId: string, { onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) => {
      const isLatest = countShareRequest();
      return companyTask({
        ask: async (companyId) =>
          requireValue(await statementApi.getPartiesAccountsStatmentSharedStatus(companyId, accountId)),
        done: (shareContacts) => {
          if (isLatest()) dispatch({ type: voucher.FETCH_SHARE_LIST_SUCCESS, payload: { shareContacts } });
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  /** Loads a statement that another company has shared with the signed-in user. */
  getPartyAccountStatementForPartyApp:
    ({
      shareStatusId,
      startDate,
      endDate,
      page = 1,
      onSuccess,
      ...options
    }: Omit<PageOptions, 'onSuccess'> &
      Pick<Callbacks<SharedStatement>, 'onSuccess'> &
      Period & { shareStatusId: string }): Task =>
    (dispatch, getState) => {
      const { store, failed } = statementHandlers(dispatch, getState, options);
      // Clears the statement of another business or period, so that its balances are not shown while this one loads.
      if (getState().parties.statement.loadedBy !== options.loadedBy) {
        dispatch({ type: parties.CLEAR_PARTIES_ACCOUNT_STATEMENT });
      }
      return userTask({
        ask: () => statementApi.getPartyAccountStatementForPartyApp(shareStatusId, startDate, endDate, page),
        done: (shared) => {
          const { openingBalance = 0, closingBalance = 0, statement, totalPages } = shared;
          store({ openingBalance, closingBalance, statement, totalPages });
          onSuccess?.(shared);
        },
        failed,
      });
    },
};

/**
 * Shares a statement with contacts or, with `data.generateLink`, creates a public link to it. `onSuccess` receives the
 * link or, for contacts, the request itself.
 */
export const requestPartyAccountStatementShare = ({
  accountId,
  data,
  onSuccess,
  onFailure,
}: Callbacks<ShareStatus | StatementShareRequest> & {
  accountId: string;
  data: StatementShareRequest;
}): Promise<Outcome> =>
  companyTask({
    ask: async (companyId) =>
      requireValue(await statementApi.onPartiesAccountsStatementShare(companyId, accountId, data)),
    done: (reply) => onSuccess?.(data.generateLink ? reply : data),
    failed: onFailure,
  });

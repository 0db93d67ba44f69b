import { reportPeriod } from '@/reports/reportPeriod';
import type { ReportsFilter } from '@/reports/reportsFilterReducer';
import { AppStrings } from '@/resources/AppStrings';
import { ActionTypes } from '@/services/ActionTypes';
import { countRequests } from '@/services/latestRequest';
import { idsClause } from '@/services/path';
import { present } from '@/services/refusal';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask } from '@/services/task';
import { itemsApi } from './itemsApi';

interface StatementRequest extends Callbacks {
  itemId: number | string;
  /** "statement" lists what moved the stock, "monthly" sums it up by month. */
  type?: string;
  page?: number;
  clear?: boolean;
}

const { items } = ActionTypes;

const countRequest = { statement: countRequests(), monthly: countRequests() };

const keysOf = (options?: { key: string }[]) => options?.map(({ key }) => ({ id: key }));

const filterParams = ({ inwardOutward, inProgress, branches, parties }: ReportsFilter): string =>
  [
    idsClause('statementType', keysOf(inwardOutward)),
    idsClause('include', keysOf(inProgress)),
    idsClause('branches', branches),
    idsClause('partyId', parties),
  ]
    .join('')
    .slice(1);

export const itemStatementActions = {
  /** What the shared filter of the reports lets through. */
  getItemStatement:
    ({
      itemId,
      type = AppStrings.statement,
      page,
      clear = true,
      onSuccess,
      onFailure,
    }: StatementRequest): AppTask<Promise<void>> =>
    (dispatch, getState) => {
      const { reportsFilter } = getState();
      const asked = { itemId, ...reportPeriod(reportsFilter.date), params: filterParams(reportsFilter) };
      if (type === AppStrings.statement) {
        const isLatest = countRequest.statement();
        return companyTask({
          ask: async (companyId) => present(await itemsApi.getItemStatementView({ ...asked, companyId, page })),
          done: (reply) => {
            onSuccess?.();
            if (isLatest()) dispatch({ type: items.GET_ITEMS_STATEMENT_LIST_SUCCESS, payload: { ...reply, clear } });
          },
          failed: (message) => {
            onFailure?.(message);
            if (isLatest()) dispatch({ type: items.GET_ITEMS_STATEMENT_LIST_FAILURE });
          },
        });
      }
      const isLatest = countRequest.monthly();
      return companyTask({
        ask: async (companyId) => present(await itemsApi.getItemStatementMonthly({ ...asked, companyId })),
        done: (reply) => {
          onSuccess?.();
          if (isLatest()) dispatch({ type: items.GET_ITEMS_STATEMENT_MONTHLY_LIST_SUCCESS, payload: reply });
        },
        failed: (message) => {
          onFailure?.(message);
          if (isLatest()) dispatch({ type: items.GET_ITEMS_STATEMENT_MONTHLY_LIST_FAILURE });
        },
      });
    },
};

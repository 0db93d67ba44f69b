import { reportPeriod } from '@/utils/reportPeriod';
import { AppStrings } from '@/resources/AppStrings';
import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { idsClause } from '@/services/path';
import { requireValue } from '@/services/refusal';
import type { AppState } from '@/services/state';
import { companyTask, type Task } from '@/services/task';
import { itemsApi } from './itemsApi';

interface StatementRequest extends PageOptions {
  itemId: number | string;
  /** "statement" lists each movement of the stock, "monthly" the totals of each month. */
  type?: string;
}

const { items } = ActionTypes;

const countRequest = createRequestCounter();

const keysOf = (options?: { key: string }[]) => options?.map(({ key }) => ({ id: key }));

const filterParams = ({ inwardOutward, inProgress, branches, parties }: AppState['reportsFilter']): string =>
  [
    idsClause('statementType', keysOf(inwardOutward)),
    idsClause('include', keysOf(inProgress)),
    idsClause('branches', branches),
    idsClause('partyId', parties),
  ]
    .join('')
    .slice(1);

export const itemStatementActions = {
  /** Loads the statement of an item. Its period and filter are those that all reports share. */
  getItemStatement:
    ({
      itemId,
      type = AppStrings.statement,
      page = 1,
      clear = true,
      loadedBy,
      onSuccess,
      onFailure,
    }: StatementRequest): Task =>
    (dispatch, getState) => {
      const { reportsFilter } = getState();
      const asked = { itemId, ...reportPeriod(reportsFilter.date), params: filterParams(reportsFilter) };
      const isLatest = countRequest();
      // Removes the statement of another item, which would otherwise be shown under the name of this one.
      if (clear) dispatch({ type: items.GET_ITEMS_STATEMENT_REQUEST, payload: { filter: reportsFilter, itemId } });
      if (type === AppStrings.statement) {
        return companyTask({
          ask: async (companyId) => requireValue(await itemsApi.getItemStatementView({ ...asked, companyId, page })),
          done: (reply) => {
            const payload = { ...reply, clear, loadedBy };
            if (isLatest()) dispatch({ type: items.GET_ITEMS_STATEMENT_LIST_SUCCESS, payload });
            onSuccess?.();
          },
          failed: onFailure,
        });
      }
      return companyTask({
        ask: async (companyId) => requireValue(await itemsApi.getItemStatementMonthly({ ...asked, companyId })),
        done: (reply) => {
          const payload = { ...reply, loadedBy };
          if (isLatest()) dispatch({ type: items.GET_ITEMS_STATEMENT_MONTHLY_LIST_SUCCESS, payload });
          onSuccess?.();
        },
        failed: onFailure,
      });
    },
};

import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { requireValue } from '@/services/refusal';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import { convertInServerFormat } from '@/utils/dates';
import type { VoucherListFilter } from './listTypes';
import { voucherApi } from './voucherApi';
import { isCreditDebitVoucher, voucherConfigurator, type VoucherTypeKey } from '../voucherConfigurator';
import { listFilterQuery, listPeriod } from './voucherListQuery';

const { search, voucher } = ActionTypes;

const countOverviewRequest = createRequestCounter();
const countSearchRequest = createRequestCounter();
/**
 * Counts requests for pages as well as changes of the type or filter. Each makes the pages that are still loading
 * outdated.
 */
const countListChange = createRequestCounter();

/** The lists call a paid note "used" and an unpaid one "unused". */
const noteStatuses = new Map([
  ['paid', 'used'],
  ['unpaid', 'unused'],
]);

const toNoteRow = <Row extends { status?: string }>(note: Row): Row => ({
  ...note,
  status: noteStatuses.get(note.status ?? '') ?? note.status,
});

export const voucherListActions = {
  updateSelectedVoucher:
    (selectedVoucherType: VoucherTypeKey): AppTask =>
    (dispatch) => {
      countListChange();
      dispatch({ type: voucher.VOUCHER_TYPE_SELECTED, payload: { selectedVoucherType } });
    },

  applyFilter:
    (filter: VoucherListFilter, callback?: () => void): AppTask =>
    (dispatch) => {
      countListChange();
      dispatch({ type: voucher.VOUCHERS_LIST_UPDATE_FILTER, payload: { filter } });
      callback?.();
    },

  resetFilter:
    (callback?: () => void): AppTask =>
    (dispatch) => {
      countListChange();
      dispatch({ type: voucher.VOUCHERS_LIST_RESET_FILTER });
      callback?.();
    },

  /** Loads the overview of all types for the company's financial year. */
  getVoucherList:
    ({ onSuccess, onFailure }: Callbacks): Task =>
    (dispatch, getState) => {
      const isLatest = countOverviewRequest();
      return companyTask({
        ask: async (companyId) => {
          const { startDate, endDate } = getState().companies.companySettings.financialYear;
          const [start, end] = [convertInServerFormat(startDate), convertInServerFormat(endDate)];
          return requireValue(await voucherApi.getVouchersTypes(companyId, start, end));
        },
        done: (overview) => {
          onSuccess?.();
          if (isLatest()) dispatch({ type: voucher.VOUCHER_LIST_SUCCESS, payload: overview });
        },
        failed: onFailure,
      });
    },

  /** Loads one page of a type's list, with the filter of the list. */
  getSummaryListingDataforVoucherType:
    ({
      voucherType,
      page = 1,
      clear = true,
      loadedBy,
      onSuccess,
      onFailure,
    }: PageOptions & { voucherType: VoucherTypeKey }): Task =>
    (dispatch, getState) => {
      const { filter, financialYear, selectedVoucherType = voucherType } = getState().voucher;
      // If the list on screen shows another type, these rows are not stored.
      const isCurrent = selectedVoucherType === voucherType ? countListChange() : () => false;
      return companyTask({
        ask: async (companyId) => {
          const { startDate, endDate } = listPeriod(filter.date, financialYear);
          const { data, totalPages } = await voucherApi.getVoucherSummaryListForType(
            voucherConfigurator[voucherType].apiKey,
            companyId,
            startDate,
            endDate,
            page,
            listFilterQuery(filter),
          );
          return { rows: requireValue(data), totalPages };
        },
        done: ({ rows, totalPages }) => {
          const summaryData = isCreditDebitVoucher(voucherType) ? rows.map(toNoteRow) : rows;
          if (isCurrent()) {
            dispatch({
              type: voucher.FETCH_SELECTED_VOUCHER_SUMMARY_LIST_SUCCESS,
              payload: { summaryData, totalPages, hasMore: page < totalPages, clear, loadedBy },
            });
          }
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  /** Searches the vouchers of every type. */
  searchVoucher:
    ({ searchText, onSuccess, onFailure }: Callbacks & { searchText: string }): Task =>
    (dispatch, getState) => {
      const isLatest = countSearchRequest();
      const { search: hitsBefore } = getState();
      return companyTask({
        ask: async (companyId) => requireValue(await voucherApi.searchVouchers(companyId, searchText)),
        done: (hits) => {
          const results = hits.map((hit) => (isCreditDebitVoucher(hit.type) ? toNoteRow(hit) : hit));
          const isCleared = getState().search !== hitsBefore;
          if (isLatest() && !isCleared) dispatch({ type: search.SEARCH_SUCCESS, payload: { results } });
          onSuccess?.();
        },
        failed: onFailure,
      });
    },
};

/**
 * Call this after a voucher has been saved or deleted. It reloads the overview of all types at once, and the lists and
 * reports when they are next on screen.
 */
export const reloadVoucherLists = (): AppTask => (dispatch) => {
  dispatch({ type: ActionTypes.voucher.VOUCHERS_CHANGED });
  dispatch(voucherListActions.getVoucherList({}));
};

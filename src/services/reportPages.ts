import { isEqual } from 'es-toolkit';
import type { AppState } from './state';

/** The filter, and the item or account, that the rows of a paged report were loaded for. */
export interface ReportQuestion {
  filter: AppState['reportsFilter'];
  /** The item, if the report is an item's statement. */
  itemId?: number | string;
  /** The account, if the report is an account's statement. */
  accountId?: string;
  statementType?: string;
}

/** What the slices of all paged reports contain, besides their rows and totals. */
export interface ReportPages {
  totalPages: number;
  question?: ReportQuestion;
  /** Identifies the list that has loaded the rows. */
  loadedBy?: string;
  success?: boolean;
}

export interface PageInfo {
  totalPages: number;
  /** True replaces the rows that the state holds with this page, false appends it to them. */
  clear: boolean;
  loadedBy?: string;
}

/**
 * Called when vouchers have changed. The list no longer recognises the rows, and loads them again once it is visible.
 */
export const markOutdated = (state: ReportPages): void => {
  state.loadedBy = undefined;
};

/**
 * Clears the rows when the report is loaded for another filter, item or account, so that old rows never appear under
 * it, even if the request fails.
 */
export const clearIfQuestionChanged =
  <State extends ReportPages>(initialState: State) =>
  (state: ReportPages, question: ReportQuestion): State | void => {
    if (!isEqual(state.question, question)) return { ...initialState, question };
  };

import { isEqual } from 'es-toolkit';
import type { AppState } from './state';

/** What the rows of a paged report answer. */
export interface ReportQuestion {
  filter: AppState['reportsFilter'];
  /** The item, in its statement. */
  itemId?: number | string;
  /** The account, in its statement. */
  accountId?: string;
  statementType?: string;
}

/** What the slices of the paged reports have in common, beside their rows and totals. */
export interface ReportPages {
  totalPages: number;
  question?: ReportQuestion;
  /** The list on screen whose rows these are. */
  loadedBy?: string;
  success?: boolean;
}

export interface PageInfo {
  totalPages: number;
  /** Whether the page replaces the rows that are held or is appended to them. */
  clear: boolean;
  loadedBy?: string;
}

/** Vouchers have changed: the list that shows the rows takes them for another one's, and loads them when it is in sight. */
export const disown = (state: ReportPages): void => {
  state.loadedBy = undefined;
};

/** Where another question is asked, the rows of the former one must not stand under it, even if no answer comes. */
export const askAnew =
  <State extends ReportPages>(initialState: State) =>
  (state: ReportPages, question: ReportQuestion): State | void => {
    if (!isEqual(state.question, question)) return { ...initialState, question };
  };

import type { AppState, AppTask } from './state';
import type { Callbacks } from './task';

/** What every action that loads a list page by page takes. */
export interface PageOptions extends Callbacks {
  /** Counted from 1. */
  page?: number;
  /** Whether the page replaces the rows that are held or is appended to them. */
  clear?: boolean;
  /** The mark of the list on screen that asks. It comes to stand beside the rows, as several screens fill one slice. */
  loadedBy?: string;
}

/** A list as far as it has been loaded. */
interface Pages<Row> {
  rows: readonly Row[];
  totalPages: number;
  loadedBy?: string;
}

/** The mark of rows that a change has outdated: the list in sight loads them anew, any other once it comes into sight. */
export const OUTDATED = 'outdated';

/** The mark of a first page that came ahead: the next list to open begins with it, while others keep the rows they have. */
export const AHEAD = 'ahead';

/** Which action loads a list and where its rows then stand. `Query` is what the action takes beside the page. */
export interface PageSource<Row, Query extends object = object> {
  load: (options: PageOptions & Query) => AppTask<Promise<unknown>>;
  pagesOf: (state: AppState) => Pages<Row>;
}

/**
 * Puts the next page behind the rows of a slice. A record added meanwhile pushes the last row of a page on to the next
 * one: it is not listed twice.
 */
export const appendPage = <Row extends { id?: unknown }>(held: Row[], page: Row[]): void => {
  const pushedOn = new Set(held.slice(-page.length).map(({ id }) => id));
  held.push(...page.filter(({ id }) => id === undefined || !pushedOn.has(id)));
};

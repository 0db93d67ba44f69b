import type { AppState, AppTask } from './state';
import type { Callbacks } from './task';

/** The options of every action that loads a list page by page. */
export interface PageOptions extends Callbacks {
  /** Counted from 1. */
  page?: number;
  /** True replaces the rows that the state holds with this page, false appends it to them. */
  clear?: boolean;
  /** The id of the list that loads the page. It is stored with the rows, because several screens share one slice. */
  loadedBy?: string;
}

/** The part of a list that has been loaded so far. */
interface Pages<Row> {
  rows: readonly Row[];
  totalPages: number;
  loadedBy?: string;
}

/** The `loadedBy` of rows that a change has outdated. Each list loads them again as soon as the user sees it. */
export const OUTDATED = 'outdated';

/**
 * The `loadedBy` of a first page that was loaded in advance. The next list that opens starts with it. Lists that
 * already show rows keep theirs.
 */
export const AHEAD = 'ahead';

/**
 * How a list gets its rows: the action that loads a page, and where the state holds them. `Query` is the type of the
 * action's other options.
 */
export interface PageSource<Row, Query extends object = object> {
  load: (options: PageOptions & Query) => AppTask<Promise<unknown>>;
  pagesOf: (state: AppState) => Pages<Row>;
}

/**
 * Appends the next page to the rows of a slice. If a record has been added meanwhile, the last row of a page moves to
 * the next one, and must not be listed twice.
 */
export const appendPage = <Row extends { id?: unknown }>(held: Row[], page: Row[]): void => {
  const pushedOn = new Set(held.slice(-page.length).map(({ id }) => id));
  held.push(...page.filter(({ id }) => id === undefined || !pushedOn.has(id)));
};

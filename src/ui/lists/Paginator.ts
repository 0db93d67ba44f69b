import { AHEAD, type PageSource } from '@/services/paging';
import type { AppDispatch, AppState } from '@/services/state';
import { keepEqualRows, withFreshRows } from './freshRows';

/** The loading state of a list. */
export type Paging =
  /** The first page is loading, or all pages loaded so far are being reloaded. */
  | { state: 'loading' }
  /** The first page for a new search text or filter is loading. Until it arrives, the previous rows stay. */
  | { state: 'searching' }
  | { state: 'loadingMore' }
  /** There are more pages to load. */
  | { state: 'partial' }
  | { state: 'complete' }
  /** Loading has failed, and there are no rows to show. */
  | { state: 'failed'; message: string }
  /** Loading has failed, but the previous rows are still there. The list tries again only when the user asks for it. */
  | { state: 'moreFailed'; message: string };

interface Shown<Row, Query> {
  rows: readonly Row[];
  paging: Paging;
  /** The search text and filters that `rows` were loaded for. */
  answeredQuery?: Query;
}

/** Receives events that `Paging` does not describe. */
interface Listener {
  /** The first page for a new search text or filter has arrived. */
  onNewAnswer: () => void;
  onRefreshFailed: (message: string) => void;
}

export interface PaginatorStore {
  dispatch: AppDispatch;
  getState: () => AppState;
  subscribe: (onChange: () => void) => () => void;
}

const NO_ROWS: readonly never[] = [];

let listCount = 0;

/**
 * Loads the pages of one list. Several lists can share a slice of the store, so each one marks the rows that it has
 * loaded with its `listId`. If another list has replaced them, this one starts again at page 1, because its next page
 * would not continue the other list's rows.
 */
export class Paginator<Row, Query extends object> {
  readonly listId = `list ${(listCount += 1)}`;

  private shown: Shown<Row, Query>;
  /** The slice's rows when `shown` was last updated from them. */
  private lastStoredRows: readonly Row[];
  /** Whether `lastStoredRows` was read in the middle of a reload of several pages. */
  private isPartlyTaken = false;

  private currentPage = 0;
  /** How many pages `reload` fetches. Unlike `currentPage`, it does not go back to 1 while a reload is running. */
  private shownPages = 0;
  /**
   * `over` is the slice's `loadedBy` when this load began, so that later changes are noticed. `hasReturned` says
   * whether the screen has come back into view since then.
   */
  private runningLoad?: { over?: string; hasReturned?: boolean };
  /** The slice has dropped the last reply for this list, because another list sent a request in the meantime. */
  private wasResponseDropped = false;
  private query!: Query;
  /** The slice still holds the rows of an earlier query, because the request for the current one failed. */
  private isOutdated = false;
  /** Several pages are being reloaded. Until the last one arrives, no row is added or removed. */
  private isReplacing = false;

  private listener?: Listener;
  private redraw?: () => void;

  constructor(
    private readonly source: PageSource<Row, Query>,
    private readonly store: PaginatorStore,
    private readonly isInView: () => boolean,
    showsHeldRows = false,
  ) {
    const { rows, loadedBy } = this.pages();
    this.lastStoredRows = rows;
    const showsThem = showsHeldRows || loadedBy === undefined || loadedBy === AHEAD;
    this.shown = { rows: showsThem ? rows : NO_ROWS, paging: { state: 'loading' } };
  }

  subscribe = (redraw: () => void) => {
    this.redraw = redraw;
    const unsubscribe = this.store.subscribe(redraw);
    return () => {
      unsubscribe();
      // The list has closed. A late reply could otherwise start a reload, which would replace the rows of the list now
      // in view.
      this.runningLoad = undefined;
    };
  };

  /** What the list shows now. Returns the same object until something changes. */
  read = () => {
    const rows = this.takeRows();
    if (rows !== this.shown.rows) this.shown = { ...this.shown, rows };
    return this.shown;
  };

  listen = (listener: Listener) => {
    this.listener = listener;
    return () => {
      this.listener = undefined;
    };
  };

  /** Called when the list opens and whenever its search text or filter changes. */
  loadInitialData = (query: Query) => {
    this.query = query;
    this.load(1);
  };

  /** Reloads only the first page: a user who refreshes is at the top and wants to see what is new. */
  refresh = () => this.load(1);

  /** Reloads all pages loaded so far, so that the user keeps their place after a change. */
  reload = () => this.load(1, this.shownPages);

  /** Called when the user comes near the end of the rows. */
  loadMoreData = () => {
    if (this.runningLoad) return;
    if (this.ownsRows()) {
      if (this.currentPage < this.pages().totalPages) this.load(this.currentPage + 1);
      return;
    }
    // The slice holds outdated rows or those of another list, so all pages up to the next one have to be loaded. If
    // another screen covers the list, this waits until the user comes back.
    this.shownPages = this.currentPage + 1;
    if (this.isInView()) this.reload();
  };

  /** Called when the screen comes back into view, and when its rows become outdated while it is in view. */
  reloadReplacedRows = () => {
    const { runningLoad } = this;
    // If `loadedBy` has changed since the load began, the reply may lack the latest changes, so the list loads again.
    if (runningLoad && runningLoad.over === this.pages().loadedBy) runningLoad.hasReturned = true;
    else if (runningLoad || !this.ownsRows()) this.reload();
  };

  private pages = () => this.source.pagesOf(this.store.getState());

  private ownsRows = () => !this.wasResponseDropped && this.pages().loadedBy === this.listId;

  private takeRows(): readonly Row[] {
    const { rows: held, loadedBy } = this.pages();
    const { rows } = this.shown;
    // Ignores the rows that a search screen above this list has loaded. The user would see the wrong rows here and lose
    // their scroll position.
    const isForThis = loadedBy === undefined || loadedBy === this.listId || (loadedBy === AHEAD && rows.length === 0);
    if (this.isOutdated || !isForThis) return rows;
    const { lastStoredRows: taken, isPartlyTaken, isReplacing } = this;
    if (held === taken && (isReplacing || !isPartlyTaken)) return rows;
    this.lastStoredRows = held;
    this.isPartlyTaken = isReplacing;
    if (!isReplacing) return keepEqualRows(rows, held);
    // During a reload of several pages, changed rows are updated as each page arrives. Rows are added and removed only
    // at the end, so that the user keeps their place.
    return withFreshRows(rows, held, isPartlyTaken && held.length > taken.length ? taken.length : 0);
  }

  private tell(paging: Paging) {
    this.shown = { ...this.read(), paging };
    this.redraw?.();
  }

  private tellProgress() {
    this.tell({ state: this.currentPage < this.pages().totalPages ? 'partial' : 'complete' });
  }

  /** Loads this page, then the following ones up to `lastPage`. */
  private load(page: number, lastPage = 1) {
    const { query } = this;
    const before = this.pages();
    const thisLoad: NonNullable<typeof this.runningLoad> = {};
    this.runningLoad = thisLoad;
    this.isReplacing = lastPage > 1;
    const isMore = page > 1 && !this.isReplacing;
    if (isMore) this.shownPages = page;
    const { answeredQuery } = this.shown;
    const isOtherQuery = answeredQuery !== undefined && answeredQuery !== query;

    /** Ignores the outcome if a newer load has begun. */
    const ifLatest =
      <Result>(settle: (result: Result) => void) =>
      (result: Result) => {
        if (this.runningLoad !== thisLoad) return;
        this.runningLoad = undefined;
        settle(result);
      };

    const onSuccess = ifLatest(() => {
      const { rows, totalPages, loadedBy } = this.pages();
      // If the list was covered, unchanged rows mean that the slice has dropped the reply, because another list sent a
      // request meanwhile. If it was in view all the time, they mean that there was nothing new.
      const wasCovered = thisLoad.hasReturned || !this.isInView();
      this.wasResponseDropped = wasCovered && (loadedBy !== this.listId || rows === before.rows);
      if (this.wasResponseDropped) {
        if (this.isInView()) this.reload();
        return;
      }
      this.currentPage = page;
      this.isOutdated = false;
      this.shown = { ...this.shown, answeredQuery: query };
      if (page < Math.min(lastPage, totalPages)) return this.load(page + 1, lastPage);
      this.shownPages = page;
      this.isReplacing = false;
      this.tellProgress();
      if (isOtherQuery) this.listener?.onNewAnswer();
    });

    const onFailure = ifLatest((message: string) => {
      this.shownPages = this.currentPage;
      this.isReplacing = false;
      this.isOutdated = isOtherQuery;
      if (isOtherQuery) this.shown = { ...this.shown, rows: NO_ROWS };
      if (isMore) return this.tell({ state: 'moreFailed', message });
      if (this.read().rows.length === 0) return this.tell({ state: 'failed', message });
      // If the slice no longer holds these rows, `partial` would make the list repeat this load endlessly.
      if (this.ownsRows()) this.tellProgress();
      else this.tell({ state: 'moreFailed', message });
      this.listener?.onRefreshFailed(message);
    });

    this.tell({ state: isMore ? 'loadingMore' : isOtherQuery && !this.isOutdated ? 'searching' : 'loading' });
    const options = { page, clear: page === 1, loadedBy: this.listId, onSuccess, onFailure };
    this.store.dispatch(this.source.load({ ...query, ...options }));
    // Read only now, because some slices clear their rows and `loadedBy` when a load with a new query begins.
    thisLoad.over = this.pages().loadedBy;
  }
}

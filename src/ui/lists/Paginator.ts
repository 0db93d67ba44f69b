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
  /** There are no rows to show. */
  | { state: 'failed'; message: string }
  /** The rows stay as they were. The list loads more only when the user asks for it. */
  | { state: 'moreFailed'; message: string };

interface Shown<Row, Query> {
  rows: readonly Row[];
  paging: Paging;
  /** The query that the rows belong to. */
  answeredQuery?: Query;
}

/** Receives one-off events; `Paging` describes what lasts. */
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
 * Loads one list on screen, a page at a time. As several screens fill the same slice, it marks the rows that it has
 * loaded. When the mark is gone, it starts again at page 1: its next page would not follow on from another list's rows.
 */
export class Paginator<Row, Query extends object> {
  readonly listId = `list ${(listCount += 1)}`;

  private shown: Shown<Row, Query>;
  /** The slice's rows when `shown` was last updated from them. */
  private lastStoredRows: readonly Row[];
  /** Whether `lastStoredRows` was read in the middle of a reload of several pages. */
  private isPartlyTaken = false;

  private currentPage = 0;
  /** How many pages a reload fetches again. Unlike `currentPage`, it does not start at 1 again during a reload. */
  private shownPages = 0;
  /**
   * `over` is the mark of the slice's rows when this load began. `hasReturned` says whether the screen has come back to
   * the front since.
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
      // The list has closed. A late reply must not make it load its rows over those of the list that took its place.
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
    // The slice holds another list's rows or outdated ones, so all pages up to the next one are loaded: now, or once no
    // other list covers this one.
    this.shownPages = this.currentPage + 1;
    if (this.isInView()) this.reload();
  };

  /** Called when the screen comes back to the front, and when its rows become outdated while it is there. */
  reloadReplacedRows = () => {
    const { runningLoad } = this;
    // If the slice's mark has changed since the load began, the reply may not include the latest change: load again.
    if (runningLoad && runningLoad.over === this.pages().loadedBy) runningLoad.hasReturned = true;
    else if (runningLoad || !this.ownsRows()) this.reload();
  };

  private pages = () => this.source.pagesOf(this.store.getState());

  private ownsRows = () => !this.wasResponseDropped && this.pages().loadedBy === this.listId;

  private takeRows(): readonly Row[] {
    const { rows: held, loadedBy } = this.pages();
    const { rows } = this.shown;
    // Rows found by a search screen above this one must not show here, nor make the user lose their place.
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

  /** Loads this page and, one after the other, those up to `lastPage`. */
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
      // Other lists send requests only while they cover this one. If it was in view all the time, unchanged rows mean
      // that there was nothing new.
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
    // Read only now, because some slices drop their rows and their mark when a load with a new query begins.
    thisLoad.over = this.pages().loadedBy;
  }
}

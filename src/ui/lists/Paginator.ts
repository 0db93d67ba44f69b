import { AHEAD, type PageSource } from '@/services/paging';
import type { AppDispatch, AppState } from '@/services/state';
import { keepEqualRows, withFreshRows } from './freshRows';

/** How the loads of a list stand. */
export type Paging =
  /** The first page is under way, or all that were there come anew. */
  | { state: 'loading' }
  /** The same for another search text or filter: meanwhile the rows of the one before stand. */
  | { state: 'searching' }
  | { state: 'loadingMore' }
  /** The last page has not come yet. */
  | { state: 'partial' }
  | { state: 'complete' }
  /** There are no rows to show. */
  | { state: 'failed'; message: string }
  /** The rows stay as they were. Others come only when the user asks for them. */
  | { state: 'moreFailed'; message: string };

interface Shown<Row, Query> {
  rows: readonly Row[];
  paging: Paging;
  /** What the rows were asked with. */
  answeredQuery?: Query;
}

/** Hears what happens only once, where `Paging` says what lasts. */
interface Listener {
  /** The first rows of another search text or filter have come. */
  onNewAnswer: () => void;
  onRefreshFailed: (message: string) => void;
}

export interface PaginatorStore {
  dispatch: AppDispatch;
  getState: () => AppState;
  subscribe: (onChange: () => void) => () => void;
}

const NO_ROWS: readonly never[] = [];

let made = 0;

/**
 * Loads one list on screen, a page at a time. Other screens fill the same slice: it puts a mark beside its rows, and
 * where it finds none it starts again at page 1, because its next page would leave a gap in theirs.
 */
export class Paginator<Row, Query extends object> {
  readonly mark = `list ${(made += 1)}`;

  private shown: Shown<Row, Query>;
  /** The rows of the slice when the shown ones were last taken from it. */
  private taken: readonly Row[];
  private isPartlyTaken = false;

  private currentPage = 0;
  /** The same, but for pages that are coming anew. */
  private shownPages = 0;
  /** Knows whose rows the slice held once it had begun, and whether the screen has come to the front since. */
  private runningLoad?: { over?: string; hasReturned?: boolean };
  /** Another list has asked for its rows meanwhile: the slice has not taken those that came last for this one. */
  private isPassedOver = false;
  private query!: Query;
  /** The rows of the slice answer an earlier question, and the one asked since has failed. */
  private isOutdated = false;
  /** Several pages are coming anew: until the last one is there, no row goes and none comes in. */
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
    this.taken = rows;
    const showsThem = showsHeldRows || loadedBy === undefined || loadedBy === AHEAD;
    this.shown = { rows: showsThem ? rows : NO_ROWS, paging: { state: 'loading' } };
  }

  subscribe = (redraw: () => void) => {
    this.redraw = redraw;
    const unsubscribe = this.store.subscribe(redraw);
    return () => {
      unsubscribe();
      // The list is gone. Another one may stand in its place, whose rows a late answer must not have replaced.
      this.runningLoad = undefined;
    };
  };

  /** What the list shows now: the same object until something of it changes. */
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

  /** At the start, and whenever the list is asked for with another search text or filter. */
  loadInitialData = (query: Query) => {
    this.query = query;
    this.load(1);
  };

  /** Pulled down: the user is at the top and wants what is new. */
  refresh = () => this.load(1);

  /** After a change: all that was loaded comes anew, so that nobody loses their place. */
  reload = () => this.load(1, this.shownPages);

  /** The end of the rows has come near. */
  loadMoreData = () => {
    if (this.runningLoad) return;
    if (this.ownsRows()) {
      if (this.currentPage < this.pages().totalPages) this.load(this.currentPage + 1);
      return;
    }
    // The slice holds the rows of another list. The page comes with all before it, once that one lies no more over this.
    this.shownPages = this.currentPage + 1;
    if (this.isInView()) this.reload();
  };

  /** The screen has come to the front again. */
  reloadForeignRows = () => {
    const { runningLoad } = this;
    // What was asked for before a change may be answered without it.
    if (runningLoad && runningLoad.over === this.pages().loadedBy) runningLoad.hasReturned = true;
    else if (runningLoad || !this.ownsRows()) this.reload();
  };

  private pages = () => this.source.pagesOf(this.store.getState());

  private ownsRows = () => !this.isPassedOver && this.pages().loadedBy === this.mark;

  private takeRows(): readonly Row[] {
    const { rows: held, loadedBy } = this.pages();
    const { rows } = this.shown;
    // What a search over this screen finds must not shine through, nor take away the place to which the user returns.
    const isForThis = loadedBy === undefined || loadedBy === this.mark || (loadedBy === AHEAD && rows.length === 0);
    if (this.isOutdated || !isForThis) return rows;
    const { taken, isPartlyTaken, isReplacing } = this;
    if (held === taken && (isReplacing || !isPartlyTaken)) return rows;
    this.taken = held;
    this.isPartlyTaken = isReplacing;
    if (!isReplacing) return keepEqualRows(rows, held);
    // While pages come anew one by one, nobody loses their place in the rows, nor waits for the last to see a change.
    return withFreshRows(rows, held, isPartlyTaken && held.length > taken.length ? taken.length : 0);
  }

  private tell(paging: Paging) {
    this.shown = { ...this.read(), paging };
    this.redraw?.();
  }

  private tellProgress() {
    this.tell({ state: this.currentPage < this.pages().totalPages ? 'partial' : 'complete' });
  }

  /** The pages after this one, up to `lastPage`, follow by themselves. */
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

    /** Unless a newer load has begun: then what becomes of this one concerns nobody. */
    const ifLatest =
      <Result>(settle: (result: Result) => void) =>
      (result: Result) => {
        if (this.runningLoad !== thisLoad) return;
        this.runningLoad = undefined;
        settle(result);
      };

    const onSuccess = ifLatest(() => {
      const { rows, totalPages, loadedBy } = this.pages();
      // Others ask only while they cover this list. In sight, an answer that has brought nothing had nothing to bring.
      const wasCovered = thisLoad.hasReturned || !this.isInView();
      this.isPassedOver = wasCovered && (loadedBy !== this.mark || rows === before.rows);
      if (this.isPassedOver) {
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
      // At the end of rows that are no longer in the slice, the next load would be this one again, without end.
      if (this.ownsRows()) this.tellProgress();
      else this.tell({ state: 'moreFailed', message });
      this.listener?.onRefreshFailed(message);
    });

    this.tell({ state: isMore ? 'loadingMore' : isOtherQuery && !this.isOutdated ? 'searching' : 'loading' });
    const options = { page, clear: page === 1, loadedBy: this.mark, onSuccess, onFailure };
    this.store.dispatch(this.source.load({ ...query, ...options }));
    // Some slices have been emptied by now, as their rows answered another question.
    thisLoad.over = this.pages().loadedBy;
  }
}

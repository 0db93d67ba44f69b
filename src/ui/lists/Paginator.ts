import type { PageSource } from '@/services/paging';
import type { AppDispatch, AppState } from '@/services/state';

/** How the loads of a list stand. */
export interface Paging {
  /** The first page or the next one is under way. */
  loading?: 'first' | 'next';
  /** The load that failed last, unless one has gone well since. */
  failed?: 'first' | 'next';
  /** What is loading answers another search or filter: meanwhile the rows of the one before stand. */
  isSearching?: boolean;
  /** Why it failed. */
  message?: string;
  /** The rows at hand answer an earlier question, and the one asked since has failed. */
  isOutdated?: boolean;
  /** The first rows of another search text or filter have come. */
  isNewAnswer?: boolean;
  /** The last page has not come yet. */
  hasMore?: boolean;
  /** Several pages are coming anew: until the last one is there, no row goes and none comes in. */
  isReplacing?: boolean;
}

interface Store {
  dispatch: AppDispatch;
  getState: () => AppState;
}

let made = 0;

/**
 * Loads one list on screen, a page at a time. Other screens fill the same slice: it puts a mark beside its rows, and
 * where it finds none it starts again at page 1, because its next page would leave a gap in theirs.
 */
export class Paginator<Row, Query extends object> {
  readonly mark = `list ${(made += 1)}`;

  /** What the rows at hand were asked with. */
  answeredQuery?: Query;

  private currentPage = 0;
  /** The same, but for pages that are coming anew. */
  private shownPages = 0;
  private runningLoad?: object;
  private query!: Query;
  private isOutdated = false;

  constructor(
    private readonly source: PageSource<Row, Query>,
    private readonly store: Store,
    private readonly tell: (paging: Paging) => void,
    private readonly isInView: () => boolean,
  ) {}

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
    } else if (this.isInView()) {
      this.reload();
    } else {
      // The rows are those of the screen that lies over this one. The page comes with the others when it has gone.
      this.shownPages = this.currentPage + 1;
    }
  };

  /** The screen has come to the front again. */
  reloadForeignRows = () => {
    if (!this.runningLoad && !this.ownsRows()) this.reload();
  };

  private pages = () => this.source.pagesOf(this.store.getState());

  private ownsRows = () => this.pages().loadedBy === this.mark;

  /** The pages after this one, up to `lastPage`, follow by themselves. */
  private load(page: number, lastPage = 1) {
    const { query } = this;
    const thisLoad = {};
    this.runningLoad = thisLoad;
    const isReplacing = lastPage > 1;
    const kind = page === 1 || isReplacing ? 'first' : 'next';
    const settle = (failure?: { message: string }) => {
      // A newer load has begun: what becomes of this one concerns nobody.
      if (this.runningLoad !== thisLoad) return;
      this.runningLoad = undefined;
      if (failure) {
        this.shownPages = this.currentPage;
        this.isOutdated = this.answeredQuery !== undefined && this.answeredQuery !== query;
        this.tell({ failed: kind, ...failure, isOutdated: this.isOutdated });
        return;
      }
      const isNewAnswer = this.answeredQuery !== undefined && this.answeredQuery !== query;
      this.currentPage = page;
      this.answeredQuery = query;
      this.isOutdated = false;
      if (page < Math.min(lastPage, this.pages().totalPages)) return this.load(page + 1, lastPage);
      this.shownPages = page;
      this.tell({ hasMore: page < this.pages().totalPages, isNewAnswer });
    };

    const isSearching = this.answeredQuery !== undefined && this.answeredQuery !== query && !this.isOutdated;
    this.tell({ loading: kind, isOutdated: this.isOutdated, isReplacing, isSearching });
    this.store.dispatch(
      this.source.load({
        ...query,
        page,
        clear: page === 1,
        loadedBy: this.mark,
        onSuccess: () => settle(),
        onFailure: (message) => settle({ message }),
      }),
    );
  }
}

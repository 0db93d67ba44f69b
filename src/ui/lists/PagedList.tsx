import { isEqual } from 'es-toolkit';
import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import type { RowListHandle } from '@/platform/rowListTypes';
import { CommonList, type CommonListProps } from './CommonList';
import { type PagesOptions, usePages } from './usePages';

/** What a screen can ask of its list. */
export interface PagedListHandle {
  /** Loads its rows anew, after a change that the list does not know of. The user keeps their place. */
  reload: () => void;
}

/** Comes from the pages themselves. */
type PagingProps =
  | 'data'
  | 'enableRefresh'
  | 'failure'
  | 'isRefreshing'
  | 'loadingMore'
  | 'onEndReached'
  | 'onRefresh'
  | 'onRetry'
  | 'renderEmptyList';

export interface PagedListProps<Row, Query extends object>
  extends Omit<CommonListProps<Row>, PagingProps>, Pick<PagesOptions<Row, Query>, 'navigation' | 'source'> {
  /** Search text and filters. Another query loads the list anew, once the user has paused typing. */
  query?: Query;
  typingPause?: number;
  showsHeldRows?: boolean;
  /** Gets the search text or filter for which there are no rows: the user may have typed on meanwhile. */
  renderEmptyList?: (query: Query) => ReactElement | null;
  /** Picks the rows that are shown, or puts others before them. Where there are too few, further pages come by themselves. */
  filterRows?: (rows: readonly Row[]) => readonly Row[];
  /**
   * Stands above the list and knows the rows on screen: for what counts them, or takes them all. Until what is searched for
   * has come, they are still those of the search before, or of another list.
   */
  renderTop?: (rows: readonly Row[], isSearching: boolean) => ReactNode;
  /** The same over its lower end: for what is done with the rows that are ticked in sight. */
  renderBottom?: (rows: readonly Row[]) => ReactNode;
  /** Loads what stands beside the rows when the user refreshes them. */
  onRefresh?: () => void;
  /** Tells the user that a refresh has failed; the rows stay. */
  onFailure: (message?: string) => void;
  ref?: Ref<PagedListHandle>;
}

const NO_QUERY = {};

const SLOW_MS = 500;
/** As many as a screen shows. */
const ENOUGH_ROWS = 10;

/** Whether a search lets the user wait: a sign at every letter would only flicker. */
const useSlowness = (isSearching: boolean) => {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    if (!isSearching) return undefined;
    const waiting = setTimeout(() => setIsSlow(true), SLOW_MS);
    return () => {
      clearTimeout(waiting);
      setIsSlow(false);
    };
  }, [isSearching]);
  return isSlow;
};

/**
 * A list that loads itself: its first page when it opens and when it is pulled down, the next ones as the user comes
 * to their end, and its own rows again after another screen has put others in their place. Give it a `key` when it
 * can become another list: rows of the former one then never stand under the new one's name.
 */
export const PagedList = <Row, Query extends object = object>({
  navigation,
  source,
  query = NO_QUERY as Query,
  typingPause,
  showsHeldRows,
  filterRows,
  renderTop,
  renderBottom,
  onRefresh,
  renderEmptyList,
  onFailure,
  ref,
  ...list
}: PagedListProps<Row, Query>) => {
  // Rows that stand there from the start are what the list has been opened for.
  const [firstQuery] = useState(query);
  const {
    rows,
    paging,
    answeredQuery = firstQuery,
    paginator,
  } = usePages({ navigation, source, query, typingPause, showsHeldRows });
  const { state } = paging;
  const isSlow = useSlowness(state === 'searching');
  const shownRows = useMemo(() => (filterRows ? filterRows(rows) : rows), [filterRows, rows]);
  const hasTooFew = filterRows !== undefined && shownRows.length < ENOUGH_ROWS;
  useEffect(() => {
    if (hasTooFew && paging.state === 'partial') paginator.loadMoreData();
  }, [hasTooFew, paging, paginator]);

  const shown = useRef<RowListHandle>(null);
  const onRefreshFailed = useEffectEvent(onFailure);
  useEffect(
    () =>
      paginator.listen({
        onNewAnswer: () => shown.current?.scrollToTop(),
        onRefreshFailed: (message) => onRefreshFailed(message),
      }),
    [paginator],
  );

  const renderEmpty = useMemo(
    () => renderEmptyList && (() => renderEmptyList(answeredQuery)),
    [renderEmptyList, answeredQuery],
  );

  const { reload } = paginator;
  useImperativeHandle(ref, () => ({ reload }), [reload]);
  const refresh = useCallback(() => {
    onRefresh?.();
    paginator.refresh();
  }, [onRefresh, paginator]);

  return (
    <>
      {renderTop?.(shownRows, !isEqual(answeredQuery, query))}
      <CommonList
        onEndReachedThreshold={0.5}
        {...list}
        data={shownRows}
        enableRefresh
        failure={state === 'failed' || state === 'moreFailed' ? paging.message : undefined}
        listRef={shown}
        isRefreshing={
          state === 'loading' ||
          (state === 'searching' && isSlow) ||
          // Nothing is found only once the last page has been looked through.
          (hasTooFew && shownRows.length === 0 && (state === 'partial' || state === 'loadingMore'))
        }
        loadingMore={state === 'loadingMore'}
        onEndReached={state === 'partial' ? paginator.loadMoreData : undefined}
        onRefresh={refresh}
        renderEmptyList={renderEmpty}
        onRetry={state === 'moreFailed' ? paginator.loadMoreData : refresh}
      />
      {renderBottom?.(shownRows)}
    </>
  );
};

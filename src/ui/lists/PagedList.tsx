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

/** What a screen can call through the `ref` of its list. */
export interface PagedListHandle {
  /** Reloads the rows after a change that the list cannot notice itself. The user keeps their scroll position. */
  reload: () => void;
}

/** Props of `CommonList` that `PagedList` sets itself. */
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
  /** Search text and filters. A changed query reloads the list once the user has paused typing. */
  query?: Query;
  typingPause?: number;
  showsHeldRows?: boolean;
  /** Receives the query that found nothing. The search field may contain another text by now. */
  renderEmptyList?: (query: Query) => ReactElement | null;
  /**
   * Returns the rows to show. It can leave rows out or add some at the top. If only a few remain, the list loads more
   * pages by itself.
   */
  filterRows?: (rows: readonly Row[]) => readonly Row[];
  /**
   * Rendered above the list, for anything that depends on its rows, such as their number or a box that selects them
   * all. While `isSearching`, `rows` are still those of the previous search or of another list.
   */
  renderTop?: (rows: readonly Row[], isSearching: boolean) => ReactNode;
  /** Rendered below the list, for anything that depends on its rows, such as buttons for the ticked ones. */
  renderBottom?: (rows: readonly Row[]) => ReactNode;
  /** Called when the user refreshes the list, so that the screen can reload its other data too. */
  onRefresh?: () => void;
  /** Called when a refresh has failed, so that the screen can tell the user. The list keeps its rows. */
  onFailure: (message?: string) => void;
  ref?: Ref<PagedListHandle>;
}

const NO_QUERY = {};

const SLOW_MS = 500;
/** If a filter leaves fewer rows than this, the next page is loaded at once. About as many rows fit on a screen. */
const ENOUGH_ROWS = 10;

/** Whether a search has been running for a while. A spinner at every typed letter would only flicker. */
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
 * A list that loads its own pages: the first one when it opens or is refreshed, and more as the user scrolls. If
 * another screen has replaced its rows in the slice, it loads them again. Give it a `key` if the screen can switch to a
 * different list, or the old rows would appear under the new title.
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
  // Until the first reply arrives, the rows are assumed to match the query that the list was opened with.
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
          // A filter may find rows on later pages, so the list does not count as empty before the last page has loaded.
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

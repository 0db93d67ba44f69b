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
  /** Reloads the rows after a change that the list cannot notice itself. The user keeps their place. */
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
  /** Receives the query that found nothing. The user may have typed on since. */
  renderEmptyList?: (query: Query) => ReactElement | null;
  /**
   * Chooses which rows are shown, or puts others before them. If few are left, the list loads further pages by itself.
   */
  filterRows?: (rows: readonly Row[]) => readonly Row[];
  /**
   * Rendered above the list, with the rows on screen: for their number, or a box that selects them all. While
   * `isSearching`, these are still the rows of the previous search or of another list.
   */
  renderTop?: (rows: readonly Row[], isSearching: boolean) => ReactNode;
  /** Rendered below the list, with the rows on screen: for actions on those of them that are ticked. */
  renderBottom?: (rows: readonly Row[]) => ReactNode;
  /** Also called when the user refreshes the list, to reload whatever else the screen shows. */
  onRefresh?: () => void;
  /** Called when a refresh fails, to tell the user. The rows stay. */
  onFailure: (message?: string) => void;
  ref?: Ref<PagedListHandle>;
}

const NO_QUERY = {};

const SLOW_MS = 500;
/** About as many as fit on a screen. */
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
 * A list that loads itself: its first page when it opens or is refreshed, further pages as the user scrolls, and its
 * own rows again when another screen has replaced them in the slice. If it can turn into a different list, give it a
 * `key`, so that the old rows never appear under the new title.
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
          // The list counts as empty only after the filter has seen the last page.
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

import { type Ref, useEffect, useEffectEvent, useImperativeHandle } from 'react';
import type { Navigation } from '@/navigation/types';
import type { PageSource } from '@/services/paging';
import { CommonList, type CommonListProps } from './CommonList';
import { usePages } from './usePages';

/** What a screen can ask of its list. */
export interface PagedListHandle {
  /** Loads its rows anew, after a change that the list does not know of. The user keeps their place. */
  reload: () => void;
}

/** Comes from the pages themselves. */
type PagingProps =
  'data' | 'enableRefresh' | 'failure' | 'isRefreshing' | 'loadingMore' | 'onEndReached' | 'onRefresh' | 'onRetry';

interface PagedListProps<Row, Query extends object> extends Omit<CommonListProps<Row>, PagingProps> {
  navigation: Pick<Navigation, 'addListener'>;
  source: PageSource<Row, Query>;
  /** Search text and filters. Another query loads the list anew, once the user has paused typing. */
  query?: Query;
  /** Tells the user that a refresh has failed; the rows stay. */
  onFailure: (message?: string) => void;
  ref?: Ref<PagedListHandle>;
}

const NO_QUERY = {};

/**
 * A list that loads itself: its first page when it opens and when it is pulled down, the next ones as the user comes
 * to their end, and its own rows again after another screen has put others in their place. Give it a `key` when it
 * can become another list: rows of the former one then never stand under the new one's name.
 */
export const PagedList = <Row, Query extends object = object>({
  navigation,
  source,
  query = NO_QUERY as Query,
  onFailure,
  ref,
  ...list
}: PagedListProps<Row, Query>) => {
  const { rows, paging, paginator } = usePages({ navigation, source, query });
  const { loading, failed, message = '' } = paging;
  const isRefreshFailed = failed === 'first' && rows.length > 0;
  const { reload, refresh } = paginator;
  useImperativeHandle(ref, () => ({ reload }), [reload]);

  const tellFailure = useEffectEvent(() => onFailure(message));
  useEffect(() => {
    if (isRefreshFailed) tellFailure();
  }, [isRefreshFailed, paging]);

  return (
    <CommonList
      onEndReachedThreshold={0.5}
      {...list}
      data={rows}
      enableRefresh
      failure={failed && !isRefreshFailed ? message : undefined}
      isRefreshing={loading === 'first'}
      loadingMore={loading === 'next'}
      onEndReached={paginator.loadMoreData}
      onRefresh={refresh}
      onRetry={failed === 'next' ? paginator.loadMoreData : refresh}
    />
  );
};

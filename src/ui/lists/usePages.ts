import { isEqual } from 'es-toolkit';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useSelector, useStore } from 'react-redux';
import type { Navigation } from '@/navigation/types';
import { OUTDATED, type PageSource } from '@/services/paging';
import type { AppState } from '@/services/state';
import { Paginator, type PaginatorStore } from './Paginator';

/** A search starts only after this pause in typing, because nobody needs the results for half a word. */
const TYPING_PAUSE_MS = 500;

export interface PagesOptions<Row, Query extends object> {
  navigation: Pick<Navigation, 'addListener' | 'isFocused'>;
  source: PageSource<Row, Query>;
  query: Query;
  /** Milliseconds without typing before a search is sent. */
  typingPause?: number;
  /** Until the list has loaded its own rows, shows those that another list has left in the slice. */
  showsHeldRows?: boolean;
}

/** Loads a list page by page. Returns its rows, its loading state and the paginator. */
export const usePages = <Row, Query extends object>({
  navigation,
  source,
  query,
  typingPause = TYPING_PAUSE_MS,
  showsHeldRows = false,
}: PagesOptions<Row, Query>) => {
  const store = useStore<AppState>() as PaginatorStore;
  const [paginator] = useState(() => new Paginator(source, store, navigation.isFocused, showsHeldRows));

  const [asked, setAsked] = useState({ query, pause: 0 });
  if (!isEqual(asked.query, query)) setAsked({ query, pause: typingPause });
  useEffect(() => {
    const load = () => paginator.loadInitialData(asked.query);
    if (!asked.pause) return load();
    const typing = setTimeout(load, asked.pause);
    return () => clearTimeout(typing);
  }, [asked, paginator]);

  useEffect(() => navigation.addListener('didFocus', paginator.reloadReplacedRows).remove, [navigation, paginator]);

  const isOutdated = useSelector((state: AppState) => source.pagesOf(state).loadedBy === OUTDATED);
  useEffect(() => {
    if (isOutdated && navigation.isFocused()) paginator.reloadReplacedRows();
  }, [isOutdated, navigation, paginator]);

  return { ...useSyncExternalStore(paginator.subscribe, paginator.read), paginator };
};

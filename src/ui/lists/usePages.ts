import { isEqual } from 'es-toolkit';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useSelector, useStore } from 'react-redux';
import type { Navigation } from '@/navigation/types';
import { OUTDATED, type PageSource } from '@/services/paging';
import type { AppState } from '@/services/state';
import { Paginator, type PaginatorStore } from './Paginator';

/** Nobody waits for the results of half a word. */
const TYPING_PAUSE_MS = 500;

export interface PagesOptions<Row, Query extends object> {
  navigation: Pick<Navigation, 'addListener' | 'isFocused'>;
  source: PageSource<Row, Query>;
  query: Query;
  /** How long the user must have stopped typing before a search goes out. */
  typingPause?: number;
  /** Until its own rows come, the list shows what another one has left. */
  showsHeldRows?: boolean;
}

/** What a list that loads itself shows, and the paginator that loads it. */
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

  useEffect(() => navigation.addListener('didFocus', paginator.reloadForeignRows).remove, [navigation, paginator]);

  const isOutdated = useSelector((state: AppState) => source.pagesOf(state).loadedBy === OUTDATED);
  useEffect(() => {
    if (isOutdated && navigation.isFocused()) paginator.reloadForeignRows();
  }, [isOutdated, navigation, paginator]);

  return { ...useSyncExternalStore(paginator.subscribe, paginator.read), paginator };
};

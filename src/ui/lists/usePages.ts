import { isEqual } from 'es-toolkit';
import { useEffect, useState } from 'react';
import { shallowEqual, useSelector, useStore } from 'react-redux';
import type { Navigation } from '@/navigation/types';
import type { PageSource } from '@/services/paging';
import type { AppDispatch, AppState } from '@/services/state';
import { Paginator, type Paging } from './Paginator';

/** Nobody waits for the results of half a word. */
const TYPING_PAUSE_MS = 500;

const NO_ROWS: readonly never[] = [];

export interface PagesOptions<Row, Query extends object> {
  navigation: Pick<Navigation, 'addListener'>;
  source: PageSource<Row, Query>;
  query: Query;
  /** How long the user must have stopped typing before a search goes out. */
  typingPause?: number;
  /** Until its own rows come, the list shows what another one has left. */
  showsHeldRows?: boolean;
}

/** The rows of a list that loads itself, how its loads stand, and the paginator that loads it. */
export const usePages = <Row, Query extends object>({
  navigation,
  source,
  query,
  typingPause = TYPING_PAUSE_MS,
  showsHeldRows = false,
}: PagesOptions<Row, Query>) => {
  const store = useStore<AppState>();
  const [paging, setPaging] = useState<Paging>({ loading: 'first' });
  const [paginator] = useState(
    () => new Paginator(source, { dispatch: store.dispatch as AppDispatch, getState: store.getState }, setPaging),
  );

  const [asked, setAsked] = useState({ query, pause: 0 });
  if (!isEqual(asked.query, query)) setAsked({ query, pause: typingPause });
  useEffect(() => {
    const load = () => paginator.loadInitialData(asked.query);
    if (!asked.pause) return load();
    const typing = setTimeout(load, asked.pause);
    return () => clearTimeout(typing);
  }, [asked, paginator]);

  useEffect(() => navigation.addListener('didFocus', paginator.reloadForeignRows).remove, [navigation, paginator]);

  const held = useSelector<AppState, ReturnType<typeof source.pagesOf>>(source.pagesOf, shallowEqual);
  const isForeign = held.loadedBy !== undefined && held.loadedBy !== paginator.mark;
  // What a search over this screen finds must not shine through, nor take away the place to which the user returns.
  const [shown, setShown] = useState(() => ({
    taken: held.rows,
    rows: isForeign && !showsHeldRows ? NO_ROWS : held.rows,
  }));
  if (!isForeign && !paging.isReplacing && shown.taken !== held.rows) {
    setShown({
      taken: held.rows,
      // Rows that have come anew as they were need not be drawn again.
      rows: isEqual(shown.rows, held.rows) ? shown.rows : held.rows,
    });
  }

  return { rows: paging.isOutdated ? NO_ROWS : shown.rows, paging, paginator };
};

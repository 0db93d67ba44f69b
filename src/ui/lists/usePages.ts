import { isEqual } from 'es-toolkit';
import { useEffect, useState } from 'react';
import { shallowEqual, useSelector, useStore } from 'react-redux';
import type { Navigation } from '@/navigation/types';
import type { PageSource } from '@/services/paging';
import type { AppDispatch, AppState } from '@/services/state';
import { Paginator, type Paging } from './Paginator';
import { rowKey } from './rowKey';

/** Nobody waits for the results of half a word. */
const TYPING_PAUSE_MS = 500;

const NO_ROWS: readonly never[] = [];

/** Rows that have come anew as they were need not be drawn again. */
const keepEqualRows = <Row>(before: readonly Row[], now: readonly Row[]): readonly Row[] => {
  const former = new Map(before.map((row, position) => [rowKey(row, position), row]));
  const rows = now.map((row, position) => {
    const same = former.get(rowKey(row, position));
    return isEqual(same, row) ? (same as Row) : row;
  });
  return rows.length === before.length && rows.every((row, position) => row === before[position]) ? before : rows;
};

/** Puts the rows from `start` on, which have come anew, into the places of their former selves. */
const withFreshRows = <Row>(before: readonly Row[], held: readonly Row[], start: number): readonly Row[] => {
  const fresh = new Map(held.slice(start).map((row, position) => [rowKey(row, start + position), row]));
  const rows = before.map((row, position) => {
    const now = fresh.get(rowKey(row, position));
    return now === undefined || isEqual(now, row) ? row : now;
  });
  return rows.every((row, position) => row === before[position]) ? before : rows;
};

export interface PagesOptions<Row, Query extends object> {
  navigation: Pick<Navigation, 'addListener' | 'isFocused'>;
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
    () =>
      new Paginator(
        source,
        { dispatch: store.dispatch as AppDispatch, getState: store.getState },
        setPaging,
        navigation.isFocused,
      ),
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
    isPartial: false,
    rows: isForeign && !showsHeldRows ? NO_ROWS : held.rows,
  }));
  // While pages come anew one by one, nobody loses their place in the rows, nor waits for the last to see a change.
  const { isReplacing: isPartial = false } = paging;
  if (!isForeign && (shown.taken !== held.rows || (shown.isPartial && !isPartial))) {
    const seen = shown.isPartial && held.rows.length > shown.taken.length ? shown.taken.length : 0;
    const rows = isPartial ? withFreshRows(shown.rows, held.rows, seen) : keepEqualRows(shown.rows, held.rows);
    setShown({ taken: held.rows, isPartial, rows });
  }

  return { rows: paging.isOutdated ? NO_ROWS : shown.rows, paging, paginator };
};

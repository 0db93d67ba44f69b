import { expect, test } from 'vitest';
import { AHEAD, OUTDATED, type PageOptions } from '@/services/paging';
import { Paginator, type PaginatorStore, type Paging } from './Paginator';

interface Load extends PageOptions {
  text?: string;
}

/** Lists that share one slice. The test decides when and how each load ends. */
const openLists = (totalPages = 3) => {
  const loads: Load[] = [];
  let slice: { rows: { id: string }[]; loadedBy?: string } = { rows: [] };
  const source = {
    load: (options: Load) => async () => void loads.push(options),
    pagesOf: () => ({ ...slice, totalPages }),
  };
  const store = { dispatch: (task: () => unknown) => task(), getState: () => ({}), subscribe: () => () => {} };
  const openList = (isInView = () => true) => {
    const told: Paging[] = [];
    const news: string[] = [];
    const paginator = new Paginator<{ id: string }, { text?: string }>(
      source,
      store as unknown as PaginatorStore,
      isInView,
    );
    const close = paginator.subscribe(() => told.push(paginator.read().paging));
    paginator.listen({ onNewAnswer: () => news.push('new answer'), onRefreshFailed: (message) => news.push(message) });
    return { told, news, paginator, close, rows: () => paginator.read().rows.map(({ id }) => id) };
  };
  /**
   * The backend replies with one row per page, named after the search text and the page. The slice only takes the reply
   * to the latest request.
   */
  const succeed = (load = loads.at(-1)!, id = `${load.text ?? 'row'} ${load.page}`) => {
    if (load === loads.at(-1)) {
      slice = { rows: load.clear ? [{ id }] : [...slice.rows, { id }], loadedBy: load.loadedBy };
    }
    load.onSuccess?.();
  };
  const outdate = () => {
    slice = { ...slice, loadedBy: OUTDATED };
  };
  const asked = () => loads.map(({ page, clear, text }) => [page, clear, text]);
  return { loads, asked, outdate, succeed, openList };
};

test('pages are requested one after the other, each once, up to the last', () => {
  const { asked, succeed, openList } = openLists();
  const { paginator, told } = openList();
  paginator.loadInitialData({ text: 'silk' });
  for (let time = 0; time < 4; time += 1) {
    paginator.loadMoreData();
    succeed();
    paginator.loadMoreData();
  }
  expect(asked()).toEqual([
    [1, true, 'silk'],
    [2, false, 'silk'],
    [3, false, 'silk'],
  ]);
  expect(told.map(({ state }) => state)).toEqual([
    'loading',
    'partial',
    'loadingMore',
    'partial',
    'loadingMore',
    'complete',
  ]);
});

test('a page that failed to load is requested again, so that no rows are missing', () => {
  const { loads, asked, succeed, openList } = openLists();
  const { paginator, told } = openList();
  paginator.loadInitialData({});
  succeed();
  paginator.loadMoreData();
  loads[1].onFailure?.('Network Error');
  expect(told.at(-1)).toEqual({ state: 'moreFailed', message: 'Network Error' });
  paginator.loadMoreData();
  expect(asked().map(([page]) => page)).toEqual([1, 2, 2]);
});

test('a list that fails to reload its outdated rows sends no further request until the user asks for it', () => {
  const { loads, outdate, succeed, openList } = openLists(2);
  const { paginator, told, rows } = openList();
  paginator.loadInitialData({});
  succeed();
  outdate();
  paginator.loadMoreData();
  loads[1].onFailure?.('Network Error');
  expect(told.at(-1)).toEqual({ state: 'moreFailed', message: 'Network Error' });
  paginator.loadMoreData();
  succeed();
  succeed();
  expect([told.at(-1)?.state, rows()]).toEqual(['complete', ['row 1', 'row 2']]);
});

test('rows loaded in advance fill an empty list, but never replace the rows that a list already has', () => {
  const { loads, succeed, openList } = openLists(1);
  const { paginator, told, rows } = openList();
  const comeAhead = () => {
    loads.push({ page: 1, clear: true, loadedBy: AHEAD });
    succeed(undefined, 'ahead');
  };
  paginator.loadInitialData({});
  loads[0].onFailure?.('Network Error');
  comeAhead();
  paginator.reloadReplacedRows();
  loads.at(-1)?.onFailure?.('Network Error');
  expect([told.at(-1)?.state, rows()]).toEqual(['moreFailed', ['ahead']]);
  paginator.refresh();
  succeed();
  comeAhead();
  expect(rows()).toEqual(['row 1']);
});

test('a covered list does not load over the rows of the list above it, and loads its next page once it is back', () => {
  const { asked, succeed, openList } = openLists();
  let isCovered = false;
  const { paginator: tab } = openList(() => !isCovered);
  tab.loadInitialData({});
  succeed();
  isCovered = true;
  openList().paginator.loadInitialData({ text: 'silk' });
  succeed();
  tab.loadMoreData();
  expect(asked()).toHaveLength(2);
  isCovered = false;
  tab.reloadReplacedRows();
  succeed();
  expect(asked().slice(2)).toEqual([
    [1, true, undefined],
    [2, false, undefined],
  ]);
});

test('a list whose rows were replaced by another list starts again at page 1 instead of adding its next page', () => {
  const { asked, succeed, openList } = openLists();
  const [tab, search] = [openList().paginator, openList().paginator];
  tab.loadInitialData({});
  succeed();
  tab.reloadReplacedRows();
  search.loadInitialData({ text: 'silk' });
  succeed();
  // `onEndReached` is called only once for the same rows, so this single call has to load everything that is missing.
  tab.loadMoreData();
  succeed();
  expect(asked()).toEqual([
    [1, true, undefined],
    [1, true, 'silk'],
    [1, true, undefined],
    [2, false, undefined],
  ]);
});

test('a list covered by a search while it loads gets its own rows in the end, whenever the replies arrive', () => {
  const { loads, asked, succeed, openList } = openLists(2);
  let isCovered = false;
  const { paginator: tab, rows } = openList(() => !isCovered);
  const cover = () => {
    isCovered = true;
    openList().paginator.loadInitialData({ text: 'silk' });
  };
  const goBack = () => {
    isCovered = false;
    tab.reloadReplacedRows();
  };

  tab.loadInitialData({});
  cover();
  goBack();
  succeed(loads[0]);
  succeed(loads[1]);
  succeed();
  expect(rows()).toEqual(['row 1']);

  tab.loadMoreData();
  cover();
  succeed(loads[3]);
  expect(loads).toHaveLength(5);
  goBack();
  succeed(loads[4]);
  succeed();
  succeed();
  expect(rows()).toEqual(['row 1', 'row 2']);

  tab.refresh();
  succeed();
  tab.loadMoreData();
  cover();
  succeed();
  goBack();
  succeed();
  succeed();
  expect(rows()).toEqual(['row 1', 'row 2']);
  expect(asked().map(([page, , text]) => text ?? page)).toEqual([1, 'silk', 1, 2, 'silk', 1, 2, 1, 2, 'silk', 1, 2]);
});

test('a closed list sends no further request when its reply arrives late', () => {
  const { loads, succeed, openList } = openLists();
  const { paginator, close } = openList();
  paginator.loadInitialData({});
  paginator.reloadReplacedRows();
  close();
  const next = openList();
  next.paginator.loadInitialData({ text: 'silk' });
  succeed(loads[0]);
  succeed();
  expect([loads.length, next.rows()]).toEqual([2, ['silk 1']]);
});

test('rows requested before a change are requested once more after it', () => {
  const { asked, outdate, succeed, openList } = openLists(1);
  const { paginator } = openList();
  paginator.loadInitialData({});
  outdate();
  paginator.reloadReplacedRows();
  paginator.reloadReplacedRows();
  expect(asked()).toHaveLength(2);
  succeed();
  paginator.reloadReplacedRows();
  expect(asked()).toHaveLength(2);
});

test('rows stay when a refresh fails, but not when a new search fails', () => {
  const { loads, succeed, openList } = openLists();
  const { paginator, told, news, rows } = openList();
  paginator.loadInitialData({});
  loads[0].onFailure?.('Nothing to show');
  expect(told.at(-1)).toEqual({ state: 'failed', message: 'Nothing to show' });
  paginator.refresh();
  succeed();
  paginator.reload();
  loads[2].onFailure?.('No refresh');
  expect([told.at(-1)?.state, rows()]).toEqual(['partial', ['row 1']]);
  paginator.loadInitialData({ text: 'silk' });
  paginator.loadInitialData({ text: 'cotton' });
  loads[3].onFailure?.('a search that nobody waits for');
  expect([told.at(-1)?.state, rows()]).toEqual(['searching', ['row 1']]);
  loads[4].onFailure?.('No search');
  expect([told.at(-1)?.state, rows()]).toEqual(['failed', []]);
  paginator.refresh();
  expect([told.at(-1)?.state, rows()]).toEqual(['loading', []]);
  succeed();
  expect(rows()).toEqual(['cotton 1']);
  expect(news).toEqual(['No refresh', 'new answer']);
});

test('a reload fetches as many pages as were loaded, and adds or removes rows only after the last one', () => {
  const { loads, asked, succeed, openList } = openLists();
  const { paginator, told, rows } = openList();
  paginator.loadInitialData({});
  succeed();
  paginator.loadMoreData();
  succeed();
  paginator.reload();
  succeed();
  // A second reload must still fetch both pages, although the first one has only got as far as page 1.
  paginator.reload();
  succeed(undefined, 'new row');
  expect([told.at(-1)?.state, rows()]).toEqual(['loading', ['row 1', 'row 2']]);
  succeed();
  expect([told.at(-1)?.state, rows()]).toEqual(['partial', ['new row', 'row 2']]);
  expect(asked().map(([page]) => page)).toEqual([1, 2, 1, 2, 1, 2]);
  paginator.refresh();
  succeed();
  expect(loads).toHaveLength(7);
});

test('a reload fetches all loaded pages, however many, so that the user keeps their place', () => {
  const pages = 30;
  const { asked, succeed, openList } = openLists(pages);
  const { paginator } = openList();
  paginator.loadInitialData({});
  succeed();
  for (let page = 2; page <= pages; page += 1) {
    paginator.loadMoreData();
    succeed();
  }
  paginator.reload();
  for (let page = 1; page <= pages; page += 1) succeed();
  expect(asked().slice(pages)).toEqual(asked().slice(0, pages));
});

test('a new search has the state "searching", a refresh the state "loading"', () => {
  const { succeed, openList } = openLists();
  const { paginator, told } = openList();
  const loads = [
    () => paginator.loadInitialData({}),
    () => paginator.loadInitialData({ text: 's' }),
    paginator.refresh,
  ];
  const states = loads.map((load) => {
    load();
    const { state } = told.at(-1)!;
    succeed();
    return state;
  });
  expect(states).toEqual(['loading', 'searching', 'loading']);
});

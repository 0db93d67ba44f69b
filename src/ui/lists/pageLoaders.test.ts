import { beforeEach, describe, expect, test, vi } from 'vitest';
import { createPageLoaders } from './pageLoaders';

interface Load {
  page: number;
  clear: boolean;
  search?: string;
  onSuccess?: (rows: string[]) => void;
  onFailure?: (message: string) => void;
}

/** A list action that keeps its loads, so that a test decides when and how each one ends. */
const openList = () => {
  const loads: Load[] = [];
  const action = (load: Load) => loads.push(load);
  return { loads, action, asked: () => loads.map(({ page, clear }) => [page, clear]), ...createPageLoaders() };
};

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}));

describe('page loaders', () => {
  test('ask for one page after the other up to the last', () => {
    const { loads, action, asked, loadInitialData, loadMoreData } = openList();
    const onStart = vi.fn();
    loadInitialData(action, { search: 'silk' });
    for (let time = 0; time < 5; time += 1) {
      loads.at(-1)?.onSuccess?.([]);
      loadMoreData(action, { search: 'silk' }, 3, onStart);
    }
    expect(asked()).toEqual([
      [1, true],
      [2, false],
      [3, false],
    ]);
    expect(loads[2].search).toBe('silk');
    expect(onStart).toHaveBeenCalledTimes(2);
  });

  test('ask for a page once, however often the end is reported', () => {
    const { loads, action, asked, loadInitialData, loadMoreData } = openList();
    const onStart = vi.fn();
    loadInitialData(action);
    loadMoreData(action, {}, 9, onStart);
    loads[0].onSuccess?.([]);
    loadMoreData(action, {}, 9, onStart);
    loadMoreData(action, {}, 9, onStart);
    expect(asked()).toEqual([
      [1, true],
      [2, false],
    ]);
    expect(onStart).toHaveBeenCalledTimes(1);
  });

  test('ask again for a page that failed, and tell the screen', () => {
    const { loads, action, asked, loadInitialData, loadMoreData } = openList();
    const onFailure = vi.fn();
    loadInitialData(action, { onFailure });
    loads[0].onFailure?.('Network Error');
    loadMoreData(action, {}, 9);
    loads[1].onSuccess?.([]);
    loadMoreData(action, { onFailure }, 9);
    loads[2].onFailure?.('Server not responding');
    loadMoreData(action, {}, 9);
    expect(asked()).toEqual([
      [1, true],
      [1, true],
      [2, false],
      [2, false],
    ]);
    expect(onFailure.mock.calls).toEqual([['Network Error'], ['Server not responding']]);
  });

  test('do not count what a load brings after a newer one has begun', () => {
    const { loads, action, asked, loadInitialData, loadMoreData } = openList();
    const onSuccess = vi.fn();
    loadInitialData(action);
    loads[0].onSuccess?.([]);
    loadMoreData(action, { onSuccess }, 9);
    loadInitialData(action);
    loads[1].onSuccess?.(['late']);
    loadMoreData(action, {}, 9);
    loads[2].onSuccess?.([]);
    loadMoreData(action, {}, 9);
    expect(asked()).toEqual([
      [1, true],
      [2, false],
      [1, true],
      [2, false],
    ]);
    expect(onSuccess).toHaveBeenCalledWith(['late']);
  });
});

import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createEndWatch } from './endWatch';

const page = (length = 10) => Array.from({ length }, () => ({}));

/** A list whose visible part is 700 points high. */
const openList = () => {
  const onEndReached = vi.fn();
  const { update, onScrollMetrics } = createEndWatch();
  onScrollMetrics({ visible: 700 });
  return {
    onEndReached,
    draw: (rows: object[], canLoad = true) => update(rows, 1, canLoad ? onEndReached : undefined),
    measure: (content: number) => onScrollMetrics({ content }),
    scrollTo: (offset: number) => onScrollMetrics({ offset }),
  };
};

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('rows that do not fill the list report their end once per page, even if the height stays the same', () => {
  const { onEndReached, draw, measure } = openList();
  draw([]);
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(0);

  const rows = page();
  draw(rows);
  measure(600);
  vi.runAllTimers();
  draw([...rows]);
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(1);

  draw(page());
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(2);
});

test('a long list reports its end when the user scrolls near it, not while its rows are being drawn', () => {
  const { onEndReached, draw, measure, scrollTo } = openList();
  draw(page(50));
  measure(700);
  measure(1400);
  measure(3000);
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(0);

  scrollTo(2000);
  scrollTo(2100);
  expect(onEndReached).toHaveBeenCalledTimes(1);

  scrollTo(0);
  scrollTo(2000);
  expect(onEndReached).toHaveBeenCalledTimes(2);
});

test('an end reached while the list cannot load is reported once it can, even for the same rows', () => {
  const { onEndReached, draw, measure, scrollTo } = openList();
  const rows = page();
  draw(rows);
  measure(3000);
  vi.runAllTimers();
  draw(rows, false);
  scrollTo(2300);
  expect(onEndReached).toHaveBeenCalledTimes(0);

  draw(rows);
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(1);
});

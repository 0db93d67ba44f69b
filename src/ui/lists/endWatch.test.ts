import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createEndWatch } from './endWatch';

const page = (length = 10) => Array.from({ length }, () => ({}));

/** A list that shows 700 points of its rows. */
const openList = () => {
  const onEndReached = vi.fn();
  const { update, onRoomChange } = createEndWatch();
  onRoomChange({ visible: 700 });
  return {
    onEndReached,
    draw: (rows: object[], canLoad = true) => update(rows, 1, canLoad ? onEndReached : undefined),
    measure: (content: number) => onRoomChange({ content }),
    scrollTo: (offset: number) => onRoomChange({ offset }),
  };
};

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('rows that leave the list unfilled are at their end: it is told once for each page, also of the same height', () => {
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

test('several pages are at their end when it comes near, not while they are being drawn', () => {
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

test('an end that was reached while the list could not load is told once it can, though its rows are the same', () => {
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

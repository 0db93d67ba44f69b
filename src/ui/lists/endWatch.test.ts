import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createEndWatch } from './endWatch';

const page = (length = 10) => Array.from({ length }, () => ({}));

/** A list 700 high, with the content height that the platform reports. */
const openList = () => {
  const onEndReached = vi.fn();
  const { update, listeners } = createEndWatch();
  listeners.onLayout({ nativeEvent: { layout: { height: 700 } } } as LayoutChangeEvent);
  return {
    ...listeners,
    onEndReached,
    platformReport: listeners.onEndReached,
    show: (rows: object[], height: number) => {
      update(rows, 1, onEndReached);
      listeners.onContentSizeChange(393, height);
    },
    scrollTo: (y: number) =>
      listeners.onScroll({ nativeEvent: { contentOffset: { y } } } as NativeSyntheticEvent<NativeScrollEvent>),
  };
};

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('the end of rows that change nothing about the height of the list is reported, once for each page', () => {
  const { onEndReached, platformReport, show } = openList();
  show([], 700);
  platformReport();
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(0);

  const rows = page();
  show(rows, 700);
  vi.runAllTimers();
  platformReport();
  show([...rows], 700);
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(1);

  show(page(), 700);
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(2);
});

test('the end of long rows is reported when it comes near, and again after scrolling away from it', () => {
  const { onEndReached, platformReport, scrollTo, show } = openList();
  show(page(50), 3000);
  vi.runAllTimers();
  expect(onEndReached).toHaveBeenCalledTimes(0);

  scrollTo(2000);
  platformReport();
  platformReport();
  expect(onEndReached).toHaveBeenCalledTimes(1);

  scrollTo(0);
  scrollTo(2000);
  platformReport();
  expect(onEndReached).toHaveBeenCalledTimes(2);
});

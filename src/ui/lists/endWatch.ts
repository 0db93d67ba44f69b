import type { ScrollMetrics } from '@/platform/rowListTypes';

type Rows = readonly unknown[];

/** Time for new rows to be drawn and measured. Before that, their end seems nearer than it is. */
const SETTLING_MS = 300;

/** Compares only the length and both ends, because a screen that filters its rows passes a new array at each render. */
const isSame = (rows: Rows, others: Rows) =>
  rows.length === others.length && rows[0] === others[0] && rows.at(-1) === others.at(-1);

/**
 * Calls `onEndReached` when the end of the rows comes near: once for the same rows, never for an empty list, and again
 * after the user has scrolled away and back. Rows that do not fill the screen are at their end at once.
 */
export const createEndWatch = () => {
  const metrics: ScrollMetrics = { content: 0, visible: 0, offset: 0 };
  let rows: Rows = [];
  let reportedRows: Rows = [];
  let threshold = 1;
  let onEndReached: (() => void) | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;

  const look = () => {
    if (settling || metrics.visible === 0) return;
    if (metrics.content - metrics.offset - metrics.visible > threshold * metrics.visible) {
      reportedRows = [];
    } else if (rows.length > 0 && !isSame(rows, reportedRows)) {
      reportedRows = rows;
      onEndReached?.();
    }
  };

  return {
    /**
     * Call it at each render. Pass `newOnEndReached` only while the list can load more; once it can again, the end is
     * reported again, even for the same rows.
     */
    update: (newRows: Rows, newThreshold: number, newOnEndReached?: () => void) => {
      const canLoadAgain = !onEndReached && newOnEndReached !== undefined;
      if (canLoadAgain) reportedRows = [];
      const isChanged = canLoadAgain || !isSame(newRows, rows);
      rows = newRows;
      threshold = newThreshold;
      onEndReached = newOnEndReached;
      if (!isChanged) return;
      clearTimeout(settling);
      settling = setTimeout(() => {
        settling = undefined;
        look();
      }, SETTLING_MS);
    },

    onScrollMetrics: (change: Partial<ScrollMetrics>) => {
      Object.assign(metrics, change);
      look();
    },

    stop: () => clearTimeout(settling),
  };
};

import type { ScrollMetrics } from '@/platform/rowListTypes';

type Rows = readonly unknown[];

/** Milliseconds until new rows have been drawn and measured. Until then, the list seems shorter than it is. */
const SETTLING_MS = 300;

/** Compares only the length and both ends, because a screen that filters its rows passes a new array at each render. */
const isSame = (rows: Rows, others: Rows) =>
  rows.length === others.length && rows[0] === others[0] && rows.at(-1) === others.at(-1);

/**
 * Calls `onEndReached` when the user comes near the end of the rows, or at once if the rows do not fill the screen. For
 * the same rows it is called again only after the user has scrolled away and back. It is never called for an empty
 * list.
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
     * Call it at each render. Pass `newOnEndReached` only while the list can load more. When it is passed again after a
     * pause, the end is reported again, even for the same rows.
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

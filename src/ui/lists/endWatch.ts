import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type Rows = readonly unknown[];

/** Time enough for new rows to be drawn and measured. */
const SETTLING_MS = 300;

/** Also true for a list that its screen filters anew at each drawing. */
const isSame = (rows: Rows, others: Rows) =>
  rows.length === others.length && rows[0] === others[0] && rows.at(-1) === others.at(-1);

/**
 * Tells that the end of the rows came near: once for each state of the rows, and not before there are any. Scrolling
 * away from the end and back tells it again.
 *
 * The platform's list is silent while its content keeps its height. But another search may bring as many rows, and
 * a short page leaves a tall screen unfilled: there the watch looks for itself, or the next page would never come.
 */
export const createEndWatch = () => {
  const room = { content: 0, visible: 0, offset: 0 };
  let rows: Rows = [];
  let reportedRows: Rows = [];
  let threshold = 1;
  let onEndReached: (() => void) | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;

  const isNearEnd = () => room.content - room.offset - room.visible <= threshold * room.visible;

  const report = () => {
    if (rows.length === 0 || isSame(rows, reportedRows)) return;
    reportedRows = rows;
    onEndReached?.();
  };

  return {
    /** Takes what the list was last drawn with. */
    update: (newRows: Rows, newThreshold: number, newOnEndReached?: () => void) => {
      const isChanged = !isSame(newRows, rows);
      rows = newRows;
      threshold = newThreshold;
      onEndReached = newOnEndReached;
      if (!isChanged) return;
      clearTimeout(settling);
      settling = setTimeout(() => {
        if (room.visible > 0 && isNearEnd()) report();
      }, SETTLING_MS);
    },

    stop: () => clearTimeout(settling),

    /** What the platform's list has to tell. */
    listeners: {
      onEndReached: report,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        room.visible = nativeEvent.layout.height;
      },
      onContentSizeChange: (_width: number, height: number) => {
        room.content = height;
      },
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        room.offset = nativeEvent.contentOffset.y;
        if (!isNearEnd()) reportedRows = [];
      },
    },
  };
};

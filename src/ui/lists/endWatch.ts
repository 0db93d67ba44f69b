import type { RowRoom } from '@/platform/rowListTypes';

type Rows = readonly unknown[];

/** Time enough for new rows to be drawn and measured: before, their end seems nearer than it is. */
const SETTLING_MS = 300;

/** Also true for a list that its screen filters anew at each drawing. */
const isSame = (rows: Rows, others: Rows) =>
  rows.length === others.length && rows[0] === others[0] && rows.at(-1) === others.at(-1);

/**
 * Tells that the end of the rows came near: once for each state of the rows, and not before there are any. Scrolling
 * away from the end and back tells it again. Rows that leave a tall screen unfilled are at their end at once.
 */
export const createEndWatch = () => {
  const room: RowRoom = { content: 0, visible: 0, offset: 0 };
  let rows: Rows = [];
  let reportedRows: Rows = [];
  let threshold = 1;
  let onEndReached: (() => void) | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;

  const look = () => {
    if (settling || room.visible === 0) return;
    if (room.content - room.offset - room.visible > threshold * room.visible) {
      reportedRows = [];
    } else if (rows.length > 0 && !isSame(rows, reportedRows)) {
      reportedRows = rows;
      onEndReached?.();
    }
  };

  return {
    /**
     * Takes what the list was last drawn with: `newOnEndReached` only while it can load more. Once it can again, the end
     * is told again, also of the same rows.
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

    onRoomChange: (change: Partial<RowRoom>) => {
      Object.assign(room, change);
      look();
    },

    stop: () => clearTimeout(settling),
  };
};

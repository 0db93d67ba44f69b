export const ROW_HEIGHT = 44;

/** How many rows fit into the list. The half row shows the user that the list scrolls. */
const MOST_ROWS = 5.5;
const GAP = 4;
const MARGIN = 8;

interface Room {
  fieldTop: number;
  fieldBottom: number;
  /** Top and bottom of the part of the window that the list may cover. */
  top: number;
  bottom: number;
  rowCount: number;
  rowHeight?: number;
  opensUpwards: boolean;
}

/**
 * Places the list of a drop-down on the preferred side of its field if it fits there, else on the side with more room.
 */
export const dropdownPlace = ({
  fieldTop,
  fieldBottom,
  top,
  bottom,
  rowCount,
  rowHeight = ROW_HEIGHT,
  opensUpwards,
}: Room) => {
  const wished = Math.min(rowCount, MOST_ROWS) * rowHeight;
  const above = fieldTop - GAP - MARGIN - top;
  const below = bottom - MARGIN - GAP - fieldBottom;
  const isAbove = opensUpwards ? above >= Math.min(wished, below) : below < wished && above > below;

  const height = Math.max(rowHeight, Math.min(wished, isAbove ? above : below));
  return { height, top: isAbove ? fieldTop - GAP - height : fieldBottom + GAP };
};

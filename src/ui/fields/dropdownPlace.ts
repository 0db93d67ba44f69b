export const ROW_HEIGHT = 44;

/** Half a row shows that there is more to scroll to. */
const MOST_ROWS = 5.5;
const GAP = 4;
const MARGIN = 8;

interface Room {
  fieldTop: number;
  fieldBottom: number;
  /** The part of the window in which a list may stand. */
  top: number;
  bottom: number;
  rowCount: number;
  rowHeight?: number;
  opensUpwards: boolean;
}

/** Where the list of a drop-down stands: on the wished side of the field if it fits there, else where more room is. */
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

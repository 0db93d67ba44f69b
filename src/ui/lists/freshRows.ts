import { isEqual } from 'es-toolkit';
import { rowKey } from './rowKey';

/** Keeps the old objects of unchanged rows, so that these need not be drawn again. */
export const keepEqualRows = <Row>(before: readonly Row[], now: readonly Row[]): readonly Row[] => {
  const previousRows = new Map(before.map((row, position) => [rowKey(row, position), row]));
  const rows = now.map((row, position) => {
    const same = previousRows.get(rowKey(row, position));
    return isEqual(same, row) ? (same as Row) : row;
  });
  return rows.length === before.length && rows.every((row, position) => row === before[position]) ? before : rows;
};

/**
 * Updates the rows in `before` from the reloaded ones, which begin at `start` in `held`. No row is added, removed or
 * moved.
 */
export const withFreshRows = <Row>(before: readonly Row[], held: readonly Row[], start: number): readonly Row[] => {
  const fresh = new Map(held.slice(start).map((row, position) => [rowKey(row, start + position), row]));
  const rows = before.map((row, position) => {
    const now = fresh.get(rowKey(row, position));
    return now === undefined || isEqual(now, row) ? row : now;
  });
  return rows.every((row, position) => row === before[position]) ? before : rows;
};

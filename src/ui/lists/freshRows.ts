import { isEqual } from 'es-toolkit';
import { rowKey } from './rowKey';

/** Rows that have come anew as they were need not be drawn again. */
export const keepEqualRows = <Row>(before: readonly Row[], now: readonly Row[]): readonly Row[] => {
  const former = new Map(before.map((row, position) => [rowKey(row, position), row]));
  const rows = now.map((row, position) => {
    const same = former.get(rowKey(row, position));
    return isEqual(same, row) ? (same as Row) : row;
  });
  return rows.length === before.length && rows.every((row, position) => row === before[position]) ? before : rows;
};

/** Puts the rows from `start` on, which have come anew, into the places of their former selves. */
export const withFreshRows = <Row>(before: readonly Row[], held: readonly Row[], start: number): readonly Row[] => {
  const fresh = new Map(held.slice(start).map((row, position) => [rowKey(row, start + position), row]));
  const rows = before.map((row, position) => {
    const now = fresh.get(rowKey(row, position));
    return now === undefined || isEqual(now, row) ? row : now;
  });
  return rows.every((row, position) => row === before[position]) ? before : rows;
};

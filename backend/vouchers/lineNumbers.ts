import type { VoucherLine } from './fields';

/**
 * Numbers the lines of a bill. Notes refer to a line by its number, so it keeps that number when the bill is corrected.
 * If a line is removed and entered again, it gets the old number back.
 */
export const numberLines = (lines: VoucherLine[], former: VoucherLine[] = []): VoucherLine[] => {
  const free = new Map(former.map(({ indexNo = 0, itemId }) => [indexNo, itemId]));
  let last = Math.max(0, ...free.keys());
  const kept = lines.map(({ indexNo = 0, itemId }) => free.get(indexNo) === itemId && free.delete(indexNo));
  const next = (itemId: number): number => {
    for (const [indexNo, formerItem] of free) {
      if (formerItem === itemId && free.delete(indexNo)) return indexNo;
    }
    last += 1;
    return last;
  };
  return lines.map((line, index) => (kept[index] ? line : { ...line, indexNo: next(line.itemId) }));
};

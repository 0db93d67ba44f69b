import type { VoucherLine } from './fields';

/**
 * Numbers the lines of a bill. Notes name by it the line that they return, so a line keeps its number however the bill is
 * corrected. One that was taken out and entered anew takes over the number of its item.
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

import type { VoucherLine } from './fields';

/**
 * Numbers the lines of a bill. Notes name by it the line that they return, so a line keeps its number however the bill is
 * corrected. One that was taken out and entered anew takes over the number of its item.
 */
export const numberLines = (lines: VoucherLine[], former: VoucherLine[] = []): VoucherLine[] => {
  const free = new Map(former.map(({ indexNo, itemId }) => [indexNo, itemId]));
  const take = (indexNo: number | undefined) => free.delete(indexNo) && indexNo;
  const kept = lines.map(({ indexNo, itemId }) => free.get(indexNo) === itemId && take(indexNo));
  let last = Math.max(0, ...former.map(({ indexNo = 0 }) => indexNo));
  const next = (itemId: number) => take([...free].find((line) => line[1] === itemId)?.[0]) || ++last;
  return lines.map((line, index) => ({ ...line, indexNo: kept[index] || next(line.itemId) }));
};

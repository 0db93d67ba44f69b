import { roundOff } from '../../../utils/roundOff';

/**
 * Adds in the given order. In floating point, another order can change the last digit, and after rounding a whole
 * paisa.
 */
export const sumOf = <Item>(items: Iterable<Item>, amountOf: (item: Item) => number): number => {
  let sum = 0;
  for (const item of items) sum += amountOf(item);
  return sum;
};

/**
 * Rounds the parts of a sum so that they add up to the rounded sum. Each part makes up for the rounding of the parts
 * before it.
 */
export const createPartRounder = <Whole>() => {
  const sums = new Map<Whole, number>();
  return (whole: Whole, part: number): number => {
    const before = sums.get(whole) ?? 0;
    sums.set(whole, before + part);
    return roundOff(roundOff(before + part) - roundOff(before));
  };
};

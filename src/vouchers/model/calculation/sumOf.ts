import { roundOff } from '../../../utils/roundOff';

/** Adds up in the order given: another order can differ in the last bit, and then by a paisa. */
export const sumOf = <Item>(items: Iterable<Item>, amountOf: (item: Item) => number): number => {
  let sum = 0;
  for (const item of items) sum += amountOf(item);
  return sum;
};

/** Rounds the parts of sums so that they add up to these: what one part loses, the next one gets. */
export const roundingParts = <Whole>() => {
  const sums = new Map<Whole, number>();
  return (whole: Whole, part: number): number => {
    const before = sums.get(whole) ?? 0;
    sums.set(whole, before + part);
    return roundOff(roundOff(before + part) - roundOff(before));
  };
};

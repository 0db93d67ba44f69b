/** Adds up in the order given: another order can differ in the last bit, and then by a paisa. */
export const sumOf = <Item>(items: Iterable<Item>, amountOf: (item: Item) => number): number => {
  let sum = 0;
  for (const item of items) sum += amountOf(item);
  return sum;
};

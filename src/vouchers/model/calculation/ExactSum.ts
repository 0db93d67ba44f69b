/**
 * A sum that can take back what was added, in any order, and is then the very sum that it was before. A plain running
 * sum keeps 1e-14 here and there: enough to round half a paisa the other way, or to charge a voucher without lines.
 */
export class ExactSum {
  private sum = 0;
  /** What was too small for the sum to hold. */
  private rest = 0;
  /** How many of the amounts are no numbers. Once they are taken back, the sum is a number again. */
  private notNumbers = 0;

  get value(): number {
    return this.notNumbers === 0 ? this.sum : NaN;
  }

  add(amount: number): void {
    if (Number.isFinite(amount)) this.move(amount);
    else this.notNumbers += 1;
  }

  takeBack(amount: number): void {
    if (Number.isFinite(amount)) this.move(-amount);
    else this.notNumbers -= 1;
  }

  private move(amount: number): void {
    const sum = this.sum + amount;
    const taken = sum - this.sum;
    const rest = this.rest + (this.sum - (sum - taken)) + (amount - taken);
    this.sum = sum + rest;
    this.rest = rest - (this.sum - sum);
  }
}

/** The same sum whatever the order of the records. */
export const sumOf = <Item>(records: Iterable<Item>, amountOf: (record: Item) => number): number => {
  const sum = new ExactSum();
  for (const record of records) sum.add(amountOf(record));
  return sum.value;
};

import { termsByGroup } from './discounts';
import { summaryBucket, type CalculationSummaryBucket } from './summaryBucket';
import { sumOf } from './sumOf';
import type { CalculationInputs, VoucherLineItem } from './types';
import { bucketKey, VoucherLines } from './VoucherLines';

/**
 * The running calculation of one voucher. What the voucher makes of its lines is worked out when it is read, in the
 * order that is written down here and in `summaryBucket`: another one can differ by a paisa.
 */
export class CalculationRef {
  /** Charges on the whole voucher. Those before tax reach the buckets with the next change of lines or inputs. */
  otherChargesSum = 0;
  otherChargesAfterTaxSum = 0;
  /** The round-off that the user chose. */
  adjustments = 0;

  private readonly lines = new VoucherLines();
  private inputs: CalculationInputs = {};
  private spreadCharges = 0;
  private summary?: Map<string, CalculationSummaryBucket>;

  addItem(line: VoucherLineItem, inputs: CalculationInputs): void {
    this.lines.add(line);
    this.takeOver(inputs);
  }

  deleteItem(line: VoucherLineItem, inputs: CalculationInputs): void {
    this.lines.remove(line);
    this.takeOver(inputs);
  }

  updateItem(newLine: VoucherLineItem, oldLine: VoucherLineItem, inputs: CalculationInputs): void {
    this.lines.replace(oldLine, newLine);
    this.takeOver(inputs);
  }

  /** Other values of the whole voucher. They come from the voucher itself, so it has numbered its lines by then. */
  applyInputs(inputs: CalculationInputs): void {
    this.lines.numberAnew();
    this.takeOver(inputs);
  }

  /** The voucher as it now stands, whatever has been told of it before. */
  follow(lines: readonly VoucherLineItem[], inputs: CalculationInputs): void {
    this.lines.set(lines);
    this.takeOver(inputs);
  }

  get states(): Pick<CalculationInputs, 'partyState' | 'branchState'> {
    return this.inputs;
  }

  /** The buckets that have lines, in the order of their first ones. */
  get calculationSummary(): Map<string, CalculationSummaryBucket> {
    this.summary ??= this.summarize();
    return this.summary;
  }

  bucketOf(line: VoucherLineItem): CalculationSummaryBucket | undefined {
    return this.calculationSummary.get(bucketKey(line));
  }

  get qtySellPriceSum(): number {
    return this.lines.qtySellPriceSum;
  }

  get lineAmountSum(): number {
    return this.sum(({ lineAmount }) => lineAmount);
  }

  /** One figure of all buckets together, not rounded. */
  sum(figureOf: (bucket: CalculationSummaryBucket) => number): number {
    return sumOf(this.calculationSummary.values(), figureOf);
  }

  /**
   * The buckets by HSN or item group. A record, not a map: whole-number keys come first in it, ascending, which is the
   * order in which tax rows and item groups are shown.
   */
  bucketsBy(code: 'hsn' | 'itemGroupId'): Record<string, CalculationSummaryBucket[]> {
    const buckets: Record<string, CalculationSummaryBucket[]> = Object.create(null);
    for (const bucket of this.calculationSummary.values()) (buckets[bucket[code]] ??= []).push(bucket);
    return buckets;
  }

  /** The bill before it is rounded off. */
  get amountBeforeAdjustments(): number {
    let amount = 0;
    for (const { taxableAmount, taxAmount } of this.calculationSummary.values()) {
      amount += taxableAmount;
      amount += taxAmount;
    }
    return amount + this.otherChargesAfterTaxSum;
  }

  private takeOver(inputs: CalculationInputs): void {
    this.inputs = inputs;
    this.spreadCharges = this.otherChargesSum;
    this.summary = undefined;
  }

  private summarize(): Map<string, CalculationSummaryBucket> {
    const buckets = this.lines.addUp();
    const amount = sumOf(buckets, ({ lineAmount }) => lineAmount);
    const voucher = { ...this.inputs, amount, charges: this.spreadCharges };
    const partyTerms = termsByGroup(this.inputs.hasExclusiveDiscount ? this.inputs.salesDiscounts : []);
    const summary = new Map<string, CalculationSummaryBucket>();
    for (const bucket of buckets) {
      summary.set(bucket.key, summaryBucket(bucket, voucher, partyTerms.get(bucket.itemGroupId)));
    }
    return summary;
  }
}

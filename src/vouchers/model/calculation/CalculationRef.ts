import { termsByGroup } from './discounts';
import { ExactSum, sumOf } from './ExactSum';
import { summaryBucket, type BucketLines, type CalculationSummaryBucket } from './summaryBucket';
import type { CalculationInputs, VoucherLineItem } from './types';

const bucketKey = ({ itemGroupId, taxPercentage, hsn }: VoucherLineItem): string =>
  `${itemGroupId ?? ''}_${taxPercentage == null ? '' : Number(taxPercentage)}_${hsn ?? ''}`;

/**
 * The running calculation of one voucher. Lines enter the sums of their bucket and are not kept, so that changing one
 * costs the same in a voucher of any length. What the voucher makes of its buckets is worked out when it is read.
 */
export class CalculationRef {
  /** Charges on the whole voucher. Those before tax reach the buckets with the next change of lines or inputs. */
  otherChargesSum = 0;
  otherChargesAfterTaxSum = 0;
  /** The round-off that the user chose. */
  adjustments = 0;

  private readonly lines = new Map<string, BucketLines>();
  private readonly qtySellPrice = new ExactSum();
  private inputs: CalculationInputs = {};
  private spreadCharges = 0;
  private summary?: Map<string, CalculationSummaryBucket>;

  addItem(line: VoucherLineItem, inputs: CalculationInputs): void {
    this.move(line, 'add');
    this.applyInputs(inputs);
  }

  deleteItem(line: VoucherLineItem, inputs: CalculationInputs): void {
    this.move(line, 'takeBack');
    this.applyInputs(inputs);
  }

  updateItem(newLine: VoucherLineItem, oldLine: VoucherLineItem, inputs: CalculationInputs): void {
    this.move(oldLine, 'takeBack');
    this.addItem(newLine, inputs);
  }

  applyInputs(inputs: CalculationInputs): void {
    this.inputs = inputs;
    this.spreadCharges = this.otherChargesSum;
    this.summary = undefined;
  }

  /** The buckets in the order in which they came up. One that has lost its lines stays, with zero amounts. */
  get calculationSummary(): Map<string, CalculationSummaryBucket> {
    this.summary ??= this.summarize();
    return this.summary;
  }

  bucketOf(line: VoucherLineItem): CalculationSummaryBucket | undefined {
    return this.calculationSummary.get(bucketKey(line));
  }

  /** Quantity times unit price over all lines. */
  get qtySellPriceSum(): number {
    return this.qtySellPrice.value;
  }

  get lineAmountSum(): number {
    return sumOf(this.lines.values(), ({ lineAmount }) => lineAmount.value);
  }

  /** One figure of all buckets together, not rounded. */
  sum(figureOf: (bucket: CalculationSummaryBucket) => number): number {
    return sumOf(this.calculationSummary.values(), figureOf);
  }

  /**
   * The buckets that have lines, by HSN or item group. A record, not a map: whole-number keys come first in it,
   * ascending, which is the order in which tax rows and item groups are shown.
   */
  bucketsBy(code: 'hsn' | 'itemGroupId'): Record<string, CalculationSummaryBucket[]> {
    const buckets: Record<string, CalculationSummaryBucket[]> = Object.create(null);
    for (const bucket of this.calculationSummary.values()) {
      if (bucket.lineAmount !== 0 || bucket.totalQty !== 0) (buckets[bucket[code]] ??= []).push(bucket);
    }
    return buckets;
  }

  /** The bill before it is rounded off. */
  get amountBeforeAdjustments(): number {
    return this.sum(({ taxableAmount, taxAmount }) => taxableAmount + taxAmount) + this.otherChargesAfterTaxSum;
  }

  private move(line: VoucherLineItem, direction: 'add' | 'takeBack'): void {
    const key = bucketKey(line);
    let sums = this.lines.get(key);
    if (!sums) {
      sums = {
        itemGroupId: String(line.itemGroupId ?? ''),
        hsn: String(line.hsn ?? ''),
        taxPercentage: line.taxPercentage ?? 0,
        lineAmount: new ExactSum(),
        lineDiscount: new ExactSum(),
        totalQty: new ExactSum(),
      };
      this.lines.set(key, sums);
    }
    sums.lineAmount[direction](Number(line.lineAmount ?? 0));
    sums.lineDiscount[direction](Number(line.discountAmount ?? 0));
    sums.totalQty[direction](Number(line.qty));
    this.qtySellPrice[direction](Number(line.qtySellPrice ?? 0));
  }

  private summarize(): Map<string, CalculationSummaryBucket> {
    const partyTerms = termsByGroup(this.inputs.hasExclusiveDiscount ? this.inputs.salesDiscounts : []);
    const voucher = { ...this.inputs, amount: this.lineAmountSum, charges: this.spreadCharges };
    const summary = new Map<string, CalculationSummaryBucket>();
    for (const [key, lines] of this.lines) {
      summary.set(key, summaryBucket(lines, voucher, partyTerms.get(lines.itemGroupId)));
    }
    return summary;
  }
}

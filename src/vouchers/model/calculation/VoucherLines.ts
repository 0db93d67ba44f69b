import type { BucketLines } from './summaryBucket';
import type { VoucherLineItem } from './types';

/** What a line brings to the sums, and what it is known by. */
interface Entry {
  serialNo: number;
  itemId: string;
  bucket: BucketLines;
  lineAmount: number;
  discountAmount: number;
  qty: number;
  qtySellPrice: number;
  /** The voucher's own record of the line. As long as it is the same one, nothing of the line has changed. */
  record?: VoucherLineItem;
}

const isSame = (entry: Entry, other: Entry): boolean =>
  entry.itemId === other.itemId &&
  entry.bucket === other.bucket &&
  // A half-typed quantity makes NaN, which equals nothing by ===.
  Object.is(entry.lineAmount, other.lineAmount) &&
  Object.is(entry.discountAmount, other.discountAmount) &&
  Object.is(entry.qty, other.qty) &&
  Object.is(entry.qtySellPrice, other.qtySellPrice);

/** Takes a line off the sums that was never added to them. */
const lacking = (entry: Entry): Entry => ({
  ...entry,
  lineAmount: -entry.lineAmount,
  discountAmount: -entry.discountAmount,
  qty: -entry.qty,
  qtySellPrice: -entry.qtySellPrice,
});

export const bucketKey = ({ itemGroupId, taxPercentage, hsn }: VoucherLineItem): string =>
  `${itemGroupId ?? ''}_${taxPercentage == null ? '' : Number(taxPercentage)}_${hsn ?? ''}`;

/**
 * The lines of a voucher, in its order. They are added up anew after each change, in this order and not by what has
 * changed. So a voucher that was edited has to the last bit the sums of one that is entered as it now stands, and
 * nothing is left of lines that are gone.
 */
export class VoucherLines {
  private entries: Entry[] = [];
  private readonly buckets = new Map<string, BucketLines>();

  add(line: VoucherLineItem): void {
    this.entries.push(this.toEntry(line));
  }

  remove(line: VoucherLineItem): void {
    const entry = this.toEntry(line);
    const index = this.indexOf(entry);
    if (index < 0) this.entries.push(lacking(entry));
    else this.entries.splice(index, 1);
    this.numberAnew();
  }

  /** The new line takes the old one's place, also when its rate moves it to another bucket. */
  replace(oldLine: VoucherLineItem, newLine: VoucherLineItem): void {
    const entry = this.toEntry(oldLine);
    const index = this.indexOf(entry);
    if (index < 0) this.entries.push(lacking(entry), this.toEntry(newLine));
    else this.entries[index] = this.toEntry(newLine);
  }

  /** Counts exactly these lines from now on. The work grows with what has changed, not with the voucher. */
  set(lines: readonly VoucherLineItem[]): void {
    this.entries = lines.map((line, index) => {
      const entry = this.entries[index];
      return entry?.record === line ? entry : this.toEntry(line, line);
    });
    this.numberAnew();
  }

  /** From 1, as the voucher numbers its lines once it has taken them over. */
  numberAnew(): void {
    this.entries.forEach((entry, index) => {
      entry.serialNo = index + 1;
    });
  }

  /** The buckets in the order of their first lines, with their sums. */
  addUp(): Set<BucketLines> {
    const buckets = new Set<BucketLines>();
    for (const { bucket, lineAmount, discountAmount, qty } of this.entries) {
      if (!buckets.has(bucket)) {
        buckets.add(bucket);
        bucket.lineAmount = 0;
        bucket.lineDiscount = 0;
        bucket.totalQty = 0;
      }
      bucket.lineAmount += lineAmount;
      bucket.lineDiscount += discountAmount;
      bucket.totalQty += qty;
    }
    return buckets;
  }

  /** Quantity times unit price over all lines. */
  get qtySellPriceSum(): number {
    return this.entries.reduce((sum, { qtySellPrice }) => sum + qtySellPrice, 0);
  }

  private toEntry(line: VoucherLineItem, record?: VoucherLineItem): Entry {
    return {
      serialNo: Number(line.serialNo),
      itemId: String(line.itemId || line.id || ''),
      bucket: this.bucketFor(line),
      lineAmount: Number(line.lineAmount ?? 0),
      discountAmount: Number(line.discountAmount ?? 0),
      qty: Number(line.qty),
      qtySellPrice: Number(line.qtySellPrice ?? 0),
      record,
    };
  }

  private bucketFor(line: VoucherLineItem): BucketLines {
    const key = bucketKey(line);
    const known = this.buckets.get(key);
    if (known) return known;
    const bucket = {
      key,
      itemGroupId: String(line.itemGroupId ?? ''),
      hsn: String(line.hsn ?? ''),
      taxPercentage: line.taxPercentage ?? 0,
      lineAmount: 0,
      lineDiscount: 0,
      totalQty: 0,
    };
    this.buckets.set(key, bucket);
    return bucket;
  }

  /**
   * Where the line stands. A line that is just being returned may have the number of another one: it is the later of the
   * two. Lines without numbers are told by their item and figures.
   */
  private indexOf(line: Entry): number {
    const hasNumber = ({ serialNo }: Entry) => serialNo === line.serialNo;
    const numbered = this.entries.findLastIndex((entry) => hasNumber(entry) && isSame(entry, line));
    if (numbered >= 0) return numbered;
    const same = this.entries.findLastIndex((entry) => isSame(entry, line));
    return same >= 0 ? same : this.entries.findLastIndex((entry) => hasNumber(entry) && entry.itemId === line.itemId);
  }
}

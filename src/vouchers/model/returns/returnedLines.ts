import { pick } from 'es-toolkit';
import { round, roundOff } from '@/utils/roundOff';
import { priceLine } from '../calculation/calculateLineItem';
import type { VoucherLineItem } from '../calculation/types';

// A note returns lines of its bill. They are matched by `indexNo`, because the bill can have the same item on several
// lines at different prices.

/** Finds the billed line that a line of a note returns. Also works the other way round. */
export const findSameLine = <Line extends Pick<VoucherLineItem, 'indexNo'>>(
  lines: Line[] | null | undefined,
  { indexNo }: Pick<VoucherLineItem, 'indexNo'>,
): Line | undefined =>
  Number(indexNo) > 0 ? lines?.find((line) => Number(line.indexNo) === Number(indexNo)) : undefined;

/** The total quantity for each line of the bill, by its `indexNo`. */
export const countByLine = (returned: VoucherLineItem[]): Record<string, number> => {
  const quantities: Record<string, number> = {};
  for (const { indexNo, qty } of returned) {
    quantities[Number(indexNo)] = round((quantities[Number(indexNo)] ?? 0) + Number(qty), 6);
  }
  return quantities;
};

const priceFields = ['unit', 'unitPrice', 'price', 'discountValue', 'discountUnit'] as const;

const billedFields = [...priceFields, 'hsn', 'itemGroupId', 'taxPercentage'] as const;

/** Gives a returned line the prices that the bill has now, since the bill may have been corrected. */
export const withBilledPrice = (line: VoucherLineItem, billed?: VoucherLineItem[]): VoucherLineItem => {
  const sold = findSameLine(billed, line);
  if (!sold) return line;
  const now = { ...line, discountValue: 0, ...pick(sold, billedFields) };
  const amountOf = (priced: VoucherLineItem) => Number(priceLine({ ...priced, qty: sold.qty }, {}).lineAmount);
  // A difference of one paisa comes from rounding the discounts across all lines of the bill. The note then keeps its
  // price.
  return Math.abs(roundOff(amountOf(now) - amountOf(line))) === 0.01 ? { ...now, ...pick(line, priceFields) } : now;
};

export const hasBilledPrice = (line: VoucherLineItem, billed: VoucherLineItem[]): boolean => {
  const now = priceLine(withBilledPrice(line, billed), {});
  const difference = roundOff(Number(now.lineAmount) - Number(line.lineAmount));
  // Discounts are rounded across all lines of a bill, so changing one line can change another by a paisa.
  return Math.abs(difference) <= 0.01 && Number(now.taxPercentage) === Number(line.taxPercentage);
};

/** The billed price of one unit, after discounts. */
export const billedPriceOf = ({ lineAmount = 0, qty }: Pick<VoucherLineItem, 'lineAmount' | 'qty'>): number =>
  roundOff(lineAmount / Number(qty)) || 0;

import { pick } from 'es-toolkit';
import { round, roundOff } from '@/utils/roundOff';
import { priceLine } from '../calculation/calculateLineItem';
import type { VoucherLineItem } from '../calculation/types';

// A note returns lines of its bill. Each names its own by `indexNo`: one item may stand on several, at other prices.

/** The line of the bill that a note's line returns, or the other way round. */
export const findSameLine = <Line extends Pick<VoucherLineItem, 'indexNo'>>(
  lines: Line[] | null | undefined,
  { indexNo }: Pick<VoucherLineItem, 'indexNo'>,
): Line | undefined =>
  Number(indexNo) > 0 ? lines?.find((line) => Number(line.indexNo) === Number(indexNo)) : undefined;

/** How much there is of each line of the bill. */
export const countByLine = (returned: VoucherLineItem[]): Record<string, number> => {
  const quantities: Record<string, number> = {};
  for (const { indexNo, qty } of returned) {
    quantities[Number(indexNo)] = round((quantities[Number(indexNo)] ?? 0) + Number(qty), 6);
  }
  return quantities;
};

const priceFields = ['unit', 'unitPrice', 'price', 'discountValue', 'discountUnit'] as const;

const billedFields = [...priceFields, 'hsn', 'itemGroupId', 'taxPercentage'] as const;

/** A returned line gives back what its line of the bill is billed at now. */
export const asBilled = (line: VoucherLineItem, billed?: VoucherLineItem[]): VoucherLineItem => {
  const sold = findSameLine(billed, line);
  if (!sold) return line;
  const now = { ...line, discountValue: 0, ...pick(sold, billedFields) };
  const amountOf = (priced: VoucherLineItem) => Number(priceLine({ ...priced, qty: sold.qty }, {}).lineAmount);
  // Discounts are rounded over all lines of a bill. A paisa that a note has got that way stays with it.
  return Math.abs(roundOff(amountOf(now) - amountOf(line))) === 0.01 ? { ...now, ...pick(line, priceFields) } : now;
};

export const givesBackAsBilled = (line: VoucherLineItem, billed: VoucherLineItem[]): boolean => {
  const now = priceLine(asBilled(line, billed), {});
  const difference = roundOff(Number(now.lineAmount) - Number(line.lineAmount));
  // Discounts are rounded over all lines of a bill, so that a line may gain a paisa when others change.
  return Math.abs(difference) <= 0.01 && Number(now.taxPercentage) === Number(line.taxPercentage);
};

/** What the goods were billed at, of each unit. */
export const billedPriceOf = ({ lineAmount = 0, qty }: Pick<VoucherLineItem, 'lineAmount' | 'qty'>): number =>
  roundOff(lineAmount / Number(qty)) || 0;

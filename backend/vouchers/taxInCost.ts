import { sum } from 'es-toolkit';

import type { VoucherLine } from './fields';

/**
 * Divides tax that the business does not get back among the lines, as part of the cost of the goods. Each share is in
 * proportion to the line's own tax. `tax` includes the tax on charges. All amounts are in paise.
 */
export const spreadTax = (
  lines: Pick<VoucherLine, 'qty' | 'taxPercentage'>[],
  amounts: number[],
  tax: number,
): number[] => {
  const taxed = lines.map(({ taxPercentage }, index) => amounts[index] * Number(taxPercentage ?? 0));
  // The goods may be free or untaxed, but have a taxed charge. Its tax is then divided by quantity.
  const weights = sum(taxed) ? taxed : lines.map(({ qty }) => Number(qty ?? 0));
  const whole = sum(weights);
  let weight = 0;
  let spread = 0;
  return weights.map((own) => {
    weight += own;
    const part = (whole && Math.round((tax * weight) / whole)) - spread;
    spread += part;
    return part;
  });
};

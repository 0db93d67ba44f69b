import { sum } from 'es-toolkit';

import type { VoucherLine } from './fields';

/**
 * Spreads tax that the business does not get back over the lines, as part of what the goods cost. Each line takes a
 * share in proportion to its own tax, also of the tax on charges. All amounts are in paise.
 */
export const spreadTax = (
  lines: Pick<VoucherLine, 'qty' | 'taxPercentage'>[],
  amounts: number[],
  tax: number,
): number[] => {
  const taxed = lines.map(({ taxPercentage }, index) => amounts[index] * Number(taxPercentage ?? 0));
  // Untaxed or free goods may come with a taxed charge. Its tax is spread by quantity.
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

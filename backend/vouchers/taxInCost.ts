import { sum } from 'es-toolkit';

import type { VoucherLine } from './fields';

/**
 * Spreads the tax that nobody gives back over the lines, as part of what each has cost. They bear it by their own rates, that
 * of the charges too: these are taxed with the goods. All amounts are in paise.
 */
export const spreadTax = (
  lines: Pick<VoucherLine, 'qty' | 'taxPercentage'>[],
  amounts: number[],
  tax: number,
): number[] => {
  const taxed = lines.map(({ taxPercentage }, index) => amounts[index] * Number(taxPercentage ?? 0));
  // Free goods may have come with a charge that is taxed.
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

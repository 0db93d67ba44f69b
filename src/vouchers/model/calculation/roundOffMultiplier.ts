import { round } from '../../../utils/roundOff';
import type { RoundOffRange } from './types';

const methods: Record<string, (steps: number) => number> = {
  'round-round': Math.round,
  'round-ceil': Math.ceil,
  'round-floor': Math.floor,
};

/** The upper limit of a range. The last range is stored with "∞" and has none. */
const endOf = ({ endValue }: RoundOffRange): number => {
  const end = endValue === '' || endValue == null ? NaN : Number(endValue);
  return Number.isNaN(end) ? Infinity : end;
};

const roundInRange = (price: number, { precisionMultiplier, roundOffMethod }: RoundOffRange): number => {
  const toSteps = Object.hasOwn(methods, roundOffMethod) ? methods[roundOffMethod] : undefined;
  if (!toSteps) return 0;
  const given = Number(precisionMultiplier);
  const step = given > 0 ? given : 1;
  // In floating point, 1.15 / 0.05 is slightly below 23: rounding that down would lose a whole step.
  return Number((toSteps(round(price / step, 8)) * step).toFixed(2));
};

/** The price, rounded by its item group's ranges. 0 if none covers it, or if the only range has an upper limit. */
export const getRoundoffMultiplierValue = (price: number, ranges: RoundOffRange[]): number => {
  if (ranges.length === 1 && endOf(ranges[0]) !== Infinity) return 0;
  const [first, ...others] = ranges.filter((range) => endOf(range) >= price);
  if (!first) return 0;
  return roundInRange(
    price,
    others.reduce((lowest, each) => (endOf(each) < endOf(lowest) ? each : lowest), first),
  );
};

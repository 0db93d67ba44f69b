import type { RoundOffRange } from '../types';

/** Stored as the end of a range without an upper limit. While the ranges are being edited, this end is 0. */
const OPEN_END = '∞';

export const newRange = (precisionMultiplier = 0): RoundOffRange => ({
  startValue: 0,
  endValue: 0,
  precisionMultiplier,
  roundOffMethod: 'round-round',
});

/** Converts edited ranges to the stored format, in which a missing upper limit is "∞" instead of 0. */
export const toStoredRanges = (ranges: readonly RoundOffRange[]): RoundOffRange[] => {
  if (ranges.length === 1) return [{ ...ranges[0], endValue: OPEN_END }];
  return ranges.map((range, position) =>
    position === 1 && range.endValue === 0 ? { ...range, endValue: OPEN_END } : range,
  );
};

import type { RoundOffRange } from '../types';

/** How an open end is stored. While the ranges are being edited, it is 0. */
const OPEN_END = '∞';

export const newRange = (precisionMultiplier = 0): RoundOffRange => ({
  startValue: 0,
  endValue: 0,
  precisionMultiplier,
  roundOffMethod: 'round-round',
});

/** The ranges as the group stores them: the last one that can be edited gets an open end. */
export const toStoredRanges = (ranges: readonly RoundOffRange[]): RoundOffRange[] => {
  if (ranges.length === 1) return [{ ...ranges[0], endValue: OPEN_END }];
  return ranges.map((range, position) =>
    position === 1 && range.endValue === 0 ? { ...range, endValue: OPEN_END } : range,
  );
};

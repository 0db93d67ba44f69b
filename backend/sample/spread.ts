import { groupBy } from 'es-toolkit';

import { financialYear } from '../financialYear';
import { SEASON } from './season';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const INDIA_UTC_OFFSET = 5.5 * 60 * MINUTE;

/**
 * Chooses a point in time for each number of days ago, the oldest first, within opening hours and never in the future.
 * The books begin with the financial year, so early in the year the days move closer together.
 */
export const spread = (daysAgo: number[], now = Date.now()): string[] => {
  const startOfDay = (instant: number) => Math.floor((instant + INDIA_UTC_OFFSET) / DAY) * DAY - INDIA_UTC_OFFSET;
  const sinceOpening = Math.round((startOfDay(now) - Date.parse(financialYear(new Date(now)).startDate)) / DAY);
  const scale = Math.min(1, sinceOpening / SEASON);
  const days = groupBy(daysAgo, (ago) => startOfDay(now) - Math.floor(ago * scale) * DAY);
  const instants = Object.entries(days)
    .sort(([one], [other]) => Number(one) - Number(other))
    .flatMap(([day, ofDay]) =>
      ofDay.map((_, index) => Number(day) + 10 * 60 * MINUTE + Math.floor((9 * 60 * index) / ofDay.length) * MINUTE),
    );
  return instants.map((instant, index) =>
    new Date(Math.min(instant + index, now - (instants.length - index) * 10)).toISOString(),
  );
};

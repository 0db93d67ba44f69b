/** A month in Indian time, whatever the machine's time zone: "2026-04". Sorting the texts sorts them by time. */
export type Month = string;

/** Milliseconds by which Indian time is ahead of UTC. */
export const INDIA_UTC_OFFSET = 5.5 * 3_600_000;

const monthOf = (instant: string): Month => new Date(Date.parse(instant) + INDIA_UTC_OFFSET).toISOString().slice(0, 7);

/** The instant in UTC at which a month starts. */
const startOf = (month: Month): string =>
  new Date(Date.parse(`${month}-01T00:00:00Z`) - INDIA_UTC_OFFSET).toISOString();

/** The end of a period is its last millisecond. Returns the one after it, for comparisons with `<`. */
export const justAfter = (instant: string): string => new Date(Date.parse(instant) + 1).toISOString();

const next = (month: Month): Month => {
  const [year, number] = month.split('-').map(Number);
  return new Date(Date.UTC(year, number)).toISOString().slice(0, 7);
};

/**
 * Parameters for queries that add up everything before a time from monthly sums: the last month that begins before it,
 * and the end of that month. The query has to subtract what happened between `before` and `monthEnd`. With `createdAt`,
 * vouchers dated exactly `before` count if they were created earlier.
 */
export const monthUpTo = (before: string, createdAt = '') => {
  const month = monthOf(createdAt ? before : new Date(Date.parse(before) - 1).toISOString());
  return { before, createdAt, month, monthEnd: startOf(next(month)) };
};

interface MonthOfPeriod {
  month: Month;
  /** End of the month, or of the period if that is earlier. Exclusive. */
  end: string;
}

/**
 * The months of a period, limited to those between the first and the last voucher, because users may ask for all years.
 */
export const monthsOf = (
  startDate: string,
  endDate: string,
  happened: { first: Month; last: Month },
): MonthOfPeriod[] => {
  const periodEnd = justAfter(endDate);
  const last = [monthOf(endDate), happened.last].sort()[0];
  const months: MonthOfPeriod[] = [];
  for (let month = [monthOf(startDate), happened.first].sort()[1]; month <= last; month = next(month)) {
    months.push({ month, end: [startOf(next(month)), periodEnd].sort()[0] });
  }
  return months;
};

/** "Apr 2026" */
export const nameOf = (month: Month): string =>
  new Date(month).toLocaleDateString('en-US', { month: 'short', year: 'numeric', timeZone: 'UTC' });

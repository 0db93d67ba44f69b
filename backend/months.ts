/** A month as it is in India, whatever the zone of the machine: "2026-04". Months sort by time. */
export type Month = string;

/** How far its clocks are ahead of UTC, in milliseconds. */
export const INDIA = 5.5 * 3_600_000;

const monthOf = (instant: string): Month => new Date(Date.parse(instant) + INDIA).toISOString().slice(0, 7);

/** The instant in UTC at which a month starts. */
const startOf = (month: Month): string => new Date(Date.parse(`${month}-01T00:00:00Z`) - INDIA).toISOString();

/** Both ends of a period belong to it, so that what follows starts here. */
export const justAfter = (instant: string): string => new Date(Date.parse(instant) + 1).toISOString();

const next = (month: Month): Month => {
  const [year, number] = month.split('-').map(Number);
  return new Date(Date.UTC(year, number)).toISOString().slice(0, 7);
};

/**
 * For sums of whole months: the last month that has begun before an instant, and where it ends. What lies between the two
 * has to be taken off again. With a `createdAt`, a part of what belongs to the instant itself counts.
 */
export const monthUpTo = (before: string, createdAt = '') => {
  const month = monthOf(createdAt ? before : new Date(Date.parse(before) - 1).toISOString());
  return { before, createdAt, month, monthEnd: startOf(next(month)) };
};

interface MonthOfPeriod {
  month: Month;
  /** The instant at which the month ends, or the period within it. It belongs to neither. */
  end: string;
}

/**
 * The months of a period, from the first to the last in which something happened: a period may be given as "all years
 * there are".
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

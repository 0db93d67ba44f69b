import { AppStrings } from '@/resources/AppStrings';
import {
  type DateInput,
  endOfIndianDay,
  getCurrentDateTime,
  getDisplayFormat,
  getFormattedDateIso,
  startOfIndianDay,
} from '@/utils/dates';
import { getFinancialYear } from '@/utils/financialYear';
import { type DateRange, type FilterPeriod, getStartAndEndDateFromDateString } from '@/utils/timeFilter';

/** The period of a financial statement. */
export interface TimePeriod {
  /** "This Year", "This Month", "This Week" or "Custom". */
  by: string;
  /** The first and the last day, as shown to the user. */
  startDate: string;
  endDate: string;
  /** The same days as ISO timestamps, for requests. */
  cusStartDate: string;
  cusEndDate: string;
}

const { thisYear, thisMonth, thisWeek, custom } = AppStrings;

export const periodNames = [thisYear, thisMonth, thisWeek, custom];

const periodOf = (by: string, range: DateRange<DateInput>): TimePeriod => ({
  by,
  startDate: getDisplayFormat(range.startDate, 'Do MMM YY'),
  endDate: getDisplayFormat(range.endDate, 'Do MMM YY'),
  cusStartDate: getFormattedDateIso(range.startDate),
  cusEndDate: getFormattedDateIso(range.endDate),
});

/** "This Year" is the financial year that the company has chosen. */
export const financialPeriod = (year: DateRange<DateInput> = getFinancialYear()): TimePeriod =>
  periodOf(thisYear, year);

/** The period for an option such as "This Month". "Custom" starts with the dates of the previous period. */
export const choosePeriod = (
  by: string,
  { cusStartDate, cusEndDate }: TimePeriod,
  financialYear?: DateRange<DateInput>,
): TimePeriod => {
  if (by === thisYear) return financialPeriod(financialYear);
  return periodOf(
    by,
    by === custom ? { startDate: cusStartDate, endDate: cusEndDate } : getStartAndEndDateFromDateString(by),
  );
};

/**
 * Changes the first or last day of a period. If the last day would come before the first, the other one changes too.
 */
export const withDay = (end: 'start' | 'end', day: Date, { cusStartDate, cusEndDate }: TimePeriod): TimePeriod => {
  const first = startOfIndianDay(day).toISOString();
  const last = endOfIndianDay(day).toISOString();
  return periodOf(
    custom,
    end === 'start'
      ? { startDate: first, endDate: cusEndDate < first ? last : cusEndDate }
      : { startDate: cusStartDate > last ? first : cusStartDate, endDate: last },
  );
};

/**
 * The dates to request. "This Month" and "This Week" are calculated again, because the user may have selected them on
 * an earlier day.
 */
export const datesOf = (period: TimePeriod): DateRange => {
  const { cusStartDate, cusEndDate } = [thisMonth, thisWeek].includes(period.by)
    ? choosePeriod(period.by, period)
    : period;
  return { startDate: cusStartDate, endDate: cusEndDate };
};

/**
 * The period of the vouchers that make up a group. "Reserves & Surplus" consists of the results of all earlier periods.
 */
export const periodOfGroup = (path: string, period: TimePeriod): TimePeriod => {
  if (!path.startsWith('reserves-and-surplus')) return period;
  const { startDate } = datesOf(period);
  return periodOf(custom, { startDate: new Date(0), endDate: new Date(Date.parse(startDate) - 1) });
};

const MONTHS = 'JanFebMarAprMayJunJulAugSepOctNovDec';

/** The part of a period that lies in a month such as "Apr 2026", or the whole period if the name is not a month. */
export const monthOf = (name: string, period: TimePeriod): TimePeriod => {
  const month = MONTHS.indexOf(name.slice(0, 3)) / 3;
  const year = Number(name.slice(-4));
  if (month < 0 || !year) return period;
  const first = startOfIndianDay(new Date(Date.UTC(year, month, 1)));
  const last = endOfIndianDay(new Date(Date.UTC(year, month + 1, 0)));
  const { startDate, endDate } = datesOf(period);
  return periodOf(custom, {
    startDate: [startDate, first.toISOString()].sort()[1],
    endDate: [endDate, last.toISOString()].sort()[0],
  });
};

/** Converts the period to the format of the shared report filter. */
export const reportRangeOf = (period: TimePeriod): FilterPeriod => {
  const { startDate, endDate } = datesOf(period);
  return { ...periodOf('', { startDate, endDate }), title: AppStrings.customDateRange };
};

/** The period as shown to the user. A financial year other than the current one is shown by its dates. */
export const periodText = ({ by, startDate, endDate, cusStartDate, cusEndDate }: TimePeriod): string => {
  const now = getCurrentDateTime();
  const isNamed = by === thisYear ? cusStartDate <= now && now <= cusEndDate : by !== custom;
  return isNamed ? by : `${startDate} - ${endDate}`;
};

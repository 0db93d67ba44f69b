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
  /** Its ends as they are shown. */
  startDate: string;
  endDate: string;
  /** And as ISO texts. */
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

/** What a name stands for when it is chosen. "Custom" begins with the days of the period before. */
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

/** A period with another first or last day. The other end comes along where the two would change places. */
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

/** What a statement is asked for. A month or week that was chosen on an earlier day may have become the next one. */
export const datesOf = (period: TimePeriod): DateRange => {
  const { cusStartDate, cusEndDate } = [thisMonth, thisWeek].includes(period.by)
    ? choosePeriod(period.by, period)
    : period;
  return { startDate: cusStartDate, endDate: cusEndDate };
};

/** The days whose vouchers a group of a statement is made of: earlier results come from all that lies before its period. */
export const periodOfGroup = (path: string, period: TimePeriod): TimePeriod => {
  if (!path.startsWith('reserves-and-surplus')) return period;
  const { startDate } = datesOf(period);
  return periodOf(custom, { startDate: new Date(0), endDate: new Date(Date.parse(startDate) - 1) });
};

const MONTHS = 'JanFebMarAprMayJunJulAugSepOctNovDec';

/** What of a period lies in a month that is named as "Apr 2026"; all of it, where the name is none of these. */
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

/** The same days for the reports that share a filter. */
export const reportRangeOf = (period: TimePeriod): FilterPeriod => {
  const { startDate, endDate } = datesOf(period);
  return { ...periodOf('', { startDate, endDate }), title: AppStrings.customDateRange };
};

/** The period as the user reads it. A financial year that is not the current one is called by its days. */
export const periodText = ({ by, startDate, endDate, cusStartDate, cusEndDate }: TimePeriod): string => {
  const now = getCurrentDateTime();
  const isNamed = by === thisYear ? cusStartDate <= now && now <= cusEndDate : by !== custom;
  return isNamed ? by : `${startDate} - ${endDate}`;
};

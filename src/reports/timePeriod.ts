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
import { type DateRange, getStartDateEndDateBasedOnType, TimeFilterEnum } from '@/utils/timeFilter';
import type { ReportDateRange } from './reportPeriod';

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

const typeOf = {
  [AppStrings.thisYear]: TimeFilterEnum.THIS_YEAR,
  [AppStrings.thisMonth]: TimeFilterEnum.THIS_MONTH,
  [AppStrings.thisWeek]: TimeFilterEnum.THIS_WEEK,
};

export const periodNames = [...Object.keys(typeOf), AppStrings.custom];

const periodOf = (by: string, range: { startDate: DateInput; endDate: DateInput }): TimePeriod => ({
  by,
  startDate: getDisplayFormat(range.startDate, 'Do MMM YY'),
  endDate: getDisplayFormat(range.endDate, 'Do MMM YY'),
  cusStartDate: getFormattedDateIso(range.startDate),
  cusEndDate: getFormattedDateIso(range.endDate),
});

/** The year, month or week that ends today. Its first day counts whole, as in every other period. */
const upToToday = (by: string): TimePeriod => {
  const { startDate, endDate } = getStartDateEndDateBasedOnType(typeOf[by]);
  return periodOf(by, { startDate: startOfIndianDay(startDate), endDate: endOfIndianDay(endDate) });
};

/** What a name stands for when it is chosen. "Custom" begins with the days of the period before. */
export const choosePeriod = (by: string, { cusStartDate, cusEndDate }: TimePeriod): TimePeriod =>
  by in typeOf ? upToToday(by) : periodOf(by, { startDate: cusStartDate, endDate: cusEndDate });

/** A period with another first or last day. The other end comes along where the two would change places. */
export const withDay = (end: 'start' | 'end', day: Date, { cusStartDate, cusEndDate }: TimePeriod): TimePeriod => {
  const first = startOfIndianDay(day).toISOString();
  const last = endOfIndianDay(day).toISOString();
  return periodOf(
    AppStrings.custom,
    end === 'start'
      ? { startDate: first, endDate: cusEndDate < first ? last : cusEndDate }
      : { startDate: cusStartDate > last ? first : cusStartDate, endDate: last },
  );
};

/** A financial year of the company: "This Year" while it is the current one. */
export const financialPeriod = (year?: { startDate: DateInput; endDate: DateInput }): TimePeriod => {
  const current = periodOf(AppStrings.thisYear, getFinancialYear());
  if (!year) return current;
  const period = periodOf(AppStrings.custom, year);
  const isCurrent = period.cusStartDate === current.cusStartDate && period.cusEndDate === current.cusEndDate;
  return isCurrent ? current : period;
};

/** What a statement is asked for. A named period that was chosen on an earlier day has moved on since. */
export const datesOf = (period: TimePeriod): DateRange => {
  const isPast = period.by in typeOf && period.cusEndDate < getCurrentDateTime();
  const { cusStartDate, cusEndDate } = isPast ? upToToday(period.by) : period;
  return { startDate: cusStartDate, endDate: cusEndDate };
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
  return periodOf(AppStrings.custom, {
    startDate: [startDate, first.toISOString()].sort()[1],
    endDate: [endDate, last.toISOString()].sort()[0],
  });
};

/** The same days for the reports that share a filter. */
export const reportRangeOf = (period: TimePeriod): ReportDateRange => {
  const { startDate, endDate } = datesOf(period);
  return { ...periodOf('', { startDate, endDate }), title: AppStrings.customDateRange };
};

/** The period as the user reads it. */
export const periodText = ({ by, startDate, endDate }: TimePeriod): string =>
  by === AppStrings.custom ? `${startDate} - ${endDate}` : by;

import dayjs, { type Dayjs } from 'dayjs';
import { AppStrings } from '@/resources/AppStrings';
import { currentIndian, type DateInput, formatDate, getDisplayFormatSlash } from './dates';
import { getFinancialYear } from './financialYear';

/** Periods by number. All of them end now: `THIS_YEAR` is the last twelve months, not the calendar year. */
export const TimeFilterEnum = {
  THIS_YEAR: 1,
  THIS_MONTH: 2,
  THIS_WEEK: 3,
  CUSTOM: 4,
  TODAY: 5,
  LAST_7_DAYS: 6,
  LAST_30_DAYS: 7,
} as const;

export type TimeFilter = (typeof TimeFilterEnum)[keyof typeof TimeFilterEnum];

export interface DateRange<Date = string> {
  startDate: Date;
  endDate: Date;
}

export const getStartDateEndDateBasedOnType = (type: TimeFilter): DateRange => {
  const now = dayjs();
  return { startDate: formatDate(startOfPeriod(type, now)), endDate: formatDate(now) };
};

const startOfPeriod = (type: TimeFilter, now: Dayjs): Dayjs => {
  switch (type) {
    case TimeFilterEnum.THIS_YEAR:
      return now.subtract(1, 'year');
    case TimeFilterEnum.THIS_MONTH:
      return now.subtract(1, 'month');
    case TimeFilterEnum.THIS_WEEK:
    case TimeFilterEnum.LAST_7_DAYS:
      return now.subtract(7, 'day');
    case TimeFilterEnum.LAST_30_DAYS:
      return now.subtract(30, 'day');
    default:
      return now.startOf('day');
  }
};

/** The period for a label. "This Year" is the financial year; an unknown label gives the calendar year. */
export const getStartAndEndDateFromDateString = (label: string): DateRange<Dayjs> => {
  const now = dayjs();
  const whole = (unit: 'day' | 'year') => ({
    startDate: now.startOf(unit),
    endDate: now.endOf(unit),
  });
  const lastDays = (count: number) => ({ startDate: now.subtract(count, 'day').startOf('day'), endDate: now });

  switch (label) {
    case AppStrings.thisYear:
    case AppStrings.year:
      return getFinancialYear();
    case AppStrings.thisMonth:
      return currentIndian('month');
    case AppStrings.thisWeek:
      return currentIndian('week');
    case AppStrings.today:
      return whole('day');
    case AppStrings.last7Days:
      return lastDays(7);
    case AppStrings.last30Days:
      return lastDays(30);
    default:
      return whole('year');
  }
};

/** The period of a filter, given by its label. A custom range or the company's year also has a start and an end. */
export interface FilterPeriod {
  /** "Today", "Last 7 Days", "Last 30 Days", "Year" or "Custom Date Range". */
  title: string;
  cusStartDate?: DateInput;
  cusEndDate?: DateInput;
  /** Start and end as shown to the user. */
  startDate?: string;
  endDate?: string;
}

const reportPeriods: string[] = [AppStrings.today, AppStrings.last7Days, AppStrings.last30Days];

/** The start and end of a report's period, as shown to the user. */
export const getStartEndDateBasedOnType = ({ title, cusStartDate, cusEndDate }: FilterPeriod): DateRange => {
  const { startDate, endDate } =
    title === AppStrings.customDateRange || cusStartDate
      ? { startDate: cusStartDate, endDate: cusEndDate }
      : getStartAndEndDateFromDateString(reportPeriods.includes(title) ? title : AppStrings.year);
  return { startDate: getDisplayFormatSlash(startDate), endDate: getDisplayFormatSlash(endDate) };
};

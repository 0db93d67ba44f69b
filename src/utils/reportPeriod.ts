import { AppStrings } from '@/resources/AppStrings';
import { endOfIndianDay, getDisplayFormat, startOfIndianDay } from './dates';
import { type DateFilter, type DateRange, getStartAndEndDateFromDateString } from './timeFilter';

/** The period of the reports that share a filter. */
export interface ReportDateRange {
  /** "Today", "Last 7 Days", "Last 30 Days", "Year" or "Custom Date Range". */
  title: string;
  /** The ends of a custom range or of the company's year as they are shown. */
  startDate?: string;
  endDate?: string;
  /** And as ISO texts. */
  cusStartDate?: string;
  cusEndDate?: string;
}

/** The period as the backend is asked for it. Of a range of days the first and the last day belong to it whole. */
export const reportPeriod = ({ title, cusStartDate, cusEndDate }: DateFilter): DateRange => {
  const { startDate, endDate } =
    cusStartDate || title === AppStrings.customDateRange
      ? { startDate: startOfIndianDay(cusStartDate), endDate: endOfIndianDay(cusEndDate) }
      : getStartAndEndDateFromDateString(title);
  return { startDate: startDate.toISOString(), endDate: endDate.toISOString() };
};

/** Its first and last day as the user reads them: 1st Apr 24. */
export const reportDays = (period: ReportDateRange): DateRange => {
  const { startDate, endDate } = reportPeriod(period);
  return { startDate: getDisplayFormat(startDate, 'Do MMM YY'), endDate: getDisplayFormat(endDate, 'Do MMM YY') };
};

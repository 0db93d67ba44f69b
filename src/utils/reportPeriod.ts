import { AppStrings } from '@/resources/AppStrings';
import { endOfIndianDay, getDisplayFormat, startOfIndianDay } from './dates';
import { type DateRange, type FilterPeriod, getStartAndEndDateFromDateString } from './timeFilter';

/** The period as the backend is asked for it. Of a range of days the first and the last day belong to it whole. */
export const reportPeriod = ({ title, cusStartDate, cusEndDate }: FilterPeriod): DateRange => {
  const { startDate, endDate } =
    cusStartDate || title === AppStrings.customDateRange
      ? { startDate: startOfIndianDay(cusStartDate), endDate: endOfIndianDay(cusEndDate) }
      : getStartAndEndDateFromDateString(title);
  return { startDate: startDate.toISOString(), endDate: endDate.toISOString() };
};

/** Its first and last day as the user reads them: 1st Apr 24. */
export const reportDays = (period: FilterPeriod): DateRange => {
  const { startDate, endDate } = reportPeriod(period);
  return { startDate: getDisplayFormat(startDate, 'Do MMM YY'), endDate: getDisplayFormat(endDate, 'Do MMM YY') };
};

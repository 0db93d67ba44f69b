import { AppStrings } from '@/resources/AppStrings';
import { endOfIndianDay, getDisplayFormat, startOfIndianDay } from './dates';
import { type DateRange, type FilterPeriod, getStartAndEndDateFromDateString } from './timeFilter';

/** The period as it is sent to the backend. A range of days includes the whole first and last day. */
export const reportPeriod = ({ title, cusStartDate, cusEndDate }: FilterPeriod): DateRange => {
  const { startDate, endDate } =
    cusStartDate || title === AppStrings.customDateRange
      ? { startDate: startOfIndianDay(cusStartDate), endDate: endOfIndianDay(cusEndDate) }
      : getStartAndEndDateFromDateString(title);
  return { startDate: startDate.toISOString(), endDate: endDate.toISOString() };
};

/** The first and last day of the period, as shown to the user: "1st Apr 24". */
export const reportDays = (period: FilterPeriod): DateRange => {
  const { startDate, endDate } = reportPeriod(period);
  return { startDate: getDisplayFormat(startDate, 'Do MMM YY'), endDate: getDisplayFormat(endDate, 'Do MMM YY') };
};

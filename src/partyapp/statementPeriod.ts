import type { StatementPeriod } from '@/parties/partiesReducer';
import { AppStrings } from '@/resources/AppStrings';
import { type DateInput, endOfIndianDay, getFormattedDateIso, startOfIndianDay } from '@/utils/dates';
import { type DateRange, getStartAndEndDateFromDateString } from '@/utils/timeFilter';

const { thisYear, thisMonth, thisWeek, custom } = AppStrings;

export const periodNames = [thisYear, thisMonth, thisWeek, custom];

/** The format of the days that the user chooses, such as "31-12-2026". */
export const dayFormat = 'DD-MM-YYYY';

export const readDay = (day: string): string => day.split('-').reverse().join('-');

/** The first and last instant of a statement. "This Year" is the financial year. */
export const datesOf = ({ by, ...days }: StatementPeriod, financialYear: DateRange<DateInput>): DateRange => {
  const { startDate, endDate } =
    by === custom
      ? { startDate: startOfIndianDay(readDay(days.startDate)), endDate: endOfIndianDay(readDay(days.endDate)) }
      : by === thisYear
        ? financialYear
        : getStartAndEndDateFromDateString(by);
  return { startDate: getFormattedDateIso(startDate), endDate: getFormattedDateIso(endDate) };
};

export const periodText = ({ by, startDate, endDate }: StatementPeriod): string =>
  by === custom ? `${startDate} - ${endDate}` : by;

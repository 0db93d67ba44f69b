import type { StatementPeriod } from '@/parties/partiesReducer';
import { AppStrings } from '@/resources/AppStrings';
import { type DateInput, endOfIndianDay, getFormattedDateIso, startOfIndianDay } from '@/utils/dates';
import { type DateRange, getStartDateEndDateBasedOnType, TimeFilterEnum } from '@/utils/timeFilter';

const typeOf = {
  [AppStrings.thisYear]: TimeFilterEnum.THIS_YEAR,
  [AppStrings.thisMonth]: TimeFilterEnum.THIS_MONTH,
  [AppStrings.thisWeek]: TimeFilterEnum.THIS_WEEK,
};

export const periodNames = [...Object.keys(typeOf), AppStrings.custom];

/** A period that ends now, as it is kept once it has been chosen. */
export const periodUpToNow = (by: string): StatementPeriod => ({ by, ...getStartDateEndDateBasedOnType(typeOf[by]) });

/** "31-12-2026" */
export const dayFormat = 'DD-MM-YYYY';

export const readDay = (day: string): string => day.split('-').reverse().join('-');

/** What a statement is asked for. Until a period has been chosen, it is the financial year. */
export const datesOf = (period: StatementPeriod, financialYear: DateRange<DateInput>): DateRange => {
  if (!period.startDate || !period.endDate) {
    const { startDate, endDate } = financialYear;
    return { startDate: getFormattedDateIso(startDate), endDate: getFormattedDateIso(endDate) };
  }
  // A named one that was chosen some time ago has moved on since.
  if (period.by in typeOf) return getStartDateEndDateBasedOnType(typeOf[period.by]);
  return {
    startDate: startOfIndianDay(readDay(period.startDate)).toISOString(),
    endDate: endOfIndianDay(readDay(period.endDate)).toISOString(),
  };
};

export const periodText = ({ by, startDate, endDate }: StatementPeriod): string =>
  by === AppStrings.custom ? `${startDate} - ${endDate}` : by;

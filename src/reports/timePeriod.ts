import { AppStrings } from '@/resources/AppStrings';
import { type DateInput, getCurrentDateTime, getDisplayDateFormat, getFormattedDateIso } from '@/utils/dates';
import { getFinancialYear } from '@/utils/financialYear';
import { type DateRange, getStartDateEndDateBasedOnType, type TimeFilter, TimeFilterEnum } from '@/utils/timeFilter';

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

const named: Record<string, TimeFilter> = {
  [AppStrings.thisYear]: TimeFilterEnum.THIS_YEAR,
  [AppStrings.thisMonth]: TimeFilterEnum.THIS_MONTH,
  [AppStrings.thisWeek]: TimeFilterEnum.THIS_WEEK,
};

export const timePeriodOf = (by: string, range: { startDate: DateInput; endDate: DateInput }): TimePeriod => ({
  by,
  startDate: getDisplayDateFormat(range.startDate),
  endDate: getDisplayDateFormat(range.endDate),
  cusStartDate: getFormattedDateIso(range.startDate),
  cusEndDate: getFormattedDateIso(range.endDate),
});

/** The period that a name stands for: up to now. "Custom" keeps the days of the period before. */
export const choosePeriod = (by: string, { cusStartDate, cusEndDate }: TimePeriod): TimePeriod =>
  timePeriodOf(
    by,
    by in named ? getStartDateEndDateBasedOnType(named[by]) : { startDate: cusStartDate, endDate: cusEndDate },
  );

/** The company's financial year: "This Year" while it is the current one. */
export const financialPeriod = (
  year: { startDate: DateInput; endDate: DateInput } = getFinancialYear(),
): TimePeriod => {
  const current = timePeriodOf(AppStrings.thisYear, getFinancialYear());
  const period = timePeriodOf(AppStrings.custom, year);
  const isCurrent = period.cusStartDate === current.cusStartDate && period.cusEndDate === current.cusEndDate;
  return isCurrent ? current : period;
};

/** What a statement is asked for. A period that ended when it was chosen goes on to now: vouchers have come since. */
export const datesOf = ({ by, cusStartDate, cusEndDate }: TimePeriod): DateRange =>
  by in named && cusEndDate < getCurrentDateTime()
    ? getStartDateEndDateBasedOnType(named[by])
    : { startDate: cusStartDate, endDate: cusEndDate };

/** The period as the user reads it. */
export const periodText = ({ by, startDate, endDate }: TimePeriod): string =>
  by === AppStrings.custom ? `${startDate} - ${endDate}` : by;

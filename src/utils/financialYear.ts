import type { Dayjs } from 'dayjs';
import { type DateInput, endOfIndianDay, getDisplayFormat, isGiven, readDate, startOfIndianDay } from './dates';

/** From 1 April 00:00 to the end of 31 March in India. In a company's settings, both are strings. */
export interface FinancialYearRange<Day = DateInput> {
  startDate: Day;
  endDate: Day;
}

/** The calendar year in which the date's financial year begins. The time in India decides, wherever the device is. */
const firstYearOf = (date: DateInput = Date.now()): number => {
  const [year, month] = getDisplayFormat(date, 'YYYY-MM').split('-').map(Number);
  return month < 4 ? year - 1 : year;
};

const startOf = (firstYear: number): Dayjs => startOfIndianDay(`${firstYear}-04-01`);

const endOf = (firstYear: number): Dayjs => endOfIndianDay(`${firstYear + 1}-03-31`);

const rangeOf = (firstYear: number): FinancialYearRange<Dayjs> => ({
  startDate: startOf(firstYear),
  endDate: endOf(firstYear),
});

export const getFinancialYear = (): FinancialYearRange<Dayjs> => rangeOf(firstYearOf());

export const getPrevFinancialYear = (): FinancialYearRange<Dayjs> => rangeOf(firstYearOf() - 1);

export const getNextFinancialYear = (): FinancialYearRange<Dayjs> => rangeOf(firstYearOf() + 1);

export const financialYearOf = (date: DateInput): FinancialYearRange<Dayjs> => rangeOf(firstYearOf(date));

export const financialYearText = ({ startDate, endDate }: FinancialYearRange): string =>
  `${getDisplayFormat(startDate)} - ${getDisplayFormat(endDate)}`;

/**
 * Whether the date lies within the year, its first and last day included. Always false before the settings with the
 * year have loaded.
 */
export const checkDatesBetweenFinancialYear = (
  date: DateInput,
  { startDate, endDate }: { startDate?: DateInput; endDate?: DateInput },
): boolean => {
  if (!isGiven(startDate) || !isGiven(endDate)) return false;
  const instant = readDate(date).valueOf();
  return readDate(startDate).valueOf() <= instant && instant <= readDate(endDate).valueOf();
};

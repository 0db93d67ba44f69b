import { isEqual } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { idsClause, path } from '@/services/path';
import { convertInServerFormat, endOfIndianDay, startOfIndianDay } from '@/utils/dates';
import type { FinancialYearRange } from '@/utils/financialYear';
import { getStartAndEndDateFromDateString } from '@/utils/timeFilter';
import type { VoucherListFilter, VoucherListPeriod } from './listTypes';

/** The first and last instant at which the listed vouchers were issued. */
export const listPeriod = ({ title, cusStartDate, cusEndDate }: VoucherListPeriod) => {
  // A picked day is kept as its midnight in UTC, a financial year by its bounds in India: both name the Indian day.
  const { startDate, endDate } =
    title === AppStrings.customDateRange
      ? { startDate: startOfIndianDay(cusStartDate), endDate: endOfIndianDay(cusEndDate) }
      : getStartAndEndDateFromDateString(title);
  return { startDate: convertInServerFormat(startDate), endDate: convertInServerFormat(endDate) };
};

const lockClause = (key: string, choice: string | undefined): string => (choice ? `&${key}=${choice === 'Lock'}` : '');

/** Whether a filter leaves out vouchers of the company's financial year, with which each list begins. */
export const isNarrowed = (filter: VoucherListFilter, { startDate, endDate }: FinancialYearRange): boolean => {
  const wholeYear = { title: AppStrings.customDateRange, cusStartDate: startDate, cusEndDate: endDate };
  return listFilterQuery(filter) !== '' || !isEqual(listPeriod(filter.date), listPeriod(wholeYear));
};

/** The choices of a list's filter beside its period; empty when all vouchers pass. */
export const listFilterQuery = (filter: VoucherListFilter): string =>
  [
    idsClause('branchId', filter.branch),
    filter.status ? path`&paidStatus=${filter.status.toLowerCase()}` : '',
    lockClause('readLockEnabled', filter.readStat),
    lockClause('updateLockEnabled', filter.updateStat),
    idsClause('partyId', filter.parties),
    idsClause('preparedBy', filter.preparedBy),
  ].join('');

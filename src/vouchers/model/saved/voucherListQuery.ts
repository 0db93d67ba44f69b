import { isEqual } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { idsClause, path } from '@/services/path';
import type { FinancialYearRange } from '@/utils/financialYear';
import { reportPeriod } from '@/utils/reportPeriod';
import type { DateRange, FilterPeriod } from '@/utils/timeFilter';
import type { VoucherListFilter } from './listTypes';

/** The period of a list, as its first and last instant. "Year" is the company's financial year. */
export const listPeriod = (period: FilterPeriod, { startDate, endDate }: FinancialYearRange): DateRange =>
  reportPeriod(period.title === AppStrings.year ? { ...period, cusStartDate: startDate, cusEndDate: endDate } : period);

const lockClause = (key: string, choice: string | undefined): string => (choice ? `&${key}=${choice === 'Lock'}` : '');

/** Whether a list shows the company's whole financial year, which is the default. */
export const isOfWholeYear = ({ date }: VoucherListFilter, financialYear: FinancialYearRange): boolean =>
  isEqual(listPeriod(date, financialYear), listPeriod({ title: AppStrings.year }, financialYear));

/** Whether a filter may hide vouchers of the company's financial year. */
export const isNarrowed = (filter: VoucherListFilter, financialYear: FinancialYearRange): boolean =>
  listFilterQuery(filter) !== '' || !isOfWholeYear(filter, financialYear);

/** The query parameters for a filter, apart from its period. Empty if it hides nothing. */
export const listFilterQuery = (filter: VoucherListFilter): string =>
  [
    idsClause('branchId', filter.branch),
    filter.status ? path`&paidStatus=${filter.status.toLowerCase()}` : '',
    lockClause('readLockEnabled', filter.readStat),
    lockClause('updateLockEnabled', filter.updateStat),
    idsClause('partyId', filter.parties),
    idsClause('preparedBy', filter.preparedBy),
  ].join('');

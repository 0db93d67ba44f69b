import type { CompanySettings } from '@/company/types';
import type { Party } from '@/parties/types';
import { AppStrings } from '@/resources/AppStrings';
import type { ConfigurationEntry } from '@/services/configurationApi';
import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { getDisplayFormat, getFormattedDateIso } from '@/utils/dates';
import type { FilterPeriod } from '@/utils/timeFilter';

export interface ReportOption {
  title: string;
  key: string;
}

/** The filter shared by the day book, the ledger-wise report and the statements of accounts and items. */
export interface ReportsFilter {
  date: FilterPeriod;
  /** Unfinished vouchers to include in the report: estimations, challans, or both. */
  inProgress: ReportOption[];
  /** Only for item statements. */
  inwardOutward: ReportOption[];
  /** Absent if all types are included. */
  voucherType?: ConfigurationEntry;
  /** Absent or empty if all branches are included. */
  branches?: { id: string; value: string }[];
  /** Only for item statements. */
  parties?: Party[];
  hiddenVoucher: boolean;
  /** Whether a filter has been applied since the last reset. */
  filterApplied: boolean;
}

declare module '@/services/state' {
  interface AppState {
    reportsFilter: ReportsFilter;
  }
  interface ActionPayloads extends PayloadsOf<typeof reportsFilterReducer> {}
}

export const IN_PROGRESS_OPTIONS: ReportOption[] = [
  { title: AppStrings.include_est, key: 'estimation' },
  { title: AppStrings.include_challan, key: 'challan' },
];
export const INWARD_OUTWARD_OPTIONS: ReportOption[] = [
  { title: AppStrings.inward, key: 'purchase-related' },
  { title: AppStrings.outward, key: 'sales-related' },
];

const initialState: ReportsFilter = {
  date: { title: AppStrings.year },
  inProgress: IN_PROGRESS_OPTIONS,
  inwardOutward: INWARD_OUTWARD_OPTIONS,
  voucherType: undefined,
  branches: undefined,
  parties: undefined,
  hiddenVoucher: false,
  filterApplied: false,
};

const { reports, companies } = ActionTypes;

/** The financial year that the company has chosen, as the period "Year" of the filter. */
export const yearOf = ({ financialYear: { startDate, endDate } }: CompanySettings): FilterPeriod => ({
  title: AppStrings.year,
  startDate: getDisplayFormat(startDate),
  endDate: getDisplayFormat(endDate),
  cusStartDate: getFormattedDateIso(startDate),
  cusEndDate: getFormattedDateIso(endDate),
});

const takeFinancialYear = (filter: ReportsFilter, settings: CompanySettings) => {
  filter.date = yearOf(settings);
};

export const reportsFilterReducer = tableReducer(initialState, {
  // A field that is present but undefined clears that part of the filter.
  [reports.SET_REPORT_FILTER_VALUES]: (filter, chosen: Partial<ReportsFilter>) => ({
    ...filter,
    ...chosen,
    filterApplied: true,
  }),
  [reports.RESET_REPORT_FILTER_VALUES]: (_former, settings: CompanySettings) => ({
    ...initialState,
    date: yearOf(settings),
  }),
  [companies.GET_COMPANY_SETTINGS_SUCCESS]: takeFinancialYear,
  [companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS]: takeFinancialYear,
});

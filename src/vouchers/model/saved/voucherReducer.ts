import { pick } from 'es-toolkit';
import { ActionTypes } from '@/services/ActionTypes';
import type { CompanySettings, Contact } from '@/company/types';
import { AppStrings } from '@/resources/AppStrings';
import { appendPage } from '@/services/paging';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { ShareStatus } from '@/services/shares';
import { type DateInput, getDisplayFormat, readDate } from '@/utils/dates';
import { type FinancialYearRange, getFinancialYear } from '@/utils/financialYear';
import type { FilterPeriod } from '@/utils/timeFilter';
import type { VoucherListEntry, VoucherListFilter, VoucherTypeOverview } from './listTypes';
import type { VoucherPdfData } from '../mappers/mapPDFToStore';
import { getVoucherTypeKeyFromValue, voucherConfigurator, type VoucherTypeKey } from '../voucherConfigurator';

/** The lists of saved vouchers, and what is needed to share them. Drafts have their own slices. */
export interface VoucherState {
  selectedVoucherType?: VoucherTypeKey;
  voucherList: VoucherTypeOverview[];
  voucherSummaryData: {
    selectedVoucherSummaryList: VoucherListEntry[];
    totalPages: number;
    /** Whether there are more pages to load; absent until the first one has been loaded. */
    hasMore?: boolean;
    /** The id of the list on screen that loaded these rows. Absent once they are outdated. */
    loadedBy?: string;
  };
  filter: VoucherListFilter;
  /** The company's financial year. Until the company's settings have been loaded, the current Indian one. */
  financialYear: FinancialYearRange;
  /** The contacts of the party whose voucher is being shared. */
  contacts: Contact[];
  shareContacts: ShareStatus[];
  /** Whether the last share succeeded; absent once the screen has shown the result. */
  shareSuccess?: boolean;
  errorMessage: string;
  pdfData?: VoucherPdfData;
}

declare module '@/services/state' {
  interface AppState {
    voucher: VoucherState;
  }
  interface ActionPayloads extends PayloadsOf<typeof voucherReducer> {}
}

interface ListPage {
  summaryData: VoucherListEntry[];
  totalPages: number;
  hasMore: boolean;
  clear: boolean;
  loadedBy?: string;
}

const { companies, navigation, voucher } = ActionTypes;

const noVouchers = { selectedVoucherSummaryList: [], totalPages: 0 };

const defaultFilter: VoucherListFilter = { date: { title: AppStrings.year }, branch: null, branchId: null };

const initialState = (): VoucherState => ({
  voucherList: [],
  voucherSummaryData: noVouchers,
  filter: defaultFilter,
  financialYear: getFinancialYear(),
  contacts: [],
  shareContacts: [],
  errorMessage: '',
});

const isSameInstant = (one: DateInput, other: DateInput): boolean =>
  readDate(one).valueOf() === readDate(other).valueOf();

const periodOf = ({ startDate, endDate }: FinancialYearRange): FilterPeriod => {
  const thisYear = getFinancialYear();
  const isThisYear = isSameInstant(startDate, thisYear.startDate) && isSameInstant(endDate, thisYear.endDate);
  return {
    title: isThisYear ? AppStrings.thisYear : AppStrings.customDateRange,
    cusStartDate: readDate(startDate),
    cusEndDate: readDate(endDate),
    startDate: getDisplayFormat(startDate),
    endDate: getDisplayFormat(endDate),
  };
};

/** The company's lists show its financial year until the user picks another period. */
const showFinancialYear = (state: VoucherState, financialYear: FinancialYearRange) => {
  state.financialYear = financialYear;
  state.filter.date = periodOf(financialYear);
};

const takeSettings = (state: VoucherState, settings: CompanySettings) => {
  if (settings.financialYear) showFinancialYear(state, settings.financialYear);
};

const isEnabled = ({ _id }: VoucherTypeOverview): boolean => {
  const key = getVoucherTypeKeyFromValue(_id.toLowerCase());
  return key !== undefined && voucherConfigurator[key].enabled;
};

export const voucherReducer = tableReducer(initialState, {
  [voucher.VOUCHER_TYPE_SELECTED]: (state, { selectedVoucherType }: { selectedVoucherType: VoucherTypeKey }) => {
    state.selectedVoucherType = selectedVoucherType;
    state.voucherSummaryData = noVouchers;
    state.filter = { date: periodOf(state.financialYear) };
  },
  [voucher.VOUCHER_LIST_SUCCESS]: (state, overview: VoucherTypeOverview[]) => {
    state.voucherList = overview.filter(isEnabled);
  },
  [voucher.FETCH_SELECTED_VOUCHER_SUMMARY_LIST_SUCCESS]: (state, page: ListPage) => {
    const { summaryData, clear, totalPages, hasMore, loadedBy } = page;
    const { voucherSummaryData: list } = state;
    if (clear) list.selectedVoucherSummaryList = summaryData;
    else appendPage(list.selectedVoucherSummaryList, summaryData);
    list.totalPages = totalPages;
    list.hasMore = hasMore;
    list.loadedBy = loadedBy;
  },
  // Marks the rows as outdated but keeps them. When the list is next on screen, it reloads the same number of rows, so
  // that users keep their place.
  [voucher.VOUCHERS_CHANGED]: ({ voucherSummaryData }) => {
    voucherSummaryData.loadedBy = undefined;
  },
  [voucher.VOUCHERS_LIST_UPDATE_FILTER]: (state, { filter }: { filter: VoucherListFilter }) => {
    // `branchId` is not one of the user's choices, so it stays.
    state.filter = { ...pick(state.filter, ['branchId']), ...filter };
  },
  [voucher.VOUCHERS_LIST_RESET_FILTER]: (state) => {
    state.filter = defaultFilter;
  },
  [voucher.FETCH_SHARE_LIST_SUCCESS]: (state, { shareContacts }: Pick<VoucherState, 'shareContacts'>) => {
    state.shareContacts = shareContacts;
  },
  [voucher.FETCH_SHARE_CONTACT_LIST_SUCCESS]: (state, contacts: Contact[]) => {
    state.contacts = contacts;
  },
  [voucher.SHARING_SUCCESS]: (state) => {
    state.shareSuccess = true;
    state.errorMessage = '';
  },
  [voucher.SHARING_FAILURE]: (state, { error }: { error: string }) => {
    state.shareSuccess = false;
    state.errorMessage = error;
  },
  [voucher.CLEAR_SHARE_STATUS]: (state) => {
    state.shareSuccess = undefined;
    state.errorMessage = '';
  },
  [voucher.CONVERT_TO_PDF]: (state, { pdfData }: Pick<VoucherState, 'pdfData'>) => {
    state.pdfData = pdfData;
  },
  [voucher.CLEAR_PDF_DATA]: (state) => {
    state.pdfData = undefined;
  },
  [navigation.SHOW_HOME_SCREEN]: initialState,
  [companies.GET_COMPANY_SETTINGS_SUCCESS]: takeSettings,
  [companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS]: takeSettings,
});

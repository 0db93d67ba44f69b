import { ActionTypes } from '@/services/ActionTypes';
import { appendPage } from '@/services/paging';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import { getFinancialYear } from '@/utils/financialYear';
import type {
  AlgoliaConfig,
  Branch,
  CompanySettings,
  Contact,
  InventoryRecord,
  ProgressTracker,
  TeamMember,
} from './types';

interface ContactPages {
  list: Contact[];
  totalPages: number;
  /** Identifies the list that loaded these contacts, because several screens share this slice. */
  loadedBy?: string;
}

export interface CompaniesState {
  branches: Branch[];
  /** Stock items in the form of voucher lines. */
  inventoryItems: InventoryRecord[];
  teamMembers: TeamMember[];
  alogliaConfig: AlgoliaConfig;
  contacts: ContactPages;
  companySettings: CompanySettings;
  trackerList: ProgressTracker[];
  bankDetailIfsc: { bank?: string; branch?: string };
}

declare module '@/services/state' {
  interface AppState {
    companies: CompaniesState;
  }
  interface ActionPayloads extends PayloadsOf<typeof companiesReducer> {}
}

const noContacts = { list: [], totalPages: 1 };

const initialState = (): CompaniesState => ({
  branches: [],
  inventoryItems: [],
  teamMembers: [],
  alogliaConfig: { apiKey: undefined, applicationId: undefined },
  contacts: noContacts,
  companySettings: { financialYear: getFinancialYear() },
  trackerList: [],
  bankDetailIfsc: {},
});

const { companies, navigation } = ActionTypes;

const storeSettings = (state: CompaniesState, settings: CompanySettings) => {
  state.companySettings = { ...settings };
};

export const companiesReducer = tableReducer(initialState, {
  [companies.BRANCHES_LIST_SUCCESS]: (state, branches: Branch[]) => {
    state.branches = branches;
  },
  [companies.INVENTORY_ITEMS_LIST_SUCCESS]: (state, items: InventoryRecord[]) => {
    state.inventoryItems = items;
  },
  [companies.GET_TEAM_MEMBERS_SUCCESS]: (state, members: TeamMember[]) => {
    state.teamMembers = members;
  },
  [companies.GET_TEAM_MEMBERS_FAILURE]: (state) => {
    state.teamMembers = [];
  },
  [companies.GET_ALGOLIA_TOKEN_SUCCESS]: (state, credentials: AlgoliaConfig) => {
    state.alogliaConfig = credentials;
  },
  [companies.GET_COMPANY_CONTACTS_SUCCESS]: (
    { contacts: held },
    { contacts, clear, ...pages }: { contacts: Contact[]; totalPages: number; clear?: boolean; loadedBy?: string },
  ) => {
    if (clear) held.list = contacts;
    else appendPage(held.list, contacts);
    Object.assign(held, pages);
  },
  [companies.GET_COMPANY_CONTACTS_FAILURE]: (state) => {
    state.contacts = noContacts;
  },
  [companies.GET_COMPANY_SETTINGS_SUCCESS]: storeSettings,
  [companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS]: storeSettings,
  [companies.GET_COMPANY_SETTINGS_FAILURE]: (state) => {
    // Keep settings that were loaded before, and with them the financial year that the user has chosen.
    if (!state.companySettings.id) state.companySettings.financialYear = getFinancialYear();
  },
  [companies.GET_COMPANY_TRACKER_LIST_SUCCESS]: (state, trackers: ProgressTracker[]) => {
    state.trackerList = trackers;
  },
  [companies.GET_COMPANY_TRACKER_LIST_FAILURE]: (state) => {
    state.trackerList = [];
  },
  [companies.UPDATE_TRACKER_FROM_LIST]: (state, tracker: ProgressTracker) => {
    const position = state.trackerList.findLastIndex(({ requestId }) => requestId === tracker.requestId);
    state.trackerList.splice(position < 0 ? state.trackerList.length : position, 1, { ...tracker });
  },
  [companies.REMOVE_TRACKER_FROM_LIST]: (state, tracker: ProgressTracker) => {
    state.trackerList = state.trackerList.filter(({ requestId }) => requestId !== tracker.requestId);
  },
  [companies.FETCH_BANK_IFSC]: (state, bank: CompaniesState['bankDetailIfsc']) => {
    state.bankDetailIfsc = bank;
  },
  // Opening another company doesn't clear this slice, so it is reset here. Otherwise a failed load would leave the
  // branches or the search key of the previous company.
  [navigation.SHOW_HOME_SCREEN]: initialState,
});

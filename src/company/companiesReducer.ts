import { createReducer, type PayloadAction } from '@reduxjs/toolkit';
import { ActionTypes } from '@/app/navigation/ActionTypes';
import { getFinancialYear } from '@/utils/financialYear';
import type { AlgoliaConfig, Branch, CompanySettings, Contact, ProgressTracker, TeamMember } from './types';

export interface CompaniesState {
  branches: Branch[];
  inventoryItems: Record<string, unknown>[];
  teamMembers: TeamMember[];
  alogliaConfig: AlgoliaConfig;
  contacts: { list: Contact[]; totalPages: number };
  companySettings: CompanySettings;
  trackerList: ProgressTracker[];
  bankDetailIfsc: { bank?: string; branch?: string };
}

declare module '@/services/state' {
  interface AppState {
    companies: CompaniesState;
  }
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

type ContactPage = PayloadAction<{ contacts: Contact[]; totalPages: number; clear?: boolean }>;

const { companies, navigation } = ActionTypes;

const storeSettings = (state: CompaniesState, { payload }: PayloadAction<CompanySettings>) => {
  state.companySettings = { ...payload };
};

export const companiesReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(companies.BRANCHES_LIST_SUCCESS, (state, { payload }: PayloadAction<Branch[]>) => {
      state.branches = payload;
    })
    .addCase(
      companies.INVENTORY_ITEMS_LIST_SUCCESS,
      (state, { payload }: PayloadAction<CompaniesState['inventoryItems']>) => {
        state.inventoryItems = payload;
      },
    )
    .addCase(companies.GET_TEAM_MEMBERS_SUCCESS, (state, { payload }: PayloadAction<TeamMember[]>) => {
      state.teamMembers = payload;
    })
    .addCase(companies.GET_TEAM_MEMBERS_FAILURE, (state) => {
      state.teamMembers = [];
    })
    .addCase(companies.GET_ALGOLIA_TOKEN_SUCCESS, (state, { payload }: PayloadAction<AlgoliaConfig>) => {
      state.alogliaConfig = payload;
    })
    .addCase(companies.GET_COMPANY_CONTACTS_SUCCESS, (state, { payload }: ContactPage) => {
      const { contacts, totalPages, clear } = payload;
      state.contacts = { list: clear ? contacts : [...state.contacts.list, ...contacts], totalPages };
    })
    .addCase(companies.GET_COMPANY_CONTACTS_FAILURE, (state) => {
      state.contacts = noContacts;
    })
    .addCase(companies.GET_COMPANY_SETTINGS_SUCCESS, storeSettings)
    .addCase(companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS, storeSettings)
    .addCase(companies.GET_COMPANY_SETTINGS_FAILURE, (state) => {
      state.companySettings.financialYear = getFinancialYear();
    })
    .addCase(companies.GET_COMPANY_TRACKER_LIST_SUCCESS, (state, { payload }: PayloadAction<ProgressTracker[]>) => {
      state.trackerList = payload;
    })
    .addCase(companies.GET_COMPANY_TRACKER_LIST_FAILURE, (state) => {
      state.trackerList = [];
    })
    .addCase(companies.UPDATE_TRACKER_FROM_LIST, (state, { payload }: PayloadAction<ProgressTracker>) => {
      const position = state.trackerList.findLastIndex(({ requestId }) => requestId === payload.requestId);
      state.trackerList.splice(position < 0 ? state.trackerList.length : position, 1, { ...payload });
    })
    .addCase(companies.REMOVE_TRACKER_FROM_LIST, (state, { payload }: PayloadAction<ProgressTracker>) => {
      state.trackerList = state.trackerList.filter(({ requestId }) => requestId !== payload.requestId);
    })
    .addCase(companies.FETCH_BANK_IFSC, (state, { payload }: PayloadAction<CompaniesState['bankDetailIfsc']>) => {
      state.bankDetailIfsc = payload;
    })
    // The slice survives a company switch, so it starts afresh here: what one load fails to bring must not be
    // filled with the branches or the search key of the company before.
    .addCase(navigation.SHOW_HOME_SCREEN, initialState),
);

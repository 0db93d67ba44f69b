import { createReducer, type PayloadAction } from '@reduxjs/toolkit';
import { ActionTypes } from '@/app/navigation/ActionTypes';
import type { Company } from './types';

/** The company that the user picked; set before the company is open. */
interface SelectedCompany {
  selectedCompanyId: string;
  selectedCompanyName: string;
  selectedCompanyAddress?: string;
  selectedCompanyPrimaryBranchId: string;
}

export interface CompanyLoginState extends SelectedCompany {
  companiesList: Company[];
  companiesListFetchError: string;
  companyPasswordLoginCompleted?: boolean;
  companyPasswordLoginFailureError: string;
  /** Once true, the sign-in screens serve the forgotten company password until somebody signs out. */
  forgotCompanyPassword?: boolean;
  companyPasswordUpdateCompleted?: boolean;
  companyPasswordUpdateFailure: string;
  companyRegistrationSuccess?: boolean;
  companyRegistrationError: string;
  isFromHome: boolean;
  switchCompany: boolean;
}

declare module '@/services/state' {
  interface AppState {
    companyLogin: CompanyLoginState;
  }
}

const initialState: CompanyLoginState = {
  companiesList: [],
  companiesListFetchError: '',
  selectedCompanyId: '',
  selectedCompanyName: '',
  selectedCompanyAddress: '',
  selectedCompanyPrimaryBranchId: '',
  companyPasswordLoginCompleted: undefined,
  companyPasswordLoginFailureError: '',
  forgotCompanyPassword: undefined,
  companyPasswordUpdateCompleted: undefined,
  companyPasswordUpdateFailure: '',
  companyRegistrationSuccess: undefined,
  companyRegistrationError: '',
  isFromHome: false,
  switchCompany: false,
};

type Failure = PayloadAction<{ error: { message: string } }>;

const { companyLogin, companies } = ActionTypes;

export const companyLoginReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(companyLogin.COMPANY_PASSWORD_LOGIN_SUCCESS, (state) => {
      state.companyPasswordLoginCompleted = true;
      state.companyPasswordLoginFailureError = '';
    })
    .addCase(companyLogin.COMPANY_PASSWORD_LOGIN_FAILURE, (state, { payload }: Failure) => {
      state.companyPasswordLoginCompleted = false;
      state.companyPasswordLoginFailureError = payload.error.message;
    })
    .addCase(companyLogin.FORGOT_COMPANY_PASSWORD, (state) => {
      state.forgotCompanyPassword = true;
    })
    .addCase(
      companyLogin.FETCH_COMPANIES_LIST_SUCCESS,
      (state, { payload }: PayloadAction<{ companiesList: Company[] }>) => {
        state.companiesList = payload.companiesList;
        state.companiesListFetchError = '';
      },
    )
    .addCase(companyLogin.FETCH_COMPANIES_LIST_FAILURE, (state, { payload }: Failure) => {
      state.companiesList = [];
      state.companiesListFetchError = payload.error.message;
    })
    .addCase(companyLogin.UPDATE_SELECTED_COMPANY, (state, { payload }: PayloadAction<SelectedCompany>) => {
      state.selectedCompanyId = payload.selectedCompanyId;
      state.selectedCompanyName = payload.selectedCompanyName;
      state.selectedCompanyAddress = payload.selectedCompanyAddress;
      state.selectedCompanyPrimaryBranchId = payload.selectedCompanyPrimaryBranchId;
    })
    .addCase(companyLogin.UPDATE_COMPANY_PASSWORD_SUCCESS, (state) => {
      state.companyPasswordUpdateCompleted = true;
      state.companyPasswordUpdateFailure = '';
    })
    .addCase(companyLogin.UPDATE_COMPANY_PASSWORD_FAILURE, (state, { payload }: Failure) => {
      state.companyPasswordUpdateCompleted = false;
      state.companyPasswordUpdateFailure = payload.error.message;
    })
    .addCase(companyLogin.REGISTER_COMPANY_SUCCESS, (state) => {
      state.companyRegistrationSuccess = true;
      state.companyRegistrationError = '';
    })
    .addCase(companyLogin.REGISTER_COMPANY_FAILURE, (state, { payload }: Failure) => {
      state.companyRegistrationSuccess = false;
      state.companyRegistrationError = payload.error.message;
    })
    .addCase(companies.SET_SWITCH_COMPANY, (state) => {
      state.switchCompany = true;
      state.isFromHome = true;
    })
    .addCase(
      companies.UNSET_SWITCH_COMPANY,
      (state, { payload }: PayloadAction<Pick<CompanyLoginState, 'switchCompany' | 'isFromHome'>>) => {
        state.switchCompany = payload.switchCompany;
        state.isFromHome = payload.isFromHome;
      },
    )
    .addCase(
      companies.UDPATE_COMPANY_IMAGE_SUCCESS,
      (state, { payload }: PayloadAction<{ companyId: string; logoUrl: string }>) => {
        const company = state.companiesList.find(({ id }) => id === payload.companyId);
        if (company) company.logoUrl = payload.logoUrl;
      },
    ),
);

import { ActionTypes } from '@/services/ActionTypes';
import { type PayloadsOf, tableReducer } from '@/services/tableReducer';
import type { Company } from './types';

/** The company that the user has selected. Set before it is opened. */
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
  /**
   * Set when the user has forgotten the company password. The sign-in then ends with the form for a new one. Cleared by
   * the next company login or a sign-out.
   */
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
  interface ActionPayloads extends PayloadsOf<typeof companyLoginReducer> {}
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

interface Failure {
  error: { message: string };
}

const { companyLogin, companies } = ActionTypes;

export const companyLoginReducer = tableReducer(initialState, {
  [companyLogin.COMPANY_PASSWORD_LOGIN_SUCCESS]: (state) => {
    state.forgotCompanyPassword = undefined;
    state.companyPasswordLoginCompleted = true;
    state.companyPasswordLoginFailureError = '';
  },
  [companyLogin.COMPANY_PASSWORD_LOGIN_FAILURE]: (state, { error }: Failure) => {
    state.companyPasswordLoginCompleted = false;
    state.companyPasswordLoginFailureError = error.message;
  },
  [companyLogin.FORGOT_COMPANY_PASSWORD]: (state) => {
    state.forgotCompanyPassword = true;
  },
  [companyLogin.FETCH_COMPANIES_LIST_SUCCESS]: (state, { companiesList }: { companiesList: Company[] }) => {
    state.companiesList = companiesList;
    state.companiesListFetchError = '';
  },
  [companyLogin.FETCH_COMPANIES_LIST_FAILURE]: (state, { error }: Failure) => {
    // Keep the companies: an empty list would look as if the books were gone.
    state.companiesListFetchError = error.message;
  },
  [companyLogin.UPDATE_SELECTED_COMPANY]: (state, company: SelectedCompany) => {
    state.selectedCompanyId = company.selectedCompanyId;
    state.selectedCompanyName = company.selectedCompanyName;
    state.selectedCompanyAddress = company.selectedCompanyAddress;
    state.selectedCompanyPrimaryBranchId = company.selectedCompanyPrimaryBranchId;
  },
  [companyLogin.UPDATE_COMPANY_PASSWORD_SUCCESS]: (state) => {
    state.forgotCompanyPassword = undefined;
    state.companyPasswordUpdateCompleted = true;
    state.companyPasswordUpdateFailure = '';
  },
  [companyLogin.UPDATE_COMPANY_PASSWORD_FAILURE]: (state, { error }: Failure) => {
    state.companyPasswordUpdateCompleted = false;
    state.companyPasswordUpdateFailure = error.message;
  },
  [companyLogin.REGISTER_COMPANY_SUCCESS]: (state) => {
    state.companyRegistrationSuccess = true;
    state.companyRegistrationError = '';
  },
  [companyLogin.REGISTER_COMPANY_FAILURE]: (state, { error }: Failure) => {
    state.companyRegistrationSuccess = false;
    state.companyRegistrationError = error.message;
  },
  [companies.SET_SWITCH_COMPANY]: (state) => {
    state.switchCompany = true;
    state.isFromHome = true;
  },
  [companies.UNSET_SWITCH_COMPANY]: (
    state,
    { switchCompany, isFromHome }: Pick<CompanyLoginState, 'switchCompany' | 'isFromHome'>,
  ) => {
    state.switchCompany = switchCompany;
    state.isFromHome = isFromHome;
  },
  [companies.UDPATE_COMPANY_IMAGE_SUCCESS]: (state, { companyId, logoUrl }: { companyId: string; logoUrl: string }) => {
    const company = state.companiesList.find(({ id }) => id === companyId);
    if (company) company.logoUrl = logoUrl;
  },
});

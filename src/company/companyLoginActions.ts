import { ActionTypes } from '@/services/ActionTypes';
import { isCompanyOpen } from '@/navigation/isCompanyOpen';
import { createScreenCheck } from '@/navigation/createScreenCheck';
import { AppStrings } from '@/resources/AppStrings';
import { ENVIRONMENT } from '@/resources/environment';
import { fetchDataFromServer, requestType } from '@/services/backendService';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { reasons } from '@/services/errors';
import { path } from '@/services/path';
import { Refusal, refusalText } from '@/services/refusal';
import { keyHeaders, keyOf } from '@/services/requestKeys';
import type { AppTask } from '@/services/state';
import { type Callbacks, type Task, userTask } from '@/services/task';
import { fetchCompanyList, setSelectedCompanyData } from './companyListActions';
import type { CompanyLoginState } from './companyLoginReducer';
import { openCompany, returnToCompany } from './openCompany';
import type { Company, CompanyTokenReply, SelectedCompanyData } from './types';

interface LoginOptions extends Callbacks {
  companyId: string;
  password: string;
  preserved: boolean;
  canPopStack?: boolean;
}

type PasswordLogin = Omit<LoginOptions, 'preserved' | 'canPopStack'> & { keepMe?: boolean };
type NewPassword = Omit<LoginOptions, 'preserved' | 'password'> & { newPassword: string };

const { companyLogin, navigation } = ActionTypes;

export const companyLoginActions = {
  fetchCompanyList,
  setSelectedCompanyData,

  selectCompany:
    (company: Company): AppTask =>
    (dispatch) => {
      dispatch(setSelectedCompanyData(company));
      dispatch({ type: navigation.SHOW_COMPANY_PASSWORD_ENTRY, payload: { companyName: company.name } });
    },

  companyPasswordLogin: ({ keepMe = true, ...entry }: PasswordLogin) =>
    enterCompany('login', { ...entry, preserved: keepMe }),

  forgotPassword:
    ({ companyName }: { companyName: string }): AppTask =>
    (dispatch) => {
      dispatch({ type: companyLogin.FORGOT_COMPANY_PASSWORD });
      dispatch({ type: navigation.SHOW_MOBILE_SIGNIN, payload: { isKnownUser: true, title: companyName } });
    },

  updateCompanyPasswordForUser: ({ newPassword, ...entry }: NewPassword) =>
    enterCompany('password', { ...entry, password: newPassword, preserved: true }),
};

/** Two requests return a company's token: signing in with its password, and setting a new password. */
const tokenEndpoints = {
  login: {
    method: requestType.POST,
    success: companyLogin.COMPANY_PASSWORD_LOGIN_SUCCESS,
    failure: companyLogin.COMPANY_PASSWORD_LOGIN_FAILURE,
  },
  password: {
    method: requestType.PUT,
    success: companyLogin.UPDATE_COMPANY_PASSWORD_SUCCESS,
    failure: companyLogin.UPDATE_COMPANY_PASSWORD_FAILURE,
  },
};

/** Sends the password and opens the selected company, unless the user has left the screen meanwhile. */
const enterCompany =
  (
    endpoint: keyof typeof tokenEndpoints,
    { companyId, password, preserved, canPopStack, onSuccess, onFailure }: LoginOptions,
  ): Task =>
  async (dispatch, getState) => {
    const company = selectedCompany(getState().companyLogin);
    const isWaiting = createScreenCheck(getState);
    const outcome = await userTask({
      ask: async () => {
        const { token, eShopPathName } = await askForToken(endpoint, companyId, password);
        const login = { token, preserved };
        if (!isWaiting()) return;
        const opening = { company, eShopPathName, login, canPopStack };
        await dispatch(isCompanyOpen(getState()) ? returnToCompany(login) : openCompany(opening));
      },
      done: () => {
        dispatch({ type: tokenEndpoints[endpoint].success });
        onSuccess?.();
      },
      failed: (message) => {
        dispatch({ type: tokenEndpoints[endpoint].failure, payload: { error: { message } } });
        onFailure?.(message);
      },
      explain: (failure) => refusalText(failure, AppStrings.invalid_password),
    });
    // The user may no longer be signed in, and then no password works. Loading the company list leads them to the
    // sign-in.
    if (outcome.failure && outcome.reason !== reasons.noAnswer) void dispatch(fetchCompanyList());
    return outcome;
  };

/** The company to open. Read it before sending the request, because the user may select another one meanwhile. */
const selectedCompany = (state: CompanyLoginState): SelectedCompanyData => ({
  id: state.selectedCompanyId,
  primaryBranchId: state.selectedCompanyPrimaryBranchId,
  name: state.selectedCompanyName,
  address: state.selectedCompanyAddress,
});

const askForToken = async (endpoint: keyof typeof tokenEndpoints, companyId: string, password: string) => {
  const stored = await localStorageHelper.getItemsFromStorage([StorageKeys.ACCESS_TOKEN, StorageKeys.USER_ID]);
  const userId = stored[StorageKeys.USER_ID] ?? '';
  const userToken = stored[StorageKeys.ACCESS_TOKEN] ?? '';
  const reply = await fetchDataFromServer<CompanyTokenReply>(
    tokenEndpoints[endpoint].method,
    ENVIRONMENT.baseUrl +
      path`/i-users/${userId}/companies/${companyId}/` +
      endpoint +
      path`?access_token=${userToken}`,
    { password },
    // The key lets the backend ignore a delayed request, so that an old password never replaces a newer one.
    keyHeaders(keyOf(endpoint + companyId)),
  );
  if (!reply.accessToken?.id) throw new Refusal();
  return { token: reply.accessToken.id, eShopPathName: reply.eShopPathName };
};

import { ActionTypes } from '@/app/navigation/ActionTypes';
import { stillOnScreen } from '@/app/navigation/stillOnScreen';
import { AppStrings } from '@/resources/AppStrings';
import { ENVIRONMENT } from '@/resources/environment';
import { fetchDataFromServer, requestType } from '@/services/backendService';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { path } from '@/services/path';
import { Refusal, refusalText } from '@/services/refusal';
import type { AppTask } from '@/services/state';
import { type Callbacks, userTask } from '@/services/task';
import { fetchCompanyList, setSelectedCompanyData } from './companyListActions';
import type { CompanyLoginState } from './companyLoginReducer';
import { openCompany } from './openCompany';
import type { Company, CompanyTokenReply, SelectedCompanyData } from './types';

interface PasswordLogin extends Callbacks {
  companyId: string;
  password: string;
  keepMe?: boolean;
}

interface NewPassword extends Callbacks {
  companyId: string;
  newPassword: string;
  canPopStack?: boolean;
}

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

  companyPasswordLogin:
    ({ companyId, password, keepMe = true, onSuccess, onFailure }: PasswordLogin): AppTask<Promise<void>> =>
    (dispatch, getState) => {
      const company = selectedCompany(getState().companyLogin);
      const isWaiting = stillOnScreen(getState);
      return userTask({
        ask: async () => {
          const { token, eShopPathName } = await askForToken(requestType.POST, companyId, 'login', password);
          const login = { token, preserved: keepMe };
          if (isWaiting()) await dispatch(openCompany({ company, eShopPathName, login }));
        },
        done: () => {
          dispatch({ type: companyLogin.COMPANY_PASSWORD_LOGIN_SUCCESS });
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: companyLogin.COMPANY_PASSWORD_LOGIN_FAILURE, payload: { error: { message } } });
          onFailure?.(message);
        },
        explain: (failure) => refusalText(failure, AppStrings.invalid_password),
      });
    },

  forgotPassword:
    ({ companyName }: { companyName: string }): AppTask =>
    (dispatch) => {
      dispatch({ type: companyLogin.FORGOT_COMPANY_PASSWORD });
      dispatch({ type: navigation.SHOW_MOBILE_SIGNIN, payload: { enableBackButton: true, title: companyName } });
    },

  updateCompanyPasswordForUser:
    ({ companyId, newPassword, canPopStack, onSuccess, onFailure }: NewPassword): AppTask<Promise<void>> =>
    (dispatch, getState) => {
      const company = selectedCompany(getState().companyLogin);
      const isWaiting = stillOnScreen(getState);
      return userTask({
        ask: async () => {
          const { token, eShopPathName } = await askForToken(requestType.PUT, companyId, 'password', newPassword);
          const login = { token, preserved: true };
          if (isWaiting()) await dispatch(openCompany({ company, eShopPathName, login, canPopStack }));
        },
        done: () => {
          dispatch({ type: companyLogin.UPDATE_COMPANY_PASSWORD_SUCCESS });
          onSuccess?.();
        },
        failed: (message) => {
          dispatch({ type: companyLogin.UPDATE_COMPANY_PASSWORD_FAILURE, payload: { error: { message } } });
          onFailure?.(message);
        },
        explain: (failure) => refusalText(failure, AppStrings.invalid_password),
      });
    },
};

/** The company as it was picked, read before the request: the choice may change while that runs. */
const selectedCompany = (state: CompanyLoginState): SelectedCompanyData => ({
  id: state.selectedCompanyId,
  primaryBranchId: state.selectedCompanyPrimaryBranchId,
  name: state.selectedCompanyName,
  address: state.selectedCompanyAddress,
});

const askForToken = async (
  method: keyof typeof requestType,
  companyId: string,
  door: 'login' | 'password',
  password: string,
) => {
  const stored = await localStorageHelper.getItemsFromStorage([StorageKeys.ACCESS_TOKEN, StorageKeys.USER_ID]);
  const userId = stored[StorageKeys.USER_ID] ?? '';
  const userToken = stored[StorageKeys.ACCESS_TOKEN] ?? '';
  const reply = await fetchDataFromServer<CompanyTokenReply>(
    method,
    ENVIRONMENT.baseUrl + path`/i-users/${userId}/companies/${companyId}/` + door + path`?access_token=${userToken}`,
    { password },
  );
  if (!reply.accessToken?.id) throw new Refusal();
  return { token: reply.accessToken.id, eShopPathName: reply.eShopPathName };
};

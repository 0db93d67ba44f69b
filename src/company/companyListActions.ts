import { ActionTypes } from '@/services/ActionTypes';
import type { AppTask } from '@/services/state';
import { signedInUserId, type Task, userTask } from '@/services/task';
import { companiesApi } from './companiesApi';
import type { SelectedCompanyData } from './types';

const { companyLogin } = ActionTypes;

/** Calls `onSuccess` before it stores the list in the state. */
export const fetchCompanyList =
  (onSuccess?: () => void, onFailure?: (message: string) => void): Task =>
  (dispatch) =>
    userTask({
      ask: async () => companiesApi.getCompanies(await signedInUserId()),
      done: (companiesList) => {
        onSuccess?.();
        dispatch({ type: companyLogin.FETCH_COMPANIES_LIST_SUCCESS, payload: { companiesList } });
      },
      failed: (message) => {
        onFailure?.(message);
        dispatch({ type: companyLogin.FETCH_COMPANIES_LIST_FAILURE, payload: { error: { message } } });
      },
    });

export const setSelectedCompanyData =
  ({ id, name, primaryBranchId, address }: SelectedCompanyData): AppTask =>
  (dispatch) => {
    dispatch({
      type: companyLogin.UPDATE_SELECTED_COMPANY,
      payload: {
        selectedCompanyId: id,
        selectedCompanyName: name,
        selectedCompanyAddress: address,
        selectedCompanyPrimaryBranchId: primaryBranchId,
      },
    });
  };

import { raisedAlerts } from '@/platform/showAlert';
import { ActionTypes } from './ActionTypes';
import type { AppTask } from './state';

/** The actions that reset the state: all of it, or only what belongs to the open company. */
export const globalActions = {
  logout: (): AppTask => (dispatch) => {
    // If the user has signed out on another page, a dialog may still be open on this one.
    raisedAlerts.dismissAll();
    dispatch({ type: ActionTypes.global.LOGOUT });
  },
  clearCompanyRelatedData: (): AppTask => (dispatch) => {
    dispatch({ type: ActionTypes.global.CLEAR_COMPANY_RELATED });
  },
};

export const searchActions = {
  clearSearch: (): AppTask => (dispatch) => {
    dispatch({ type: ActionTypes.search.SEARCH_CLEAR });
  },
};

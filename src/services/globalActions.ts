import { raisedAlerts } from '@/platform/showAlert';
import { ActionTypes } from './ActionTypes';
import type { AppTask } from './state';

/** The two resets of the state. */
export const globalActions = {
  logout: (): AppTask => (dispatch) => {
    // Another page may have signed out: nobody is left to answer a question of this one.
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

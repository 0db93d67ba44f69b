import { ActionTypes } from './ActionTypes';
import type { AppTask } from './state';

/** The two resets of the state. */
export const globalActions = {
  logout: (): AppTask => (dispatch) => {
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

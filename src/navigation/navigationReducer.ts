import type { Action } from '@/services/state';
import { ActionTypes } from '@/services/ActionTypes';
import { initialState, isNavigationRequest, type NavigationRequest, reduceNavigation } from './router';
import { rootNavigator } from './routes';
import { allScreens } from './screenList';
import type { NavigationState } from './types';

declare module '@/services/state' {
  interface AppState {
    nav: NavigationState;
  }
}

const types = ActionTypes.navigation;

const openings = new Map(
  Object.entries(allScreens).flatMap(([routeName, screen]) =>
    'opensWith' in screen ? [[screen.opensWith as string, { routeName, toRequest: screen.toRequest }]] : [],
  ),
);

const initial = initialState(rootNavigator);

/** After leaving a company: all of its screens are closed, and only the list of companies is open. */
const companyListAlone = reduceNavigation(rootNavigator, initial, {
  type: 'RESET_STACK',
  payload: { routeName: 'CompanyListScreen' },
});

const requestOf = ({ type, payload: given }: Action): NavigationRequest | undefined => {
  const payload = (given ?? {}) as Record<string, unknown>;
  if (type === types.SHOW_HOME_SCREEN) {
    return payload.canPopStack
      ? { type: 'POP_TO_TOP' }
      : { type: 'NAVIGATE', payload: { routeName: 'Home', key: 'Home' } };
  }
  const opening = openings.get(type);
  return opening?.toRequest(opening.routeName, payload);
};

export const navigationReducer = (state: NavigationState = initial, action: Action): NavigationState => {
  if (action.type === types.SHOW_COMPANIES_LIST && (action.payload as { fromHome?: boolean })?.fromHome) {
    return companyListAlone;
  }
  const request = isNavigationRequest(action) ? action : requestOf(action);
  return request ? reduceNavigation(rootNavigator, state, request) : state;
};

import type { AppDispatch, AppState } from '@/services/state';
import { listenToFocus } from './navigationStage';
import type { NavigationRequest } from './router';
import { shownRoute } from './shownRoute';
import type { Navigation, Route, RouteParams } from './types';

export interface NavigationStore {
  dispatch: AppDispatch;
  getState: () => AppState;
}

/** What a screen is given to move about. A change of its parameters makes a new one. */
export const createNavigation = ({ dispatch, getState }: NavigationStore, route: Route): Navigation => {
  const { key, routeName, params } = route;
  const request = (what: NavigationRequest) => void dispatch(what);
  return {
    state: { key, routeName, params },
    goBack: () => request({ type: 'GO_BACK', payload: { key } }),
    pop: (count) => request({ type: 'GO_BACK', payload: { key, count } }),
    popToTop: () => request({ type: 'POP_TO_TOP' }),
    navigate: (name, given) =>
      request(
        name === 'DrawerOpen'
          ? { type: 'OPEN_DRAWER' }
          : { type: 'NAVIGATE', payload: { routeName: name, params: given } },
      ),
    replace: (name, given) => request({ type: 'REPLACE_ROUTE', payload: { key, routeName: name, params: given } }),
    setParams: (given) => request({ type: 'SET_ROUTE_PARAMS', payload: { key, params: given as RouteParams } }),
    getParam: (name) => params?.[name],
    isFocused: () => shownRoute(getState().nav).key === key,
    addListener: (event, listener) => listenToFocus(key, event, listener),
  };
};

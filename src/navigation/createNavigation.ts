import type { AppDispatch, AppState } from '@/services/state';
import { listenToFocus } from './navigationMiddleware';
import type { NavigationRequest } from './router';
import type { RouteParams } from './screenParams';
import { shownRoute } from './shownRoute';
import type { Navigation, Route } from './types';

export interface NavigationStore {
  dispatch: AppDispatch;
  getState: () => AppState;
}

/** Creates the `navigation` prop of a screen. A screen gets a new one when its parameters change. */
export const createNavigation = ({ dispatch, getState }: NavigationStore, route: Route): Navigation => {
  const { id, routeName, params } = route;
  const request = (what: NavigationRequest) => void dispatch(what);
  return {
    state: { id, routeName, params },
    goBack: () => request({ type: 'GO_BACK', payload: { id } }),
    pop: (count) => request({ type: 'GO_BACK', payload: { id, count } }),
    popToTop: () => request({ type: 'POP_TO_TOP' }),
    returnHere: () => request({ type: 'RETURN_TO', payload: { id } }),
    navigate: (name, given) =>
      request(
        name === 'DrawerOpen'
          ? { type: 'OPEN_DRAWER' }
          : { type: 'NAVIGATE', payload: { routeName: name, params: given as RouteParams } },
      ),
    replace: (name, given) =>
      request({ type: 'REPLACE_ROUTE', payload: { id, routeName: name, params: given as RouteParams } }),
    setParams: (given) => request({ type: 'SET_ROUTE_PARAMS', payload: { id, params: given as RouteParams } }),
    getParam: (name) => params?.[name],
    isFocused: () => shownRoute(getState().nav).id === id,
    addListener: (event, listener) => listenToFocus(id, event, listener),
  };
};

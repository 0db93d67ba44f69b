import type { Action } from '@/services/state';
import type { RouteParams } from './screenParams';
import type { NavigationState, Navigator, Route } from './types';

/** The requests that navigators understand. They are actions too: screens dispatch them. */
export type NavigationRequest =
  /** With a key, a screen that is already open comes back. Without one, a new screen always opens. */
  | { type: 'NAVIGATE'; payload: Pick<Route, 'routeName' | 'key' | 'isVoucher' | 'params'> }
  /** Closes the screen with this id and all above it. A higher count also closes screens below it. */
  | { type: 'GO_BACK'; payload: { id: string; count?: number } }
  /** Closes all screens above the one with this id. */
  | { type: 'RETURN_TO'; payload: { id: string } }
  | { type: 'POP_TO_TOP' }
  /** Replaces the whole stack with this screen. */
  | { type: 'RESET_STACK'; payload: { routeName: string } }
  | { type: 'REPLACE_ROUTE'; payload: { id: string; routeName: string; params?: RouteParams } }
  | { type: 'SET_ROUTE_PARAMS'; payload: { id: string; params: RouteParams } }
  | { type: 'OPEN_DRAWER' }
  | { type: 'CLOSE_DRAWER' };

const REQUESTS: Record<NavigationRequest['type'], true> = {
  NAVIGATE: true,
  GO_BACK: true,
  RETURN_TO: true,
  POP_TO_TOP: true,
  RESET_STACK: true,
  REPLACE_ROUTE: true,
  SET_ROUTE_PARAMS: true,
  OPEN_DRAWER: true,
  CLOSE_DRAWER: true,
};

export const isNavigationRequest = (action: Action): action is NavigationRequest => action.type in REQUESTS;

type Branch = NavigationState & Pick<Route, 'isDrawerOpen'>;

/**
 * Returns the new state, the same object if nothing changes, and undefined if the request is not for this navigator.
 */
type Router = (navigator: Navigator, state: Branch, request: NavigationRequest) => Branch | undefined;

export const initialState = ({ kind, routes }: Navigator): NavigationState => {
  const names = kind === 'stack' ? Object.keys(routes).slice(0, 1) : Object.keys(routes);
  return { index: 0, routes: names.map((routeName) => openRoute(routes, { routeName, key: routeName })) };
};

export const reduceNavigation = (
  navigator: Navigator,
  state: NavigationState,
  request: NavigationRequest,
): NavigationState => switchRouter(navigator, state, request) ?? state;

/**
 * Shows one side at a time, `SignIn` or `Home`. The side that is left is reset, so that no screen of an old company
 * comes back.
 */
const switchRouter: Router = (navigator, state, request) => {
  const show = (next: Branch, index: number): Branch => {
    const left = state.routes[state.index];
    return index === state.index
      ? next
      : { ...next, index, routes: replaceAt(next.routes, state.index, openRoute(navigator.routes, left)) };
  };
  if (request.type !== 'NAVIGATE') return delegateToChild(navigator, state, request, [state.index])?.state;

  const own = state.routes.findIndex(({ routeName }) => routeName === request.payload.routeName);
  if (own >= 0) return show(state, own);
  const answer = delegateToChild(navigator, state, request);
  return answer && show(answer.state, answer.index);
};

/** Contains a stack. Opening a screen closes the drawer, even if that screen is already shown. */
const drawerRouter: Router = (navigator, state, request) => {
  const withDrawer = (next: Branch, isDrawerOpen: boolean): Branch =>
    Boolean(next.isDrawerOpen) === isDrawerOpen ? next : { ...next, isDrawerOpen };

  if (request.type === 'OPEN_DRAWER') return withDrawer(state, true);
  if (request.type === 'CLOSE_DRAWER') return withDrawer(state, false);
  const next = delegateToChild(navigator, state, request)?.state;
  return next && request.type !== 'SET_ROUTE_PARAMS' ? withDrawer(next, false) : next;
};

const tabsRouter: Router = (_navigator, state, request) => {
  if (request.type === 'SET_ROUTE_PARAMS') return withParams(state, request.payload.id, request.payload.params);
  if (request.type === 'RETURN_TO') return state.routes.some(({ id }) => id === request.payload.id) ? state : undefined;
  if (request.type !== 'NAVIGATE') return undefined;

  const { routeName, params } = request.payload;
  const index = state.routes.findIndex((route) => route.routeName === routeName);
  const next = index < 0 ? undefined : withParams(state, state.routes[index].id, params);
  return next && index !== next.index ? { ...next, index } : next;
};

const stackRouter: Router = (navigator, state, request) => {
  const { routes } = state;
  if (request.type === 'NAVIGATE' && request.payload.routeName in navigator.routes) {
    const { key, params } = request.payload;
    const position = key === undefined ? -1 : positionOfKey(routes, key);
    return position < 0
      ? { ...state, index: routes.length, routes: [...routes, openRoute(navigator.routes, request.payload)] }
      : withParams(cutAfter(state, position), routes[position].id, params);
  }
  if (request.type === 'POP_TO_TOP') return cutAfter(state, 0);

  if (request.type === 'RESET_STACK' && request.payload.routeName in navigator.routes) {
    const { routeName } = request.payload;
    return { ...state, index: 0, routes: [openRoute(navigator.routes, { routeName, key: routeName })] };
  }

  const wanted = 'payload' in request && 'id' in request.payload ? request.payload.id : undefined;
  const position = routes.findIndex(({ id }) => id === wanted);
  if (request.type === 'GO_BACK' && position >= 0) {
    return cutAfter(state, Math.max(0, position - (request.payload.count ?? 1)));
  }
  if (request.type === 'RETURN_TO' && position >= 0) return cutAfter(state, position);
  if (request.type === 'SET_ROUTE_PARAMS' && position >= 0) {
    return withParams(state, request.payload.id, request.payload.params);
  }
  if (request.type === 'REPLACE_ROUTE' && position >= 0 && request.payload.routeName in navigator.routes) {
    const { routeName, params } = request.payload;
    const route = openRoute(navigator.routes, { routeName, params });
    return { ...state, routes: replaceAt(routes, position, route) };
  }
  // A route that the stack does not know may be a tab of its lowest screen.
  const answer = delegateToChild(navigator, state, request);
  const isShownAnew = request.type === 'NAVIGATE' || request.type === 'RETURN_TO';
  return answer && (isShownAnew ? cutAfter(answer.state, answer.index) : answer.state);
};

/** Ignores screens below a voucher: going back to one of them would close the voucher. */
const positionOfKey = (routes: Route[], key: string): number => {
  const position = routes.findLastIndex((route) => route.key === key);
  return position < routes.findLastIndex(({ isVoucher }) => isVoucher) ? -1 : position;
};

const routers: Record<Navigator['kind'], Router> = {
  switch: switchRouter,
  drawer: drawerRouter,
  tabs: tabsRouter,
  stack: stackRouter,
};

/** Asks the nested navigators, the visible one first, and returns the position of the one that handled the request. */
const delegateToChild = (
  navigator: Navigator,
  state: Branch,
  request: NavigationRequest,
  order: Iterable<number> = [state.index, ...state.routes.keys()],
): { state: Branch; index: number } | undefined => {
  for (const index of order) {
    const route = state.routes[index];
    const child = navigator.routes[route.routeName];
    const answer = child && routers[child.kind](child, route as Route & Branch, request);
    if (answer === route) return { state, index };
    if (answer) return { state: { ...state, routes: replaceAt(state.routes, index, { ...route, ...answer }) }, index };
  }
  return undefined;
};

const openRoute = (
  siblings: Navigator['routes'],
  { routeName, key, isVoucher, params }: Pick<Route, 'routeName' | 'key' | 'isVoucher' | 'params'>,
): Route => {
  const navigator = siblings[routeName];
  const id = `${routeName}-${(openedRoutes += 1)}`;
  return {
    id,
    routeName,
    ...(key && { key }),
    ...(isVoucher && { isVoucher }),
    ...(params && { params }),
    ...(navigator && initialState(navigator)),
  };
};

let openedRoutes = 0;

const replaceAt = (routes: Route[], position: number, route: Route): Route[] =>
  routes.map((old, index) => (index === position ? route : old));

const cutAfter = (state: Branch, last: number): Branch =>
  last === state.routes.length - 1 ? state : { ...state, index: last, routes: state.routes.slice(0, last + 1) };

const withParams = (state: Branch, id: string, params?: RouteParams): Branch | undefined => {
  const position = state.routes.findIndex((route) => route.id === id);
  if (position < 0) return undefined;
  if (!params) return state;
  const route = state.routes[position];
  return { ...state, routes: replaceAt(state.routes, position, { ...route, params: { ...route.params, ...params } }) };
};

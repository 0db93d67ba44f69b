import type { ReactNode } from 'react';
import type { Action } from '@/services/state';
import type { ParamsOf, RouteParams } from './screenParams';

/** The tree of navigators, names only, so that routing knows no screens. The first route is the one it starts at. */
export interface Navigator {
  kind: 'switch' | 'drawer' | 'tabs' | 'stack';
  routes: Record<string, Navigator | null>;
}

/** A screen in its navigator; a route that is itself a navigator also has `index` and `routes`. */
export interface Route {
  /** New at each opening: a late reply to a form that has been closed does not reach the same form opened again. */
  id: string;
  routeName: string;
  /** A request with the same key comes back to the screen while it is open. */
  key?: string;
  /** A voucher that may lie over another one: a request with a key brings back no screen of the voucher below. */
  isApart?: boolean;
  params?: RouteParams;
  index?: number;
  routes?: Route[];
  isDrawerOpen?: boolean;
}

/** The slice `nav`: the root navigator with everything below it. */
export interface NavigationState {
  index: number;
  routes: Route[];
}

export type FocusEventName = 'willFocus' | 'didFocus' | 'willBlur';

/** Tells which action brought the screen up or covered it. */
export interface FocusEvent {
  action: Action;
}

/** What every screen is given to move about. Each operation becomes an action in the store. */
export interface Navigation<Params extends object = RouteParams> {
  state: { id: string; routeName: string; params?: Partial<Params> };
  goBack: () => void;
  pop: (count?: number) => void;
  popToTop: () => void;
  /** Closes whatever lies over this screen: for callbacks that other screens call while they cover it. */
  returnHere: () => void;
  navigate: <Name extends string>(routeName: Name, params?: ParamsOf<Name>) => void;
  replace: <Name extends string>(routeName: Name, params?: ParamsOf<Name>) => void;
  setParams: (params: Partial<Params>) => void;
  getParam: <Name extends keyof Params>(name: Name) => Params[Name];
  isFocused: () => boolean;
  /** Called after the screen has been drawn anew. Its first appearance calls nothing: it has just been mounted. */
  addListener: (event: FocusEventName, listener: (event: FocusEvent) => void) => { remove: () => void };
}

/** What a screen tells the navigators around it, through its static `navigationOptions`. */
export interface ScreenOptions {
  /** Drawn above the screen; null for none. */
  header?: ReactNode;
  tabBarVisible?: boolean;
}

import type { ReactNode } from 'react';
import type { Action } from '@/services/state';
import type { ParamsOf, RouteParams } from './screenParams';

/** A navigator and its routes, by name only, so that routing imports no screens. It starts at its first route. */
export interface Navigator {
  kind: 'switch' | 'drawer' | 'tabs' | 'stack';
  routes: Record<string, Navigator | null>;
}

/** A screen in its navigator; a route that is itself a navigator also has `index` and `routes`. */
export interface Route {
  /**
   * New each time the screen opens, so that a late reply to a closed form does not reach the form when it is opened
   * again.
   */
  id: string;
  routeName: string;
  /** While the screen is open, a request with the same key comes back to it instead of opening another one. */
  key?: string;
  /** A voucher, which may open above another one. A request with a key never comes back to a screen below it. */
  isVoucher?: boolean;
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

/** The action that has shown or covered the screen. */
export interface FocusEvent {
  action: Action;
}

/** The `navigation` prop of every screen. Its methods dispatch actions. */
export interface Navigation<Params extends object = RouteParams> {
  state: { id: string; routeName: string; params?: Partial<Params> };
  goBack: () => void;
  pop: (count?: number) => void;
  popToTop: () => void;
  /** Closes all screens above this one. For callbacks that those screens call. */
  returnHere: () => void;
  navigate: <Name extends string>(routeName: Name, params?: ParamsOf<Name>) => void;
  replace: <Name extends string>(routeName: Name, params?: ParamsOf<Name>) => void;
  setParams: (params: Partial<Params>) => void;
  getParam: <Name extends keyof Params>(name: Name) => Params[Name];
  isFocused: () => boolean;
  /** Calls the listener once the screen has been rendered again, but not when the screen first appears. */
  addListener: (event: FocusEventName, listener: (event: FocusEvent) => void) => { remove: () => void };
}

/** What a screen tells the navigators around it, in its static `navigationOptions`. */
export interface ScreenOptions {
  /** Drawn above the screen; null for none. */
  header?: ReactNode;
  tabBarVisible?: boolean;
}

import { useMemo, useSyncExternalStore } from 'react';
import { useStore } from 'react-redux';
import type { AppState } from '@/services/state';
import { createNavigation } from '../navigation/createNavigation';
import type { Navigation, Route, ScreenOptions } from '../navigation/types';
import { loadScreen, type ScreenComponent } from './screens';

type Loading = ScreenComponent | 'loading' | 'failed';

const screens = new Map<string, Loading>();
const watchers = new Set<() => void>();

const keep = (routeName: string, screen: Loading) => {
  screens.set(routeName, screen);
  watchers.forEach((watch) => watch());
};

const watch = (onChange: () => void) => {
  watchers.add(onChange);
  return () => watchers.delete(onChange);
};

export const fetchScreen = (routeName: string): Loading => {
  screens.set(routeName, 'loading');
  loadScreen(routeName).then(
    (screen) => keep(routeName, screen),
    (failure) => {
      console.error('Screen not loaded', routeName, failure);
      keep(routeName, 'failed');
    },
  );
  return 'loading';
};

/** The screen of a route, loaded when first asked for, with what it is given and what it wants around it. */
export const useScreen = (route: Route): { screen: Loading; navigation: Navigation; options: ScreenOptions } => {
  const { routeName } = route;
  const store = useStore<AppState>();
  const navigation = useMemo(() => createNavigation(store, route), [store, route]);
  const screen = useSyncExternalStore(watch, () => screens.get(routeName) ?? fetchScreen(routeName));
  return { screen, navigation, options: optionsOf(screen, navigation) };
};

const optionsOf = (screen: Loading, navigation: Navigation): ScreenOptions => {
  if (typeof screen === 'string') return {};
  const { navigationOptions = {} } = screen;
  return typeof navigationOptions === 'function' ? navigationOptions({ navigation }) : navigationOptions;
};

import { useSyncExternalStore } from 'react';
import type { Navigation, ScreenOptions } from '../navigation/types';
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

export const useScreen = (routeName: string): Loading =>
  useSyncExternalStore(watch, () => screens.get(routeName) ?? fetchScreen(routeName));

export const optionsOf = (screen: Loading, navigation: Navigation): ScreenOptions => {
  if (typeof screen === 'string') return {};
  const { navigationOptions = {} } = screen;
  return typeof navigationOptions === 'function' ? navigationOptions({ navigation }) : navigationOptions;
};

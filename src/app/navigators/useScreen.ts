import { useMemo } from 'react';
import { useStore } from 'react-redux';
import type { AppState } from '@/services/state';
import { createNavigation } from '@/navigation/createNavigation';
import type { Navigation, Route, ScreenOptions } from '@/navigation/types';
import { useOnDemand } from './onDemand';
import { type ScreenComponent, screenOf } from './screens';

/** The component of a route, the `navigation` that it receives, and its `navigationOptions`. */
export const useScreen = (route: Route) => {
  const store = useStore<AppState>();
  const navigation = useMemo(() => createNavigation(store, route), [store, route]);
  const screen = useOnDemand(screenOf(route.routeName));
  return { screen, navigation, options: typeof screen === 'string' ? {} : optionsOf(screen, navigation) };
};

const optionsOf = ({ navigationOptions = {} }: ScreenComponent, navigation: Navigation): ScreenOptions =>
  typeof navigationOptions === 'function' ? navigationOptions({ navigation }) : navigationOptions;

import { lazy, Suspense } from 'react';
import type { Navigator } from '../navigation/routes';
import type { NavigationState, Route } from '../navigation/types';
import { DrawerView } from './DrawerView';
import { ScreenView } from './ScreenView';
import { StackView } from './StackView';

// The home tabs bring all drawn icons with them: nothing of that is needed to sign in.
const TabsView = lazy(() => import('./TabsView').then((module) => ({ default: module.TabsView })));

interface Props {
  navigator: Navigator;
  state: NavigationState;
}

/** Draws what the state says, navigator by navigator, down to the screens. */
export const NavigatorView = ({ navigator, state }: Props) => {
  const renderRoute = (route: Route) => {
    const child = navigator.routes[route.routeName];
    return child ? (
      <NavigatorView key={route.key} navigator={child} state={route as NavigationState} />
    ) : (
      <ScreenView route={route} />
    );
  };

  if (navigator.kind === 'stack') return <StackView renderRoute={renderRoute} state={state} />;
  if (navigator.kind === 'tabs') {
    return (
      <Suspense>
        <TabsView renderRoute={renderRoute} state={state} />
      </Suspense>
    );
  }
  const shown = renderRoute(state.routes[state.index]);
  return navigator.kind === 'drawer' ? <DrawerView menu={null} state={state}>{shown}</DrawerView> : shown;
};

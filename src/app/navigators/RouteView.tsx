import { memo } from 'react';
import type { NavigationState, Navigator, Route } from '@/navigation/types';
import { ScreenPlaceholder } from './ScreenPlaceholder';
import { DrawerView } from './DrawerView';
import { lazyView } from './lazyView';
import { ScreenView } from './ScreenView';
import { StackView } from './StackView';

// Loaded separately, because the home tabs include all vector icons, which are not needed for signing in.
const TabsView = lazyView(async () => (await import('./TabsView')).TabsView, ScreenPlaceholder);

interface Props {
  route: Route;
  siblings: Navigator['routes'];
}

/** Renders a route: a screen, or a navigator with the routes inside it. Unchanged routes do not render again. */
export const RouteView = memo(function RouteView({ route, siblings }: Props) {
  const navigator = siblings[route.routeName];
  if (!navigator) return <ScreenView route={route} />;

  const state = route as Route & NavigationState;
  const renderRoute = (inner: Route) => <RouteView key={inner.id} route={inner} siblings={navigator.routes} />;
  const shown = renderRoute(state.routes[state.index]);
  switch (navigator.kind) {
    case 'stack':
      return <StackView renderRoute={renderRoute} state={state} />;
    case 'tabs':
      return <TabsView renderRoute={renderRoute} state={state} />;
    case 'drawer':
      return <DrawerView state={state}>{shown}</DrawerView>;
    default:
      return shown;
  }
});

import { useEffect } from 'react';
import { useSelector, useStore } from 'react-redux';
import { handleBackKey } from '@/navigation/handleBackKey';
import { notifyFocusListeners } from '@/navigation/navigationMiddleware';
import { rootNavigator } from '@/navigation/routes';
import { listenForLinks } from '@/partyapp/tappedLink';
import { onBackKey } from '@/platform/backKey';
import { isMainApp } from '@/resources/environment';
import type { AppState } from '@/services/state';
import { RouteView } from './RouteView';

/** Renders the sign-in screens or the home screens, as the slice `nav` says. */
export const AppNavigator = () => {
  const store = useStore<AppState>();
  const nav = useSelector((state: AppState) => state.nav);
  const side = nav.routes[nav.index];
  useEffect(() => onBackKey(() => handleBackKey(store)), [store]);
  useEffect(() => (isMainApp() ? undefined : listenForLinks()), []);
  useEffect(notifyFocusListeners, [nav]);
  return <RouteView key={side.id} route={side} siblings={rootNavigator.routes} />;
};

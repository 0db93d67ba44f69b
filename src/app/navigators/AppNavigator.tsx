import { useEffect } from 'react';
import { useSelector, useStore } from 'react-redux';
import { answerBackKey } from '@/navigation/answerBackKey';
import { tellFocus } from '@/navigation/navigationStage';
import { rootNavigator } from '@/navigation/routes';
import { holdLinks } from '@/partyapp/tappedLink';
import { onBackKey } from '@/platform/backKey';
import { isMainApp } from '@/resources/environment';
import type { AppState } from '@/services/state';
import { RouteView } from './RouteView';

/** Renders the sign-in screens or the home screens, as the slice `nav` says. */
export const AppNavigator = () => {
  const store = useStore<AppState>();
  const nav = useSelector((state: AppState) => state.nav);
  const side = nav.routes[nav.index];
  useEffect(() => onBackKey(() => answerBackKey(store)), [store]);
  useEffect(() => (isMainApp() ? undefined : holdLinks()), []);
  useEffect(tellFocus, [nav]);
  return <RouteView key={side.id} route={side} siblings={rootNavigator.routes} />;
};

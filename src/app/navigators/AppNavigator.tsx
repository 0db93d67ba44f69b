import { useEffect } from 'react';
import { useSelector, useStore } from 'react-redux';
import { onBackKey } from '@/platform/backKey';
import type { AppState } from '@/services/state';
import { answerBackKey } from '@/navigation/answerBackKey';
import { rootNavigator } from '@/navigation/routes';
import { RouteView } from './RouteView';

/** Draws the shown side of the app from the slice `nav`; every change of it draws anew. */
export const AppNavigator = () => {
  const store = useStore<AppState>();
  const side = useSelector(({ nav }: AppState) => nav.routes[nav.index]);
  useEffect(() => onBackKey(() => answerBackKey(store)), [store]);
  return <RouteView key={side.key} route={side} siblings={rootNavigator.routes} />;
};

import { useEffect } from 'react';
import { useSelector, useStore } from 'react-redux';
import { onBackKey } from '@/platform/backKey';
import type { AppState } from '@/services/state';
import { answerBackKey } from '../navigation/answerBackKey';
import { rootNavigator } from '../navigation/routes';
import { NavigatorView } from './NavigatorView';

/** Draws the navigators from the slice `nav`; every change of it draws them anew. */
export const AppNavigator = () => {
  const store = useStore<AppState>();
  const nav = useSelector((state: AppState) => state.nav);
  useEffect(() => onBackKey(() => answerBackKey(store)), [store]);
  return <NavigatorView navigator={rootNavigator} state={nav} />;
};

import { type ReactNode, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { NavigationState, Route } from '@/navigation/types';
import { lazyOverlay } from './lazyView';

const MenuPanel = lazyOverlay(async () => (await import('./MenuPanel')).MenuPanel);

interface Props {
  state: Route & NavigationState;
  children: ReactNode;
}

/**
 * The side menu over the screens. Only its button opens it. On a phone, a swipe from the edge already means Back, and
 * it would open the menu even before the user has signed in.
 */
export const DrawerView = ({ state, children }: Props) => {
  const dispatch = useDispatch();
  const close = useCallback(() => void dispatch({ type: 'CLOSE_DRAWER' }), [dispatch]);
  return (
    <View style={styles.frame}>
      {children}
      <MenuPanel isOpen={Boolean(state.isDrawerOpen)} isSignInSide={state.routeName === 'SignIn'} onClose={close} />
    </View>
  );
};

const styles = StyleSheet.create({ frame: { flex: 1 } });

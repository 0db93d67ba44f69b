import { type ReactNode, useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { shownRoute } from '@/navigation/shownRoute';
import type { NavigationState, Route } from '@/navigation/types';
import { lazyView } from './lazyView';
import { OnceShown } from './OnceShown';
import { useScreen } from './useScreen';

const MenuPanel = lazyView(async () => (await import('./MenuPanel')).MenuPanel);

interface Props {
  state: Route & NavigationState;
  children: ReactNode;
}

/**
 * The side menu over the screens. Only its button opens it: a swipe from the edge is the phone's own way back, and
 * would show the menu before anybody has signed in.
 */
export const DrawerView = ({ state, children }: Props) => {
  const dispatch = useDispatch();
  const close = useCallback(() => void dispatch({ type: 'CLOSE_DRAWER' }), [dispatch]);

  const { options } = useScreen(shownRoute(state));
  const isWanted = Boolean(state.isDrawerOpen);
  const isLocked = options.drawerLockMode === 'locked-closed';
  const isOpen = isWanted && !isLocked;
  // Else the menu would open by itself as soon as the lock is gone.
  useEffect(() => {
    if (isWanted && isLocked) close();
  }, [close, isLocked, isWanted]);

  return (
    <View style={styles.frame}>
      {children}
      <OnceShown isShown={isOpen}>
        <MenuPanel isOpen={isOpen} isSignInSide={state.routeName === 'SignIn'} onClose={close} />
      </OnceShown>
    </View>
  );
};

const styles = StyleSheet.create({ frame: { flex: 1 } });

import { lazy, type ReactNode, Suspense, useEffect, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { holdFocus } from '@/platform/holdFocus';
import { toolkit } from '@/platform/toolkit';
import { AppColors } from '@/resources/AppColors';
import { useOverlay } from '@/ui/sheets/useOverlay';
import { shownRoute } from '../navigation/shownRoute';
import type { NavigationState, Route } from '../navigation/types';
import { useScreen } from './useScreen';

interface Props {
  state: Route & NavigationState;
  children: ReactNode;
}

const SideMenu = lazy(() => import('@/company/components/SideMenu').then((module) => ({ default: module.SideMenu })));

const WIDTH = 290;

/**
 * The side menu over the screens. Only its button opens it: a swipe from the edge is the phone's own way back, and
 * would show the menu before anybody has signed in.
 */
export const DrawerView = ({ state, children }: Props) => {
  const dispatch = useDispatch();
  const close = () => void dispatch({ type: 'CLOSE_DRAWER' });

  const { options } = useScreen(shownRoute(state));
  const isLocked = options.drawerLockMode === 'locked-closed';
  const isOpen = Boolean(state.isDrawerOpen) && !isLocked;
  // Else the menu would open by itself as soon as the lock is gone.
  useEffect(() => {
    if (state.isDrawerOpen && isLocked) dispatch({ type: 'CLOSE_DRAWER' });
  }, [dispatch, isLocked, state.isDrawerOpen]);

  return (
    <View style={styles.frame}>
      {children}
      <SlidingPanel isOpen={isOpen} onClose={close}>
        <Suspense>
          <SideMenu isSignInSide={state.routeName === 'SignIn'} />
        </Suspense>
      </SlidingPanel>
    </View>
  );
};

interface PanelProps {
  isOpen: boolean;
  onClose: () => void;
  children: ReactNode;
}

const SlidingPanel = ({ isOpen, onClose, children }: PanelProps) => {
  const panel = useRef<View>(null);
  const [position] = useState(() => new Animated.Value(0));
  const [wasOpened, setWasOpened] = useState(false);
  const [isInView, setIsInView] = useState(false);
  if (isOpen && !isInView) {
    setIsInView(true);
    setWasOpened(true);
  }

  useOverlay(isOpen, onClose);
  useEffect(() => {
    Animated.timing(position, {
      toValue: isOpen ? 1 : 0,
      duration: 200,
      useNativeDriver: toolkit.nativeAnimation,
    }).start(({ finished }) => finished && setIsInView(isOpen));
    return isOpen ? holdFocus(panel.current, onClose) : undefined;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- moves when it opens and when it closes, not in between
  }, [isOpen]);

  if (!wasOpened) return null;
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [-WIDTH, 0] });
  return (
    <View aria-hidden={!isOpen} style={[StyleSheet.absoluteFill, styles.overlay, !isInView && styles.away]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: position }]}>
        <Pressable accessibilityLabel="Close menu" accessibilityRole="button" onPress={onClose} style={styles.frame} />
      </Animated.View>
      <Animated.View ref={panel} style={[styles.panel, { transform: [{ translateX }] }]} tabIndex={-1}>
        {children}
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { flex: 1 },
  overlay: { zIndex: 20 },
  away: { display: 'none' },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  panel: { width: WIDTH, maxWidth: '85%', height: '100%', backgroundColor: AppColors.white },
});

import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { SideMenu } from '@/company/components/SideMenu';
import { ScreenShown } from '@/navigation/screenShown';
import { platformFeatures } from '@/platform/platformFeatures';
import { AppColors } from '@/resources/AppColors';
import { useOverlay } from '@/ui/sheets/useOverlay';

interface Props {
  isOpen: boolean;
  onClose: () => void;
  isSignInSide: boolean;
}

const WIDTH = 290;

/** The side menu, sliding in over the darkened screen. */
export const MenuPanel = ({ isOpen, onClose, isSignInSide }: Props) => {
  const panel = useRef<View>(null);
  const [position] = useState(() => new Animated.Value(0));
  const [isInView, setIsInView] = useState(isOpen);
  if (isOpen && !isInView) setIsInView(true);

  useOverlay(isOpen, onClose, { panel });
  useEffect(() => {
    const toValue = isOpen ? 1 : 0;
    Animated.timing(position, { toValue, duration: 200, useNativeDriver: platformFeatures.nativeAnimation }).start(
      ({ finished }) => finished && setIsInView(isOpen),
    );
  }, [isOpen, position]);

  // Counts as visible only while open, so that messages for the current screen do not appear in a closed menu.
  const isShown = useCallback(() => isOpen, [isOpen]);
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [-WIDTH, 0] });
  return (
    <View aria-hidden={!isOpen} style={[StyleSheet.absoluteFill, styles.overlay, !isInView && styles.away]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: position }]}>
        <Pressable accessibilityLabel="Close menu" accessibilityRole="button" onPress={onClose} style={styles.screen} />
      </Animated.View>
      <Animated.View
        aria-label="Menu"
        aria-modal
        ref={panel}
        role="dialog"
        style={[styles.panel, { transform: [{ translateX }] }]}
        tabIndex={-1}
      >
        <ScreenShown.Provider value={isShown}>
          <SideMenu isSignInSide={isSignInSide} />
        </ScreenShown.Provider>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  overlay: { zIndex: 20 },
  away: { display: 'none' },
  screen: { flex: 1 },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  panel: { width: WIDTH, maxWidth: '85%', height: '100%', backgroundColor: AppColors.white },
});

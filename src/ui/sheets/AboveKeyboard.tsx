import { createContext, type ReactNode, use, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { ScreenShown } from '@/navigation/screenShown';
import { onKeyboardMoved } from '@/platform/keyboard';

/** Where in the window the keyboard begins that a screen or a dialog has made room for, and `Infinity` without one. */
export const KeyboardTop = createContext(Infinity);

/** What of the screen stays in view above a sheet that the keyboard has pushed up. */
const ABOVE_SHEET = 40;

/** How high a sheet can be that takes no more than this part of the window. */
export const useSheetHeight = (part: number) =>
  Math.min(useWindowDimensions().height * part, use(KeyboardTop) - ABOVE_SHEET);

const AWAY = { top: Infinity, covered: 0 };

interface AboveKeyboardProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Ends where the keyboard begins, whether or not the phone has made the window smaller for it. All screens stand in one,
 * and so do dialogs, in their own window: what they hold never lies behind the keyboard. A covered screen stays as it is.
 */
export const AboveKeyboard = ({ style, children }: AboveKeyboardProps) => {
  const layer = useRef<View>(null);
  const isScreenShown = use(ScreenShown);
  const isShown = useSelector(() => isScreenShown());
  const [{ top, covered }, setKeyboard] = useState(AWAY);
  useEffect(() => {
    if (!isShown) return;
    const stop = onKeyboardMoved((place) => {
      if (!place) return setKeyboard(AWAY);
      layer.current?.measureInWindow((_x, y, _width, height) => {
        // A layer that is still sliding in reaches out of the window.
        const hidden = Math.max(0, Math.min(y + height, place.bottom) - place.top);
        setKeyboard((before) =>
          hidden === before.covered ? before : hidden > 0 ? { top: place.top, covered: hidden } : AWAY,
        );
      });
    });
    return () => {
      stop();
      setKeyboard(AWAY);
    };
  }, [isShown]);
  return (
    <KeyboardTop value={top}>
      <View ref={layer} style={[styles.layer, style, { paddingBottom: covered }]}>
        {children}
      </View>
    </KeyboardTop>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1 },
});

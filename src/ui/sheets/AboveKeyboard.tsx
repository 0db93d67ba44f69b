import { createContext, type ReactNode, use, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { ScreenShown } from '@/navigation/screenShown';
import { onKeyboardMoved } from '@/platform/keyboard';

/**
 * The keyboard's top edge, measured from the top of the window. `Infinity` while the keyboard is closed or does not
 * cover the surrounding screen or dialog.
 */
export const KeyboardTop = createContext(Infinity);

/** How much of the screen stays visible above a sheet that the keyboard has pushed up. */
const ABOVE_SHEET = 40;

/** The maximum height of a sheet: the given part of the window's height, or less while the keyboard is open. */
export const useSheetHeight = (part: number) =>
  Math.min(useWindowDimensions().height * part, use(KeyboardTop) - ABOVE_SHEET);

const AWAY = { top: Infinity, covered: 0 };

interface AboveKeyboardProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Keeps its content above the keyboard, whether or not the phone shrinks the window when the keyboard opens. Every
 * screen and dialog is wrapped in it. A screen that is covered by another one does not move.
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
        // A layer that is still sliding in extends beyond the window.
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

import { type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';
import { onKeyboardMoved } from '@/platform/keyboard';

const AWAY = { top: Infinity, covered: 0 };

/**
 * Where in the window the keyboard begins, and how much of the layer it covers, whether or not the phone has made the
 * window smaller for it.
 */
export const useKeyboard = (layer: RefObject<View | null>, isOpen = true) => {
  const [keyboard, setKeyboard] = useState(AWAY);
  useEffect(() => {
    if (!isOpen) return;
    const stop = onKeyboardMoved((place) => {
      if (!place) return setKeyboard(AWAY);
      const { top, bottom } = place;
      layer.current?.measureInWindow((_x, y, _width, height) => {
        // A layer that is still sliding in reaches out of the window.
        const covered = Math.max(0, Math.min(y + height, bottom) - top);
        setKeyboard((before) => (covered === before.covered ? before : covered > 0 ? { top, covered } : AWAY));
      });
    });
    return () => {
      stop();
      setKeyboard(AWAY);
    };
  }, [layer, isOpen]);
  return keyboard;
};

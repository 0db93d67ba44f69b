import { useState } from 'react';
import type { GestureResponderEvent, Insets, LayoutChangeEvent, PressableProps } from 'react-native';

/** The smallest width and height that a finger can hit easily. */
const FINGER = 44;
const DOUBLE_TAP_MS = 300;

/** Extends the touch area of a control that is smaller than a finger. */
export const useMinTouchArea = (): Pick<PressableProps, 'hitSlop' | 'onLayout'> => {
  const [hitSlop, setHitSlop] = useState<Insets>();
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const across = Math.max(0, (FINGER - layout.width) / 2);
    const down = Math.max(0, (FINGER - layout.height) / 2);
    if (across || down) setHitSlop({ left: across, right: across, top: down, bottom: down });
  };
  return { hitSlop, onLayout };
};

/**
 * Whether a press is the second of a double tap. Meant for controls that stay in place. Where a tap moves or opens
 * something, use `blockTaps`.
 */
export const isSecondTap = (_event: GestureResponderEvent, msSinceLast: number): boolean => msSinceLast < DOUBLE_TAP_MS;

/** Nothing to do on a phone, where pressing a button does not take the focus from a field. */
export const keepFieldFocus: object = {};

/** Nothing to do on a phone, where a busy button keeps the focus. */
export const FocusReturn = () => null;

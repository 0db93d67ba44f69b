import { useState } from 'react';
import type { GestureResponderEvent, Insets, LayoutChangeEvent, PressableProps } from 'react-native';

/** What a finger needs, across and down. */
const FINGER = 44;
const DOUBLE_TAP_MS = 300;

/** Lets a small control take the touches around it, too. */
export const useFingerRoom = (): Pick<PressableProps, 'hitSlop' | 'onLayout'> => {
  const [hitSlop, setHitSlop] = useState<Insets>();
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const across = Math.max(0, (FINGER - layout.width) / 2);
    const down = Math.max(0, (FINGER - layout.height) / 2);
    if (across || down) setHitSlop({ left: across, right: across, top: down, bottom: down });
  };
  return { hitSlop, onLayout };
};

/** The second press of a double tap on what stays where it is. `holdTaps` keeps it off what moves. */
export const isSecondTap = (_event: GestureResponderEvent, msSinceLast: number): boolean => msSinceLast < DOUBLE_TAP_MS;

/** On a phone a pressed button leaves the focus in its field. */
export const keepFieldFocus: object = {};

/** A phone leaves the focus on a busy button. */
export const FocusReturn = () => null;

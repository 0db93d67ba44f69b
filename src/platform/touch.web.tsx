import { useEffect } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { restoreFocus } from './screenFocus.web';
import { hasScreenMovedSinceLastPress } from './tapShield.web';

/** A browser's touch area ends at the element itself, so `public/index.html` adds an invisible larger one around it. */
export const useMinTouchArea = (): object => minTouchArea;

const minTouchArea = { dataSet: { finger: '' } };

/**
 * Browsers count quick presses at one place (`detail`), even if another screen has opened there in between: DONE and
 * then SAVE, for example. Such presses are no double tap, so the count is ignored if the screen has changed. Key
 * presses have a count of 0, or none.
 */
export const isSecondTap = ({ nativeEvent }: GestureResponderEvent, _msSinceLast: number): boolean =>
  !hasScreenMovedSinceLastPress() && ((nativeEvent as unknown as UIEvent | undefined)?.detail ?? 0) > 1;

const isInField = () => document.activeElement?.matches('input, textarea') ?? false;

/** Stops a pressed button from taking the focus from a field, which would also close the keyboard. */
export const keepFieldFocus: object = {
  onMouseDown: (event: Event) => {
    if (isInField()) event.preventDefault();
  },
};

/** Rendered inside a busy button, which loses the focus. Gives it back afterwards, unless the user has moved on. */
export const FocusReturn = () => {
  useEffect(() => restoreFocus, []);
  return null;
};

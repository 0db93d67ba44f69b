import { useEffect } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { findFocus } from './screenFocus.web';
import { hadMovedBefore } from './tapShield.web';

/** A browser knows no touch area beyond the element itself, so that `public/index.html` lays an unseen one around it. */
export const useFingerRoom = (): object => fingerRoom;

const fingerRoom = { dataSet: { finger: '' } };

/**
 * The browser counts the presses that follow each other at one place, also where another screen has come up there: DONE and
 * then SAVE, say. A key press counts none, or comes without one.
 */
export const isSecondTap = ({ nativeEvent }: GestureResponderEvent, _msSinceLast: number): boolean =>
  !hadMovedBefore() && ((nativeEvent as unknown as UIEvent | undefined)?.detail ?? 0) > 1;

const isInField = () => document.activeElement?.matches('input, textarea') ?? false;

/** A pressed button would take the focus, and the keyboard with it, from the field that the user is in. */
export const keepFieldFocus: object = {
  onMouseDown: (event: Event) => {
    if (isInField()) event.preventDefault();
  },
};

/** Stands in a busy button, which loses the focus. It comes back afterwards unless the user has gone on. */
export const FocusReturn = () => {
  useEffect(() => findFocus, []);
  return null;
};

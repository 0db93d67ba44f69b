import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

const FINGER = 44;

/** A browser knows no touch area beyond the element itself, so that an unseen one lies around it. */
export const useFingerRoom = (): { props: object; room?: ReactNode } => fingerRoom;

/** The browser counts the presses that follow each other at one place. A key press counts none, or comes without one. */
export const isSecondTap = ({ nativeEvent }: GestureResponderEvent, _msSinceLast: number): boolean =>
  ((nativeEvent as unknown as UIEvent | undefined)?.detail ?? 0) > 1;

const isInField = () => document.activeElement?.matches('input, textarea') ?? false;

/** A pressed button would take the focus, and the keyboard with it, from the field that the user is in. */
export const keepFieldFocus: object = {
  onMouseDown: (event: Event) => {
    if (isInField()) event.preventDefault();
  },
};

const styles = StyleSheet.create({
  room: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    width: '100%',
    height: '100%',
    minWidth: FINGER,
    minHeight: FINGER,
    transform: [{ translateX: '-50%' }, { translateY: '-50%' }],
  },
});

const fingerRoom = { props: {}, room: <View style={styles.room} /> };

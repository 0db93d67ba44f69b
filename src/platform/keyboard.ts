import { Dimensions, Keyboard, Platform, TextInput } from 'react-native';

/** Upper and lower edge within the window. */
export interface KeyboardPlace {
  top: number;
  bottom: number;
}

// Only iOS has events that come before the keyboard moves, and again when another field gets the focus.
const [shown, hidden] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/**
 * The place reported by the latest event. `Keyboard.metrics` cannot be used: an iPhone still reports a keyboard that is
 * closing, and a screen that opens at that moment would keep space for it.
 */
let now: KeyboardPlace | undefined;

Keyboard.addListener(shown, ({ endCoordinates }) => {
  now = { top: endCoordinates.screenY, bottom: Dimensions.get('screen').height };
});
Keyboard.addListener(hidden, () => {
  now = undefined;
});

/** Reports the keyboard's place now and after each change, and nothing when it has closed. Call the result to stop. */
export const onKeyboardMoved = (listener: (place?: KeyboardPlace) => void): (() => void) => {
  const subscriptions = [shown, hidden].map((event) => Keyboard.addListener(event, () => listener(now)));
  // The keyboard may still be open from the previous screen.
  if (now) listener(now);
  return () => subscriptions.forEach((subscription) => subscription.remove());
};

export const focusedInput = () => TextInput.State.currentlyFocusedInput();

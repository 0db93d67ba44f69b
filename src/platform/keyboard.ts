import { Dimensions, Keyboard, Platform, TextInput } from 'react-native';

/** Upper and lower edge within the window. */
export interface KeyboardPlace {
  top: number;
  bottom: number;
}

// Only iOS tells it before the keyboard slides, and again when another field takes the focus.
const [shown, hidden] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/**
 * As last told. `Keyboard.metrics` has it on an iPhone until the keyboard has slid away: a screen that comes up meanwhile
 * would make room for it and never hear that it has gone.
 */
let now: KeyboardPlace | undefined;

Keyboard.addListener(shown, ({ endCoordinates }) => {
  now = { top: endCoordinates.screenY, bottom: Dimensions.get('screen').height };
});
Keyboard.addListener(hidden, () => {
  now = undefined;
});

/** Tells where the keyboard stands, now and later, and nothing when it has gone. Call the result to stop. */
export const onKeyboardMoved = (listener: (place?: KeyboardPlace) => void): (() => void) => {
  const subscriptions = [shown, hidden].map((event) => Keyboard.addListener(event, () => listener(now)));
  // It may still be up from the screen before.
  if (now) listener(now);
  return () => subscriptions.forEach((subscription) => subscription.remove());
};

/** The text input that the user is in. */
export const focusedInput = () => TextInput.State.currentlyFocusedInput();

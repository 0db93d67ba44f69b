import { Dimensions, Keyboard, Platform, TextInput } from 'react-native';

/** Upper and lower edge within the window. */
export interface KeyboardPlace {
  top: number;
  bottom: number;
}

/** Tells where the keyboard stands, now and later, and nothing when it has gone. Call the result to stop. */
export const onKeyboardMoved = (listener: (place?: KeyboardPlace) => void): (() => void) => {
  // Only iOS tells it before the keyboard slides, and again when another field takes the focus.
  const [shown, hidden] =
    Platform.OS === 'ios'
      ? (['keyboardWillShow', 'keyboardWillHide'] as const)
      : (['keyboardDidShow', 'keyboardDidHide'] as const);
  const tell = (top: number) => listener({ top, bottom: Dimensions.get('screen').height });
  const subscriptions = [
    Keyboard.addListener(shown, ({ endCoordinates }) => tell(endCoordinates.screenY)),
    Keyboard.addListener(hidden, () => listener()),
  ];
  // It may still be up from the screen before.
  const now = Keyboard.metrics();
  if (now) tell(now.screenY);
  return () => subscriptions.forEach((subscription) => subscription.remove());
};

/** The text input that the user is in. */
export const focusedInput = () => TextInput.State.currentlyFocusedInput();

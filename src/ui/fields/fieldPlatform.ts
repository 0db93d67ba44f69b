import type { KeyboardTypeOptions, TextInput } from 'react-native';
import { isAndroid } from '@/platform/isAndroid';

/** Digits and a point. */
export const numericKeyboard: KeyboardTypeOptions = 'numeric';

/** An iPhone has a sign only on its larger keyboard. */
export const signedKeyboard: KeyboardTypeOptions = isAndroid() ? 'numeric' : 'numbers-and-punctuation';

/** Call it when a typed text is refused. A phone's text input keeps its caret by itself. */
export const keepCaret = (_input: unknown): void => undefined;

/** Call it when a refused key has replaced the whole text: what is typed next replaces it, as users expect. */
export const selectText = (input: TextInput | null, text: string): void => {
  requestAnimationFrame(() => input?.setSelection(0, text.length));
};

/** A phone selects the text by itself, told by `selectTextOnFocus`. */
export const selectsByItself = true;
export const selectEntered = (_input: unknown): void => undefined;

/** Tells of each press into the field, and whether that has set the caret. */
export const onPressed = (press: (hasSetCaret: boolean) => void): object => ({ onPress: () => press(true) });

/** Makes a field of several lines as high as its text, which it is on a phone anyway. */
export const growingInput = {};

export const optionList = { role: 'list' } as const;

/** "Done" puts the keyboard away. */
export const onEnter = {};

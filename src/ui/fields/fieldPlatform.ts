import type { KeyboardTypeOptions, TextInput } from 'react-native';
import { isAndroid } from '@/platform/isAndroid';

/** Digits and a point. */
export const numericKeyboard: KeyboardTypeOptions = 'numeric';

/** On an iPhone, only the larger keyboard has a minus sign. */
export const signedKeyboard: KeyboardTypeOptions = isAndroid() ? 'numeric' : 'numbers-and-punctuation';

/** Call it when a typed text is refused. Phones keep the caret in its place by themselves. */
export const keepCaret = (_input: unknown): void => undefined;

/**
 * Selects the whole text, so that the next key replaces it. Also needed after a refused key, which has replaced the
 * selected text: the field restores that text, but not its selection.
 */
export const selectText = (input: TextInput | null, text: string): void => {
  requestAnimationFrame(() => input?.setSelection(0, text.length));
};

/** Phones select the text themselves when `selectTextOnFocus` is set. */
export const selectsByItself = true;
export const selectEntered = (_input: unknown): void => undefined;

/**
 * Calls `press` for each press into the field. `hasSetCaret` is false if the user has selected some of the text
 * instead.
 */
export const onPressed = (press: (hasSetCaret: boolean) => void): object => ({ onPress: () => press(true) });

/** Lets a multiline field grow with its text. Phones do that by themselves. */
export const growingInput = {};

export const optionList = { role: 'list' } as const;

/** "Done" closes a phone's keyboard by itself. */
export const onEnter = {};

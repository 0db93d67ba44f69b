import { type GestureResponderEvent, type KeyboardTypeOptions, Platform, type TextInput } from 'react-native';
import { isAndroid } from '@/platform/isAndroid';

const isSamsung = Platform.OS === 'android' && /samsung/i.test(Platform.constants.Manufacturer);

/**
 * A keyboard with digits and a decimal point. Android's "numeric" keyboard also has a minus, but on older Samsung phones
 * it has neither.
 */
export const numericKeyboard: KeyboardTypeOptions = isSamsung ? 'decimal-pad' : 'numeric';

/** A keyboard with digits and a minus sign, which the iPhone's "numeric" keyboard lacks. */
export const signedKeyboard: KeyboardTypeOptions = isAndroid() ? 'numeric' : 'numbers-and-punctuation';

/** Keeps the caret in its place when a field refuses a typed text. Phones do so by themselves. */
export const keepCaret = (_input: unknown): void => undefined;

/**
 * Selects the whole text, so that the next key replaces it. Call it again after a refused key: the field restores its
 * old text, but not the selection.
 */
export const selectText = (input: TextInput | null, text: string): void => {
  requestAnimationFrame(() => input?.setSelection(0, text.length));
};

/**
 * Phones support `selectTextOnFocus` themselves. But iPhones ignore it for a field with `autoFocus`: typing 5 over the
 * proposed quantity of 1 would give 15. `selectEntered` selects the text there. An iPhone ignores the call if the user
 * has typed something in the meantime.
 */
export const selectsByItself = true;
export const selectEntered = (input: TextInput, text: string): void => {
  if (!isAndroid()) input.setSelection(0, text.length);
};

/**
 * Props that call `press` for each press into the field. `hasSetCaret` is false if the press has selected some of the
 * text instead of setting the caret.
 */
export const onPressed = (press: (event: GestureResponderEvent, hasSetCaret: boolean) => void): object => ({
  onPress: (event: GestureResponderEvent) => press(event, true),
});

/** Lets a multiline field grow with its text. Phones do that by themselves. */
export const growingInput = {};

export const optionList = { role: 'list' } as const;

/** Props for the Enter key. Phones need none, because "Done" closes the keyboard. */
export const onEnter = {};

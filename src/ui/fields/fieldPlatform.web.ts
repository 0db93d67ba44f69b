import type { KeyboardTypeOptions } from 'react-native';

/** On an iPhone the browser's "numeric" keypad has no point. */
export const numericKeyboard: KeyboardTypeOptions = 'decimal-pad';
export const signedKeyboard = numericKeyboard;

/** After a refused keystroke, restoring the old text would move the caret to the end of the field. */
export const keepCaret = (input: HTMLInputElement): void => {
  const behindCaret = input.value.length - (input.selectionEnd ?? input.value.length);
  queueMicrotask(() => {
    const caret = Math.max(0, input.value.length - behindCaret);
    input.setSelectionRange(caret, caret);
  });
};

export const selectText = (input: unknown, _text: string): void => {
  queueMicrotask(() => (input as HTMLInputElement | null)?.select());
};

/**
 * React Native Web selects the text a moment after the focus, including what has been typed by then: on a slow phone
 * "150" becomes "50". So the text is selected at once instead. A press sets the caret after that; `onPressed` runs
 * later still.
 */
export const selectsByItself = false;
export const selectEntered = (input: HTMLInputElement): void => input.select();

type Click = MouseEvent & { currentTarget: HTMLInputElement };

/** A press that has selected part of the text has not set the caret. */
export const onPressed = (press: (hasSetCaret: boolean) => void): object => ({
  // Clears the selection at once. Within selected text, the browser would set the caret only after the click event.
  onMouseDown: ({ button, currentTarget: input }: Click) => {
    if (button === 0) input.setSelectionRange(input.selectionEnd, input.selectionEnd);
  },
  onClick: ({ currentTarget: input }: Click) => press(input.selectionStart === input.selectionEnd),
});

export const growingInput = { fieldSizing: 'content' };

/** The only parent role that browsers allow for options. Phones do not know it. */
export const optionList = { role: 'listbox' };

/**
 * React Native Web takes the focus off a field on Enter. On a phone that closes the keyboard, but on a computer the
 * user would lose their place.
 */
export const onEnter = matchMedia('(pointer: fine)').matches ? { blurOnSubmit: false } : {};

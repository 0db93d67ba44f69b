import type { GestureResponderEvent, KeyboardTypeOptions } from 'react-native';

/** On an iPhone, the browser's "numeric" keypad has no decimal point. */
export const numericKeyboard: KeyboardTypeOptions = 'decimal-pad';

/**
 * An iPhone's keypads have no minus sign, only its whole keyboard has. Samsung's "numeric" keypad has one, but not its
 * "decimal" keypad.
 */
export const signedKeyboard: KeyboardTypeOptions = /iPhone|iPad|iPod/.test(navigator.userAgent) ? 'default' : 'numeric';

/** Restoring the old text after a refused key moves the caret to the end of the field. This moves it back. */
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
 * React Native Web selects the text a moment after the field gets the focus. On a slow phone the user may have typed a
 * digit by then, which the next one replaces: "150" becomes "50". `selectEntered` selects the text at once instead. If
 * a press then moves the caret, `onPressed` runs afterwards and can select the text again.
 */
export const selectsByItself = false;
export const selectEntered = (input: HTMLInputElement): void => input.select();

type Click = GestureResponderEvent & MouseEvent & { currentTarget: HTMLInputElement };

/** If the press has selected part of the text, it has not set the caret. */
export const onPressed = (press: (event: GestureResponderEvent, hasSetCaret: boolean) => void): object => ({
  // Clears the selection at once. Within selected text, the browser would set the caret only after the click event.
  onMouseDown: ({ button, currentTarget: input }: Click) => {
    if (button === 0) input.setSelectionRange(input.selectionEnd, input.selectionEnd);
  },
  onClick: (event: Click) => press(event, event.currentTarget.selectionStart === event.currentTarget.selectionEnd),
});

export const growingInput = { fieldSizing: 'content' };

/** In browsers, elements with the role `option` must be inside a `listbox`. Phones do not know that role. */
export const optionList = { role: 'listbox' };

/**
 * React Native Web removes the focus from a field on Enter. On a phone that closes the keyboard, but on a computer the
 * user would have to find the field again.
 */
export const onEnter = matchMedia('(pointer: fine)').matches ? { blurOnSubmit: false } : {};

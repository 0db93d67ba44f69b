import type { KeyboardTypeOptions } from 'react-native';

/** On an iPhone the browser's "numeric" keypad has no point. */
export const numericKeyboard: KeyboardTypeOptions = 'decimal-pad';
export const signedKeyboard = numericKeyboard;

/** The accepted text is put back after the keystroke, which would throw the caret to the end of the field. */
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
 * The toolkit selects the text a moment after the focus, and with it what has been typed by then: "150" becomes "50" on a
 * slow phone. A press sets the caret last; `onPressed` comes after it.
 */
export const selectsByItself = false;
export const selectEntered = (input: HTMLInputElement): void => input.select();

type Click = MouseEvent & { currentTarget: HTMLInputElement };

/** Who has drawn over a part of the text has selected that. */
export const onPressed = (press: (hasSetCaret: boolean) => void): object => ({
  // In a selected text the browser would set the caret only after the click.
  onMouseDown: ({ button, currentTarget: input }: Click) => {
    if (button === 0) input.setSelectionRange(input.selectionEnd, input.selectionEnd);
  },
  onClick: ({ currentTarget: input }: Click) => press(input.selectionStart === input.selectionEnd),
});

export const growingInput = { fieldSizing: 'content' };

/** The only parent that a browser allows for options; a phone does not know it. */
export const optionList = { role: 'listbox' };

/** The toolkit leaves a field at Enter. That puts away a phone's keyboard; at a desk it would lose one's place. */
export const onEnter = matchMedia('(pointer: fine)').matches ? { blurOnSubmit: false } : {};

import type { KeyboardTypeOptions } from 'react-native';

/** Digits, a sign and a point. */
export const numericKeyboard: KeyboardTypeOptions = 'numeric';

/** Call it when a typed text is refused. A phone's text input keeps its caret by itself. */
export const keepCaret = (_input: unknown): void => undefined;

/** Makes a field of several lines as high as its text, which it is on a phone anyway. */
export const growingInput = {};

export const optionList = { role: 'list' } as const;

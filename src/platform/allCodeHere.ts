/** Ends when the code that screens share has arrived: at once, a phone has all of it from the start. */
export const allCodeHere = Promise.resolve();

/** Phones carry the fonts in the app itself. */
export const loadFonts = (): void => undefined;

/** On a phone the fonts are part of the installed app. */
export const loadFonts = (): void => undefined;

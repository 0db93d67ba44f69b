/** On a phone the title appears only when the app itself draws it. */
export const titleShownMs = (): number => 0;

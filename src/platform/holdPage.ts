/** Phones have no page that could be loaded anew. */
export const holdPage =
  (_isNeeded: () => boolean): (() => void) =>
  () => {};

export const isPageHeld = (): boolean => false;

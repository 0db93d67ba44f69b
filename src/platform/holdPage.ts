/** Phones have no page that could be reloaded by mistake. */
export const holdPage =
  (_isNeeded: () => boolean): (() => void) =>
  () => {};

export const isPageHeld = (): boolean => false;

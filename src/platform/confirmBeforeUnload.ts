/** Phones have no page that could be reloaded by mistake. */
export const confirmBeforeUnload =
  (_isNeeded: () => boolean): (() => void) =>
  () => {};

export const hasUnsavedEntries = (): boolean => false;

const holders = new Set<() => boolean>();

/** Whether closing or reloading the page would lose something that the user has entered. */
export const hasUnsavedEntries = (): boolean => [...holders].some((isNeeded) => isNeeded());

const ask = (leaving: BeforeUnloadEvent) => {
  if (hasUnsavedEntries()) leaving.preventDefault();
};

/** Makes the browser ask before it closes or reloads the page, while `isNeeded` is true. Call the result to stop. */
export const confirmBeforeUnload = (isNeeded: () => boolean): (() => void) => {
  holders.add(isNeeded);
  window.addEventListener('beforeunload', ask);
  return () => void holders.delete(isNeeded);
};

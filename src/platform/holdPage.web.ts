const holders = new Set<() => boolean>();

/** Whether something would get lost with what the page shows. */
export const isPageHeld = (): boolean => [...holders].some((isNeeded) => isNeeded());

const ask = (leaving: BeforeUnloadEvent) => {
  if (isPageHeld()) leaving.preventDefault();
};

/** The browser asks before it closes or reloads a page on which something would get lost. Call the result to stop. */
export const holdPage = (isNeeded: () => boolean): (() => void) => {
  holders.add(isNeeded);
  window.addEventListener('beforeunload', ask);
  return () => void holders.delete(isNeeded);
};

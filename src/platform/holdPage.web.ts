/** The browser asks before it closes or reloads a page on which something would get lost. Call the result to stop. */
export const holdPage = (isNeeded: () => boolean): (() => void) => {
  const ask = (leaving: BeforeUnloadEvent) => {
    if (isNeeded()) leaving.preventDefault();
  };
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
};

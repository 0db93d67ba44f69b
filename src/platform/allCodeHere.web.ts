/**
 * Ends when the code that screens share has arrived. The page loads it behind the entry, so that the first screen
 * need not wait for it; the page tells when the last of its scripts has run.
 */
export const allCodeHere = new Promise<void>((resolve) => {
  const isReady = typeof document === 'undefined' || document.readyState === 'complete';
  if (isReady) resolve();
  else document.addEventListener('DOMContentLoaded', () => resolve(), { once: true });
});

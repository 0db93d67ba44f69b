import { hasUnsavedEntries } from './confirmBeforeUnload';

/**
 * Called when a part of the app's code has failed to load. The app may have been updated since the page was opened, so
 * that its files no longer exist: the page then reloads, unless the user would lose something half written.
 */
export const reloadIfOutdated = async (): Promise<void> => {
  // The scripts that the page itself names. Those loaded later have no `defer`.
  const code = [...document.querySelectorAll('script[defer]')].map((script) => script.getAttribute('src') ?? '');
  const page = await fetch(location.href, { cache: 'no-store' })
    .then((reply) => (reply.ok ? reply.text() : undefined))
    .catch(() => undefined);
  if (page && code.some((file) => !page.includes(file)) && !hasUnsavedEntries()) location.reload();
};

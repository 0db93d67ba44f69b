import { isPageHeld } from './holdPage';

/**
 * After an update of the app its server has other files than an open page asks for. Loads the page anew where that is why
 * one is missing, unless something half written would get lost.
 */
export const renewPage = async (): Promise<void> => {
  // What the page itself has named; parts that came later name no `defer`.
  const code = [...document.querySelectorAll('script[defer]')].map((script) => script.getAttribute('src') ?? '');
  const page = await fetch(location.href, { cache: 'no-store' })
    .then((reply) => (reply.ok ? reply.text() : undefined))
    .catch(() => undefined);
  if (page && code.some((file) => !page.includes(file)) && !isPageHeld()) location.reload();
};

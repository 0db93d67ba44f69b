/**
 * Browsers hold a second request for the same back until the first is answered, unless neither may come from their store.
 * And they keep connections for later, which may have died together with the first: those without cookies are others.
 */
export const readingRequest = (isRepeated = false) => ({
  adapter: 'fetch' as const,
  fetchOptions: { cache: 'no-store' },
  ...(isRepeated && { withCredentials: false }),
});

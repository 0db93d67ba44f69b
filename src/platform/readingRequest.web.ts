/**
 * Browsers hold a second request for the same back until the first is answered, unless neither may come from their store.
 * And they have a few connections for requests with cookies and others for those without: what has died leaves room.
 */
export const readingRequest = (isRepeated: boolean) => ({
  adapter: 'fetch' as const,
  fetchOptions: { cache: 'no-store' },
  ...(isRepeated && { withCredentials: false }),
});

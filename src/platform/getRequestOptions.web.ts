/**
 * Options for sending a GET request, and for repeating it. Browsers hold back a second request for the same URL until
 * the first is answered, unless both bypass the cache. They also keep separate connections for requests with and
 * without cookies, so a repeated request goes without: it is not held up by dead connections.
 */
export const getRequestOptions = (isRepeated: boolean) => ({
  adapter: 'fetch' as const,
  fetchOptions: { cache: 'no-store' },
  ...(isRepeated && { withCredentials: false }),
});

export const NETWORK_ERROR = 'Network Error';

/** A connection that has died may never say so. Whoever waits on one must be able to try again. */
export const TIME_LIMIT = 60_000;

/** Whoever has waited for an answer this long is offered to wait no longer. */
export const PATIENCE = 6000;

let waiting = new AbortController();

/** Ends a request when nobody waits for its answer any more. */
export const waitingSignal = (): AbortSignal => waiting.signal;

/** What is under way ends as if its time were up: when it is sent again, the backend hears that it may know it already. */
export const stopWaiting = (): void => {
  const given = waiting;
  waiting = new AbortController();
  given.abort();
};

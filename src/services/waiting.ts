import { dropWhile, pull } from 'es-toolkit';

export const NETWORK_ERROR = 'Network Error';

/** A connection that has died may never say so. Whoever waits on one must be able to try again. */
export const TIME_LIMIT = 60_000;

/** Whoever has waited for an answer this long is offered to wait no longer. */
export const PATIENCE = 6000;

export interface Wait {
  /** Ends what is being waited for as if its time were up: it can be sent again. */
  stop: () => void;
  /** It has come to its end by itself, or nobody is left to stop it. */
  end: () => void;
}

/** A form or a loader takes all taps while it waits: what is asked for meanwhile belongs to the one that has begun last. */
const waits: AbortController[] = [];

export const beginWaiting = (): Wait => {
  const wait = new AbortController();
  waits.push(wait);
  return {
    stop: () => dropWhile(waits, (other) => other !== wait).forEach((part) => part.abort()),
    end: () => void pull(waits, [wait]),
  };
};

/** Ends a request when whoever has asked for it waits no more. */
export const waitingSignal = (): AbortSignal => (waits.at(-1) ?? new AbortController()).signal;

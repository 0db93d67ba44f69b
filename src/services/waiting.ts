import { dropWhile, pull } from 'es-toolkit';

export const NETWORK_ERROR = 'Network Error';

/**
 * Milliseconds after which a request fails. A dead connection may never report an error, and the user must be able to
 * try again.
 */
export const TIME_LIMIT = 60_000;

/** Milliseconds after which the user can stop waiting. */
export const SLOW_RESPONSE_MS = 6000;

export interface Wait {
  /** Ends the requests as if they had timed out, so that they can be sent again. */
  stop: () => void;
  /** Call it when the reply has arrived, or when the screen that shows the wait has closed. */
  end: () => void;
}

/** The running waits. A form or loader blocks all taps while it waits, so new requests belong to the last wait. */
const waits: AbortController[] = [];

export const beginWaiting = (): Wait => {
  const wait = new AbortController();
  waits.push(wait);
  return {
    stop: () => dropWhile(waits, (other) => other !== wait).forEach((part) => part.abort()),
    end: () => void pull(waits, [wait]),
  };
};

/** Pass this signal to a request, so that it ends when the user stops waiting for it. */
export const waitingSignal = (): AbortSignal => (waits.at(-1) ?? new AbortController()).signal;

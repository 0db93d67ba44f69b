import {
  type AxiosDefaults,
  type AxiosError,
  type AxiosInstance,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
  getAdapter,
} from 'axios';
import { getRequestOptions } from '@/platform/getRequestOptions';
import { unansweredError } from './unanswered';

/*
 * On a mobile network a connection can die without any error: its requests would never be answered. So GET requests are
 * repeated, but as few as possible, because a silent network may only be slow.
 *
 * One timer watches all GET requests together. When no data has arrived for any of them for a few seconds, the one that
 * has waited longest is sent once more, over another connection. What arrives next shows what was wrong:
 * - data for the repeated request: the old connections are dead, and all other requests are repeated at once;
 * - data for a first attempt: the network is only slow, and no other request is repeated.
 *
 * After a minute without any data, a request fails.
 */

/** Milliseconds without any data before a request is repeated. The pauses grow while the network stays silent. */
const SILENCES = [4000, 7000, 10_000, 15_000, 24_000];

/** Milliseconds without any data after which a request fails. */
const LONGEST_SILENCE = 60_000;

/**
 * Milliseconds. When a request sent this much later is answered first, the earlier one's connection is probably dead,
 * even though the network works.
 */
const OVERTAKEN = 10_000;

/** A GET request that has not been answered yet, with all its attempts. */
interface PendingGet {
  startedAt: number;
  /** When its latest attempt was sent, or the latest part of its reply arrived. */
  waitingSince: number;
  /** Sends another attempt. The earlier ones go on. */
  send: (isRepeated: boolean) => void;
  giveUp: () => void;
}

/** The request that has waited longest comes first. */
const pendingGets = new Set<PendingGet>();
/** The position in `SILENCES` of the current pause. */
let pauseIndex = 0;
/** Whether a request has been repeated since data last arrived. */
let isSilent = false;
/** When data last arrived, for any request. */
let lastDataAt = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

const restartTimer = () => {
  clearTimeout(timer);
  timer = setTimeout(onSilence, SILENCES[pauseIndex]);
};

/** Moves a request to the end of the queue. */
const moveToEnd = (pending: PendingGet) => {
  pendingGets.delete(pending);
  pendingGets.add(pending);
  pending.waitingSince = Date.now();
};

const repeat = (pending: PendingGet) => {
  moveToEnd(pending);
  pending.send(true);
};

/** Repeats a single request: repeating all of them would make a slow network even slower. */
const onSilence = () => {
  const begun = Date.now() - LONGEST_SILENCE;
  if (lastDataAt <= begun) pendingGets.forEach((pending) => pending.startedAt <= begun && pending.giveUp());
  const [pending] = pendingGets;
  if (!pending) return;
  pauseIndex = Math.min(pauseIndex + 1, SILENCES.length - 1);
  isSilent = true;
  repeat(pending);
  restartTimer();
};

/** Called whenever data arrives for a request. `isRepeated` tells whether a repeated attempt has brought it. */
const onData = (pending: PendingGet, isRepeated: boolean) => {
  // If the first data after a silence comes over a new connection, the old ones are dead, even if they never say so.
  const haveDied = isSilent && isRepeated;
  if (pendingGets.has(pending)) moveToEnd(pending);
  const [longest] = pendingGets;
  if (haveDied) [...pendingGets].forEach((other) => other !== pending && repeat(other));
  else if (longest && longest.waitingSince + OVERTAKEN < pending.startedAt) repeat(longest);
  isSilent = false;
  lastDataAt = Date.now();
  // A slow network is likely to stay slow, so the pause remains as long as it is, up to ten seconds.
  pauseIndex = haveDied ? 0 : Math.min(pauseIndex, 2);
  restartTimer();
};

/** The first complete reply counts. Until then no attempt is cancelled, as half of its reply may have arrived. */
const sendUntilAnswered = (client: AxiosDefaults['adapter'], config: InternalAxiosRequestConfig) =>
  new Promise<AxiosResponse>((resolve, reject) => {
    const tries = new AbortController();
    let running = 0;
    const ask = async (isRepeated: boolean) => {
      running += 1;
      const { adapter = client, ...options } = getRequestOptions(isRepeated);
      const onDownloadProgress = () => onData(pending, isRepeated);
      const request = { ...config, ...options, signal: tries.signal, timeout: 0, onDownloadProgress };
      try {
        const reply = await getAdapter(adapter, request)(request);
        // When a connection breaks, Android's `fetch` returns the part that has arrived as if it were the whole reply.
        // Parsing makes this attempt fail then. Only JSON is checked: a web page, such as the sign-in page of a public
        // Wi-Fi, would only arrive again.
        if (isRepeated && /json/.test(String(reply.headers['content-type']))) JSON.parse(reply.data);
        resolve({ ...reply, config });
      } catch (failure) {
        running -= 1;
        const { response } = failure as AxiosError;
        // Another attempt may still be answered.
        if (running > 0 && !response) return;
        // Without a response, no data has arrived. Removing the request here keeps `onData` below from being called.
        if (!response) pendingGets.delete(pending);
        // `XMLHttpRequest` and `fetch` report a missing reply in different words. Callers always get the same error.
        reject(response ? Object.assign(failure as AxiosError, { config }) : unansweredError(config));
      }
      if (pendingGets.delete(pending)) onData(pending, isRepeated);
      tries.abort();
    };
    const pending: PendingGet = {
      startedAt: Date.now(),
      waitingSince: Date.now(),
      send: (isRepeated) => void ask(isRepeated),
      giveUp: () => {
        pendingGets.delete(pending);
        tries.abort();
      },
    };
    config.signal?.addEventListener?.('abort', pending.giveUp);
    // A new request on a silent network brings back the shortest pause, so that it does not have to wait as long as the
    // earlier ones.
    if (pendingGets.size === 0 || (isSilent && pauseIndex > 0)) {
      pauseIndex = 0;
      restartTimer();
    }
    pendingGets.add(pending);
    void ask(false);
  });

/** Repeats GET requests while the server is silent. Requests that change something are sent only once. */
export const retryGets = (client: AxiosInstance): void => {
  const { adapter } = client.defaults;
  client.defaults.adapter = (config) =>
    config.method === 'get' ? sendUntilAnswered(adapter, config) : getAdapter(adapter, config)(config);
};

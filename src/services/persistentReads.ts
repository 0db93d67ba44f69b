import {
  type AxiosDefaults,
  type AxiosError,
  type AxiosInstance,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
  getAdapter,
} from 'axios';
import { readingRequest } from '@/platform/readingRequest';
import { unansweredRequest } from './unanswered';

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
interface Read {
  begunAt: number;
  /** When its latest attempt was sent, or the latest part of its answer arrived. */
  waitsSince: number;
  /** Sends another attempt. The earlier ones go on. */
  ask: (isRepeated: boolean) => void;
  giveUp: () => void;
}

/** The request that has waited longest comes first. */
const reads = new Set<Read>();
/** The position in `SILENCES` of the current pause. */
let silences = 0;
/** Whether a request has been repeated since data last arrived. */
let isSilent = false;
/** When data last arrived, for any request. */
let heardAt = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Restarts the timer. */
const listen = () => {
  clearTimeout(timer);
  timer = setTimeout(onSilence, SILENCES[silences]);
};

/** Moves a request to the end of the queue. */
const waitOn = (read: Read) => {
  reads.delete(read);
  reads.add(read);
  read.waitsSince = Date.now();
};

const repeat = (read: Read) => {
  waitOn(read);
  read.ask(true);
};

/** Repeats a single request: repeating all of them would make a slow network even slower. */
const onSilence = () => {
  const begun = Date.now() - LONGEST_SILENCE;
  if (heardAt <= begun) reads.forEach((read) => read.begunAt <= begun && read.giveUp());
  const [read] = reads;
  if (!read) return;
  silences = Math.min(silences + 1, SILENCES.length - 1);
  isSilent = true;
  repeat(read);
  listen();
};

/** Called whenever data arrives for a request. `isRepeated` tells whether a repeated attempt has brought it. */
const hear = (heard: Read, isRepeated: boolean) => {
  // If the first data after a silence comes over a new connection, the old ones are dead, even if they never say so.
  const haveDied = isSilent && isRepeated;
  if (reads.has(heard)) waitOn(heard);
  const [longest] = reads;
  if (haveDied) [...reads].forEach((read) => read !== heard && repeat(read));
  else if (longest && longest.waitsSince + OVERTAKEN < heard.begunAt) repeat(longest);
  isSilent = false;
  heardAt = Date.now();
  // A slow network is likely to stay slow, so the pause remains as long as it is, up to ten seconds.
  silences = haveDied ? 0 : Math.min(silences, 2);
  listen();
};

/** The first complete answer counts. Until then no attempt is cancelled, as half of its answer may have arrived. */
const askUntilHeard = (client: AxiosDefaults['adapter'], config: InternalAxiosRequestConfig) =>
  new Promise<AxiosResponse>((resolve, reject) => {
    const tries = new AbortController();
    let running = 0;
    const ask = async (isRepeated: boolean) => {
      running += 1;
      const { adapter = client, ...options } = readingRequest(isRepeated);
      const onDownloadProgress = () => hear(read, isRepeated);
      const request = { ...config, ...options, signal: tries.signal, timeout: 0, onDownloadProgress };
      try {
        const reply = await getAdapter(adapter, request)(request);
        // When a connection breaks, Android's `fetch` returns the part that has arrived as if it were the whole answer.
        // Parsing makes this attempt fail then. Only JSON is checked: a web page, such as the sign-in page of a public
        // Wi-Fi, would only arrive again.
        if (isRepeated && /json/.test(String(reply.headers['content-type']))) JSON.parse(reply.data);
        resolve({ ...reply, config });
      } catch (failure) {
        running -= 1;
        const { response } = failure as AxiosError;
        // Another attempt may still be answered.
        if (running > 0 && !response) return;
        // No response means that no data has arrived, so the request is removed before the check below.
        if (!response) reads.delete(read);
        // `XMLHttpRequest` and `fetch` report a missing answer in different words. Callers always get the same error.
        reject(response ? Object.assign(failure as AxiosError, { config }) : unansweredRequest(config));
      }
      if (reads.delete(read)) hear(read, isRepeated);
      tries.abort();
    };
    const read: Read = {
      begunAt: Date.now(),
      waitsSince: Date.now(),
      ask: (isRepeated) => void ask(isRepeated),
      giveUp: () => {
        reads.delete(read);
        tries.abort();
      },
    };
    config.signal?.addEventListener?.('abort', read.giveUp);
    // A new request on a silent network brings back the shortest pause, so that it does not have to wait as long as the
    // earlier ones.
    if (reads.size === 0 || (isSilent && silences > 0)) {
      silences = 0;
      listen();
    }
    reads.add(read);
    void ask(false);
  });

/** Repeats GET requests while the server is silent. Requests that change something are sent only once. */
export const persistInReading = (client: AxiosInstance): void => {
  const { adapter } = client.defaults;
  client.defaults.adapter = (config) =>
    config.method === 'get' ? askUntilHeard(adapter, config) : getAdapter(adapter, config)(config);
};

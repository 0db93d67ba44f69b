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

/** Milliseconds in which nothing comes, on whichever connection. */
const SILENCES = [4000, 7000, 10_000, 15_000, 24_000];

/** A read ends when nothing has come for as long. */
const LONGEST_SILENCE = 60_000;

/** Where something that has been asked for as much later is there already, the connection of the former may have died alone. */
const OVERTAKEN = 10_000;

interface Read {
  begunAt: number;
  /** When it has been asked for last, or a part of it has come. */
  waitsSince: number;
  ask: (isRepeated: boolean) => void;
  giveUp: () => void;
}

/** All that is being read. What has waited longest stands first. */
const reads = new Set<Read>();
let silences = 0;
let isSilent = false;
let heardAt = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

const listen = () => {
  clearTimeout(timer);
  timer = setTimeout(onSilence, SILENCES[silences]);
};

const waitOn = (read: Read) => {
  reads.delete(read);
  reads.add(read);
  read.waitsSince = Date.now();
};

const repeat = (read: Read) => {
  waitOn(read);
  read.ask(true);
};

/** One read is asked for once more. All of them would make a slow line slower. */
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

const hear = (heard: Read, isRepeated: boolean) => {
  // Where only a repeated request is heard, the connections of all others have died, which they may never say.
  const haveDied = isSilent && isRepeated;
  if (reads.has(heard)) waitOn(heard);
  const [longest] = reads;
  if (haveDied) [...reads].forEach((read) => read !== heard && repeat(read));
  else if (longest && longest.waitsSince + OVERTAKEN < heard.begunAt) repeat(longest);
  isSilent = false;
  heardAt = Date.now();
  // What is slow will be so again.
  silences = haveDied ? 0 : Math.min(silences, 2);
  listen();
};

/** The first answer counts. No try ends before: it may be half there. */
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
        // Where a connection breaks, Android's `fetch` takes what has come by then for the whole answer. A page, such as the
        // one on which a WLAN asks for a sign-in, would only come again.
        if (isRepeated && /json/.test(String(reply.headers['content-type']))) JSON.parse(reply.data);
        resolve({ ...reply, config });
      } catch (failure) {
        running -= 1;
        const { response } = failure as AxiosError;
        if (running > 0 && !response) return;
        // Nothing has been heard of the line by that.
        if (!response) reads.delete(read);
        // That nothing has come, each way of asking tells in words of its own.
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
    // Whoever asks for something while the line is silent does not wait as long as what has been asked for before.
    if (reads.size === 0 || (isSilent && silences > 0)) {
      silences = 0;
      listen();
    }
    reads.add(read);
    void ask(false);
  });

/** What only reads is asked for again while nothing is heard. Whatever changes something is sent once. */
export const persistInReading = (client: AxiosInstance): void => {
  const { adapter } = client.defaults;
  client.defaults.adapter = (config) =>
    config.method === 'get' ? askUntilHeard(adapter, config) : getAdapter(adapter, config)(config);
};

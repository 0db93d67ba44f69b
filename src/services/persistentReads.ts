import {
  type AxiosDefaults,
  type AxiosError,
  type AxiosInstance,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
  getAdapter,
} from 'axios';
import { readingRequest } from '@/platform/readingRequest';

/** Milliseconds in which nothing comes, on whichever connection. The last one ends all reads. */
const SILENCES = [4000, 7000, 10_000, 15_000, 24_000];

interface Read {
  askAgain: () => void;
  giveUp: () => void;
}

/** All that is being read. What has been asked for last stands last. */
const reads = new Set<Read>();
let silences = 0;
let isSilent = false;
let timer: ReturnType<typeof setTimeout> | undefined;

const listen = () => {
  clearTimeout(timer);
  timer = setTimeout(onSilence, SILENCES[silences]);
};

/** One read is asked for once more. All of them would make a slow line slower. */
const onSilence = () => {
  const [read] = reads;
  if (!read) return;
  silences += 1;
  isSilent = true;
  if (silences === SILENCES.length) return reads.forEach(({ giveUp }) => giveUp());
  reads.delete(read);
  reads.add(read);
  read.askAgain();
  listen();
};

const hear = (repeated?: Read) => {
  // Where only a repeated request is heard, the connections of all others have died, which they may never say.
  const haveDied = isSilent && repeated !== undefined;
  if (haveDied) reads.forEach((read) => read !== repeated && read.askAgain());
  isSilent = false;
  // What is slow will be so again.
  silences = haveDied ? 0 : Math.min(silences, 2);
  listen();
};

/** The first answer counts. No try ends before: it may be half there. */
const askUntilHeard = (client: AxiosDefaults['adapter'], config: InternalAxiosRequestConfig) =>
  new Promise<AxiosResponse>((resolve, reject) => {
    const tries = new AbortController();
    let running = 0;
    const ask = async (repeated?: Read) => {
      running += 1;
      const { adapter = client, ...options } = readingRequest(repeated !== undefined);
      const onDownloadProgress = () => hear(repeated);
      const request = { ...config, ...options, signal: tries.signal, timeout: 0, onDownloadProgress };
      try {
        const reply = await getAdapter(adapter, request)(request);
        resolve({ ...reply, config });
      } catch (failure) {
        running -= 1;
        if (running > 0 && !(failure as AxiosError).response) return;
        reject(Object.assign(failure as AxiosError, { config }));
      }
      if (reads.delete(read)) hear(repeated);
      tries.abort();
    };
    const read: Read = {
      askAgain: () => void ask(read),
      giveUp: () => {
        reads.delete(read);
        tries.abort();
      },
    };
    config.signal?.addEventListener?.('abort', read.giveUp);
    if (reads.size === 0) {
      silences = 0;
      listen();
    }
    reads.add(read);
    void ask();
  });

/** What only reads is asked for again while nothing is heard. Whatever changes something is sent once. */
export const persistInReading = (client: AxiosInstance): void => {
  const { adapter } = client.defaults;
  client.defaults.adapter = (config) =>
    config.method === 'get' ? askUntilHeard(adapter, config) : getAdapter(adapter, config)(config);
};

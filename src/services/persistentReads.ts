import {
  type AxiosAdapter,
  AxiosError,
  type AxiosInstance,
  type AxiosResponse,
  getAdapter,
  type InternalAxiosRequestConfig,
} from 'axios';
import { readingRequest } from '@/platform/readingRequest';
import { NETWORK_ERROR } from './waiting';

/** Milliseconds without a byte, after each of which it is asked again. A slow server gets more time with each. */
const PAUSES = [4000, 7000, 10_000, 15_000, 24_000];

/** As many as a browser keeps with one server: dead ones must leave room for the next try. */
const CONNECTIONS = 6;

let running = 0;
/** When anything has come last, on whichever connection. */
let heardAt = 0;

const hear = () => {
  heardAt = Date.now();
};

const send = async (adapter: AxiosAdapter, config: InternalAxiosRequestConfig): Promise<AxiosResponse> => {
  running += 1;
  try {
    const reply = await adapter(config);
    hear();
    return reply;
  } finally {
    running -= 1;
  }
};

/** A connection that has died may never say so. The first answer that comes counts, on whichever connection. */
const askUntilHeard = (adapter: AxiosAdapter, config: InternalAxiosRequestConfig) =>
  new Promise<AxiosResponse>((resolve, reject) => {
    const { signal } = config;
    const tries: AbortController[] = [];
    const begunAt = Date.now();
    let pauses = 0;
    let timer: ReturnType<typeof setTimeout>;

    const end = () => {
      clearTimeout(timer);
      signal?.removeEventListener?.('abort', giveUp);
      tries.splice(0).forEach((attempt) => attempt.abort());
    };
    const giveUp = () => {
      end();
      reject(new AxiosError(NETWORK_ERROR, AxiosError.ERR_NETWORK, config, {}));
    };
    const listen = () => {
      clearTimeout(timer);
      timer = setTimeout(onSilence, PAUSES[pauses]);
    };
    const onSilence = () => {
      pauses += 1;
      if (pauses === PAUSES.length) return giveUp();
      // Where others are heard, the line may only be slow: the same once more would make it slower.
      if (pauses > 1 || heardAt < begunAt) ask();
      listen();
    };
    const ask = () => {
      if (running >= CONNECTIONS) tries.shift()?.abort();
      const attempt = new AbortController();
      tries.push(attempt);
      const onDownloadProgress = () => {
        hear();
        listen();
      };
      const options = { signal: attempt.signal, timeout: 0, onDownloadProgress };
      send(adapter, { ...config, ...readingRequest(pauses > 0), ...options }).then(
        (reply) => {
          end();
          resolve({ ...reply, config });
        },
        (failure: AxiosError) => {
          if (!tries.includes(attempt)) return;
          tries.splice(tries.indexOf(attempt), 1);
          // Another try may still be heard.
          if (!failure.response && tries.length > 0) return;
          end();
          reject(Object.assign(failure, { config }));
        },
      );
    };

    signal?.addEventListener?.('abort', giveUp);
    ask();
    listen();
  });

/** What only reads is asked for again while nothing is heard. Whatever changes something is sent once. */
export const persistInReading = (client: AxiosInstance): void => {
  const { adapter } = client.defaults;
  client.defaults.adapter = (config) =>
    config.method === 'get'
      ? askUntilHeard(getAdapter(readingRequest().adapter ?? adapter, config), config)
      : send(getAdapter(adapter, config), config);
};

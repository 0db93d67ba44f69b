import type { AxiosRequestConfig, InternalAxiosRequestConfig } from 'axios';

const HEADER = 'Idempotency-Key';

/** Each start of the app and each page of a browser has its own. */
const thisRun = [Date.now(), Math.random(), Math.random()]
  .map((number) => number.toString(36).replace('.', '').slice(-10))
  .join('');

export type KeyHeaders = Record<typeof HEADER, string>;

let given = 0;

/** For what is entered in a form: however often it is sent, the backend makes one record of it. */
export const newKey = (): string => `${thisRun}-${(given += 1)}`;

/** For what is changed, from whichever screen: the address of the record, or of a part of it, or a name for what is set. */
export const keyOf = (record: string): string => thisRun + record;

/**
 * What arrives late, because it lay on a line that had died, has a lower number than what has been sent since: the
 * backend leaves it aside. A server that does not know the header leaves that aside.
 */
export const keyHeaders = (key: string): KeyHeaders => ({ [HEADER]: `${key}.${(given += 1)}` });

/** Hand it to a request of a REST client. */
export const sentWith = (key: string): AxiosRequestConfig => ({ headers: keyHeaders(key) });

/**
 * What is shared with whom, and who may open it: one after the other. A share that arrives late would open an access that
 * has been switched off since.
 */
export const asSharing = (): AxiosRequestConfig => sentWith(keyOf('sharing'));

/** Keys of what was posted without one of its own and has not been answered, by what it said. */
const unheard = new Map<string, string>();

const keyOfEntry = (entry: string): string => {
  const key = unheard.get(entry) ?? newKey();
  unheard.delete(entry);
  return key;
};

/**
 * Whatever changes something has a key. What a PUT or DELETE changes has an address; what is posted twice has been entered
 * twice, unless nobody has answered the first time. Where these do not tell, the request has a key of its own.
 */
export const giveKey = (config: InternalAxiosRequestConfig): InternalAxiosRequestConfig => {
  if (config.method === 'get' || config.headers.has(HEADER)) return config;
  config.entry = config.method === 'post' ? JSON.stringify([config.url, config.data]) : undefined;
  config.headers.set(keyHeaders(config.entry ? keyOfEntry(config.entry) : keyOf(`${config.url}`)));
  return config;
};

/** For the next time that the same is posted. */
export const keepKey = ({ entry, headers }: InternalAxiosRequestConfig): void => {
  if (entry) unheard.set(entry, String(headers.get(HEADER)).replace(/\.\d+$/, ''));
};

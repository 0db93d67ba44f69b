import type { AxiosRequestConfig, InternalAxiosRequestConfig } from 'axios';

const HEADER = 'Idempotency-Key';

/** Unique for each start of the app, and for each page in a browser. */
const thisRun = [Date.now(), Math.random(), Math.random()]
  .map((number) => number.toString(36).replace('.', '').slice(-10))
  .join('');

export type KeyHeaders = Record<typeof HEADER, string>;

/** The last number given to a key or a request. */
let given = 0;

/** The key for a new record. However often the form is sent with it, the backend creates only one record. */
export const newKey = (): string => `${thisRun}-${(given += 1)}`;

/**
 * All changes to one record, or to one part of it, share this key, whichever screen sends them. `record` is the URL of
 * what is changed, or another name for it.
 */
export const keyOf = (record: string): string => thisRun + record;

/**
 * Numbers the requests with the same key. A request that was stuck on a dead connection may arrive after a newer one.
 * The backend then ignores it, because its number is lower. Servers that do not know the header ignore it.
 */
export const keyHeaders = (key: string): KeyHeaders => ({ [HEADER]: `${key}.${(given += 1)}` });

/** Request options that send this key, for the clients in `http.ts`. */
export const sentWith = (key: string): AxiosRequestConfig => ({ headers: keyHeaders(key) });

/**
 * Changes to what is shared, and to who may open it, use one key, so that they take effect in the order in which they
 * were made. A share that arrives late could otherwise reopen an access that has been switched off since.
 */
export const inSharingOrder = (): AxiosRequestConfig => sentWith(keyOf('sharing'));

/** The keys of unanswered POST requests, by URL and body. Only for requests whose caller has not set a key. */
const unansweredKeys = new Map<string, string>();

const keyOfEntry = (entry: string): string => {
  const key = unansweredKeys.get(entry) ?? newKey();
  unansweredKeys.delete(entry);
  return key;
};

/**
 * Gives a key to every request that changes something, unless the caller has set one with `sentWith`. The key of a PUT
 * or DELETE depends on its URL. Two equal POST requests create two records, but if the first got no reply, the second
 * has the same key and counts as its repetition.
 */
export const setIdempotencyKey = (config: InternalAxiosRequestConfig): InternalAxiosRequestConfig => {
  if (config.method === 'get' || config.headers.has(HEADER)) return config;
  config.entry = config.method === 'post' ? JSON.stringify([config.url, config.data]) : undefined;
  config.headers.set(keyHeaders(config.entry ? keyOfEntry(config.entry) : keyOf(`${config.url}`)));
  return config;
};

/** Remembers the key of an unanswered POST, so that the request has the same key when it is sent again. */
export const rememberKey = ({ entry, headers }: InternalAxiosRequestConfig): void => {
  if (entry) unansweredKeys.set(entry, String(headers.get(HEADER)).replace(/\.\d+$/, ''));
};

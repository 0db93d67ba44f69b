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

/** All that a PUT changes has an address of its own; what else has a key says so itself. */
export const giveKey = (config: InternalAxiosRequestConfig): InternalAxiosRequestConfig => {
  if (config.method === 'put' && !config.headers.has(HEADER)) config.headers.set(keyHeaders(keyOf(`${config.url}`)));
  return config;
};

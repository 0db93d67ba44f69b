import type { AxiosRequestConfig } from 'axios';

type Options = Pick<AxiosRequestConfig, 'adapter' | 'fetchOptions' | 'withCredentials'>;

/**
 * How a request that only reads is sent, at first or once more. A phone has a few connections for `XMLHttpRequest` and others
 * for `fetch`: those that have died leave no room to a second try.
 */
export const readingRequest = (isRepeated: boolean): Options => (isRepeated ? { adapter: 'fetch' } : {});

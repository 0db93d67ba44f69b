import type { AxiosRequestConfig } from 'axios';

type Options = Pick<AxiosRequestConfig, 'adapter' | 'fetchOptions' | 'withCredentials'>;

/**
 * Options for sending a GET request, and for repeating it. A phone keeps separate connections for `XMLHttpRequest` and
 * for `fetch`, so a repeated request uses `fetch`: it is not held up by dead connections.
 */
export const getRequestOptions = (isRepeated: boolean): Options => (isRepeated ? { adapter: 'fetch' } : {});

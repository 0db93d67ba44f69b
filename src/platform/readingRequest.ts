import type { AxiosRequestConfig } from 'axios';

type Options = Pick<AxiosRequestConfig, 'adapter' | 'fetchOptions' | 'withCredentials'>;

/** How a request that only reads is sent, at first or once more. */
export const readingRequest = (_isRepeated?: boolean): Options => ({});

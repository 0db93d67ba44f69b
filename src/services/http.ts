import { type AxiosInstance, type AxiosResponse, create, isAxiosError, isCancel } from 'axios';
import { ENVIRONMENT } from '@/resources/environment';
import { trimmed } from '@/utils/trimmed';
import { localStorageHelper, type StorageKey, StorageKeys } from './localStorage';
import { retryGets } from './retryGets';
import { rememberKey, setIdempotencyKey } from './requestKeys';
import { isUnanswered, unansweredError } from './unanswered';
import { NETWORK_ERROR, TIME_LIMIT, waitingSignal } from './waiting';

/** If the user stops waiting, the request fails as if its connection had died. */
const asUnanswered = (failure: unknown) =>
  Promise.reject(isCancel(failure) ? unansweredError(failure.config) : failure);

/** A web page instead of data is the sign-in page of a public Wi-Fi: the request has not reached the backend. */
const rejectWebPage = (reply: AxiosResponse<unknown>) => {
  if (typeof reply.data !== 'string' || !/^\s*</.test(reply.data)) return reply;
  throw unansweredError(reply.config);
};

const rememberKeyIfUnanswered = (failure: unknown) => {
  if (isAxiosError(failure) && failure.config && isUnanswered(failure)) rememberKey(failure.config);
  return Promise.reject(failure);
};

/** Deleting a record that no longer exists succeeds, because the reply to a first attempt may have been lost. */
const acceptAlreadyDeleted = (failure: unknown) =>
  isAxiosError(failure) && failure.config?.method === 'delete' && failure.response?.status === 404
    ? { ...failure.response, data: {} }
    : Promise.reject(failure);

declare module 'axios' {
  interface AxiosRequestConfig {
    /**
     * Set if the request must not be repeated with a new token, because it needs no token or is already the repetition.
     */
    skipsTokenRenewal?: boolean;
    askedAt?: number;
    /** The URL and body of a POST that has no idempotency key of its own. */
    entry?: string;
  }
}

type Renewal = (askedAt?: number) => Promise<unknown>;

const renewals: Partial<Record<StorageKey, Renewal>> = {};

/**
 * Sets the function that gets a new token when the backend refuses the stored one. The refused requests wait for it and
 * are then repeated, so that screens do not notice. If several requests are refused together, `renew` runs only once.
 * It receives the time at which the one that was refused first had been sent.
 */
export const renewTokenWith = (tokenKey: StorageKey, renew: Renewal): void => {
  let running: Promise<unknown> | undefined;
  renewals[tokenKey] = (askedAt) =>
    (running ??= renew(askedAt).finally(() => {
      running = undefined;
    }));
};

const retryWithNewToken = (client: AxiosInstance, tokenKey: StorageKey) => async (failure: unknown) => {
  const config = isAxiosError(failure) && failure.response?.status === 401 ? failure.config : undefined;
  if (!config || config.skipsTokenRenewal) throw failure;
  // Null if the request was sent without a token.
  const refused = config.headers.get('authorization') ?? null;
  const stored = () => localStorageHelper.getItemFromStorage(tokenKey);
  if ((await stored()) === refused) await renewals[tokenKey]?.(config.askedAt);
  const token = await stored();
  if (!token || token === refused) throw failure;
  if (config.headers.has('authorize')) config.headers.set('authorize', token);
  return client({ ...config, skipsTokenRenewal: true });
};

/** Its requests fail when the server stays silent, or when the user stops waiting for them. */
const createPlainClient = (baseURL?: string): AxiosInstance => {
  const client = create({ baseURL, timeout: TIME_LIMIT, timeoutErrorMessage: NETWORK_ERROR });
  retryGets(client);
  client.interceptors.request.use((config) => {
    config.signal = waitingSignal();
    return config;
  });
  client.interceptors.response.use(rejectWebPage, asUnanswered);
  return client;
};

/** The token is read for every request, so that a new one from a sign-in is used at once. */
const createClient = (tokenKey: StorageKey): AxiosInstance => {
  const client = createPlainClient(ENVIRONMENT.baseUrl);
  client.interceptors.request.use(async (config) => {
    const token = await localStorageHelper.getItemFromStorage(tokenKey);
    if (token) config.headers.set('authorization', token);
    config.askedAt = Date.now();
    // Otherwise spaces at the end of a text would be printed on bills.
    config.data = trimmed(config.data);
    // The query is left out, because it may contain search texts and names.
    console.log('Request:', config.method, config.url?.split('?')[0]);
    return config;
  });
  client.interceptors.request.use(setIdempotencyKey);
  client.interceptors.response.use(undefined, rememberKeyIfUnanswered);
  client.interceptors.response.use(undefined, retryWithNewToken(client, tokenKey));
  client.interceptors.response.use(undefined, acceptAlreadyDeleted);
  return client;
};

/** Sends the user's token: for companies, industry types, and everything in the party app. */
export const userAuthFetch = createClient(StorageKeys.ACCESS_TOKEN);

/** Sends the token of the open company. */
export const companyAuthFetch = createClient(StorageKeys.COMPANY_ACCESS_TOKEN);

/**
 * Like `companyAuthFetch`, for sharing, voucher access, line items and conversions, which may run on another server.
 */
export const companyAuthFetchStagging = createClient(StorageKeys.COMPANY_ACCESS_TOKEN);

/** For third-party services. Sends no token. */
export const outsideFetch = createPlainClient();

export const extractData = <Body>(reply: AxiosResponse<Body>): Body => reply.data;

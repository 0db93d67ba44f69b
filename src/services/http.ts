import { type AxiosInstance, type AxiosResponse, create, isAxiosError, isCancel } from 'axios';
import { ENVIRONMENT } from '@/resources/environment';
import { trimmed } from '@/utils/trimmed';
import { localStorageHelper, type StorageKey, StorageKeys } from './localStorage';
import { persistInReading } from './persistentReads';
import { giveKey, keepKey } from './requestKeys';
import { isUnanswered, unansweredRequest } from './unanswered';
import { NETWORK_ERROR, TIME_LIMIT, waitingSignal } from './waiting';

/** Whoever has stopped waiting is told what a dead connection would have told in the end. */
const asUnanswered = (failure: unknown) =>
  Promise.reject(isCancel(failure) ? unansweredRequest(failure.config) : failure);

/** A WLAN that asks for a sign-in answers everything with its page: what was sent has reached nobody. */
const refusePage = (reply: AxiosResponse<unknown>) => {
  if (typeof reply.data !== 'string' || !/^\s*</.test(reply.data)) return reply;
  throw unansweredRequest(reply.config);
};

const knowAgain = (failure: unknown) => {
  if (isAxiosError(failure) && failure.config && isUnanswered(failure)) keepKey(failure.config);
  return Promise.reject(failure);
};

/** Whoever deletes what is gone already has what they wanted: the answer to a first attempt may have got lost. */
const acceptGone = (failure: unknown) =>
  isAxiosError(failure) && failure.config?.method === 'delete' && failure.response?.status === 404
    ? { ...failure.response, data: {} }
    : Promise.reject(failure);

declare module 'axios' {
  interface AxiosRequestConfig {
    /** A new token would not change the answer: the request needs none, or is being repeated with one. */
    isFinal?: boolean;
    askedAt?: number;
    /** What a POST says that has no key of its own. */
    entry?: string;
  }
}

type Renewal = (askedAt?: number) => Promise<unknown>;

const renewals: Partial<Record<StorageKey, Renewal>> = {};

/**
 * What can bring a new token when the server refuses the stored one. Requests wait for it and are then asked again, so
 * that neither lists nor forms notice. It runs once for all that are refused together, and hears when they were asked.
 */
export const renewTokenWith = (tokenKey: StorageKey, renew: Renewal): void => {
  let running: Promise<unknown> | undefined;
  renewals[tokenKey] = (askedAt) =>
    (running ??= renew(askedAt).finally(() => {
      running = undefined;
    }));
};

const askAgain = (client: AxiosInstance, tokenKey: StorageKey) => async (failure: unknown) => {
  const config = isAxiosError(failure) && failure.response?.status === 401 ? failure.config : undefined;
  if (!config || config.isFinal) throw failure;
  // Without a stored token it went out without one.
  const refused = config.headers.get('authorization') ?? null;
  const stored = () => localStorageHelper.getItemFromStorage(tokenKey);
  if ((await stored()) === refused) await renewals[tokenKey]?.(config.askedAt);
  const token = await stored();
  if (!token || token === refused) throw failure;
  if (config.headers.has('authorize')) config.headers.set('authorize', token);
  return client({ ...config, isFinal: true });
};

/** Its requests end when nobody answers, or nobody waits for the answer any more. */
const createPlainClient = (baseURL?: string): AxiosInstance => {
  const client = create({ baseURL, timeout: TIME_LIMIT, timeoutErrorMessage: NETWORK_ERROR });
  persistInReading(client);
  client.interceptors.request.use((config) => {
    config.signal = waitingSignal();
    return config;
  });
  client.interceptors.response.use(refusePage, asUnanswered);
  return client;
};

/** The token is read anew for every request, so that one written by a sign-in counts from the next request on. */
const createClient = (tokenKey: StorageKey): AxiosInstance => {
  const client = createPlainClient(ENVIRONMENT.baseUrl);
  client.interceptors.request.use(async (config) => {
    const token = await localStorageHelper.getItemFromStorage(tokenKey);
    if (token) config.headers.set('authorization', token);
    config.askedAt = Date.now();
    // Blanks at the end of a text would be printed.
    config.data = trimmed(config.data);
    // Queries carry search texts and names.
    console.log('Request:', config.method, config.url?.split('?')[0]);
    return config;
  });
  client.interceptors.request.use(giveKey);
  client.interceptors.response.use(undefined, knowAgain);
  client.interceptors.response.use(undefined, askAgain(client, tokenKey));
  client.interceptors.response.use(undefined, acceptGone);
  return client;
};

/** Signs as the user: companies, industry types, and everything in the party app. */
export const userAuthFetch = createClient(StorageKeys.ACCESS_TOKEN);

/** Signs as the user in the open company. */
export const companyAuthFetch = createClient(StorageKeys.COMPANY_ACCESS_TOKEN);

/** The same for sharing, voucher access, line items and conversions, which may be served from elsewhere. */
export const companyAuthFetchStagging = createClient(StorageKeys.COMPANY_ACCESS_TOKEN);

/** For services that are not ours: they are told no token. */
export const outsideFetch = createPlainClient();

export const extractData = <Body>(reply: AxiosResponse<Body>): Body => reply.data;

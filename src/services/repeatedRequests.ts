import { type AxiosInstance, type InternalAxiosRequestConfig, isAxiosError } from 'axios';

/** When each record was first sent that no answer came to: it may have been made all the same. */
const unanswered = new Map<string, number>();

/** A proxy may answer with an error although the backend has done what was asked. */
export const isUnanswered = (failure: unknown): boolean =>
  isAxiosError(failure) && (!failure.response || [502, 503, 504].includes(failure.response.status));

/** Where the answer to a change gets lost, the change may be there all the same: whatever shows it has to look. */
export const lookIfUnanswered =
  (look: () => unknown) =>
  (failure: unknown): never => {
    if (isUnanswered(failure)) look();
    throw failure;
  };

const sendingTimes = new WeakMap<object, number>();

const describe = ({ url, data }: InternalAxiosRequestConfig) =>
  `${url} ${typeof data === 'string' ? data : JSON.stringify(data)}`;

/**
 * Whoever sends a record again because the answer got lost wants one record, not two: the backend is told how many
 * milliseconds ago the same was sent before, and then answers what the first attempt has made.
 */
export const tellRepeats = (client: AxiosInstance): AxiosInstance => {
  client.interceptors.request.use((config) => {
    if (config.method !== 'post') return config;
    const now = Date.now();
    const first = unanswered.get(describe(config));
    sendingTimes.set(config, first ?? now);
    if (first !== undefined) config.params = { sentBefore: now - first };
    return config;
  });
  client.interceptors.response.use(
    (reply) => {
      // What was made unheard may be the very thing that has been deleted: the same is then wanted anew.
      if (reply.config.method === 'delete') unanswered.clear();
      else unanswered.delete(describe(reply.config));
      return reply;
    },
    (failure: unknown) => {
      const config = isAxiosError(failure) ? failure.config : undefined;
      const sentAt = config && sendingTimes.get(config);
      if (config && sentAt !== undefined) {
        if (isUnanswered(failure)) unanswered.set(describe(config), sentAt);
        else unanswered.delete(describe(config));
      }
      return Promise.reject(failure);
    },
  );
  return client;
};

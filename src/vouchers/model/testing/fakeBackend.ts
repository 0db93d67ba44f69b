import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { onTestFinished, vi } from 'vitest';
import { companyAuthFetch, companyAuthFetchStagging, userAuthFetch } from '@/services/http';
import { localStorageHelper } from '@/services/localStorage';

export interface SentRequest {
  method?: string;
  url: string;
  body?: unknown;
}

/** What a reply function returns to refuse the request with this body. */
export const refused = (body: unknown = { error: { message: 'Not allowed' } }) => ({ refusal: body });

const isRefusal = (reply: unknown): reply is ReturnType<typeof refused> =>
  typeof reply === 'object' && reply !== null && 'refusal' in reply;

/** Answers all HTTP clients until the test ends, for the company "c1". Gives the list of what has been sent. */
export const fakeBackend = (replyTo: (request: SentRequest) => unknown): SentRequest[] => {
  const sent: SentRequest[] = [];
  const clients = [companyAuthFetch, companyAuthFetchStagging, userAuthFetch];
  const former = clients.map(({ defaults }) => defaults.adapter);

  const adapter = async (config: InternalAxiosRequestConfig) => {
    const request = { method: config.method, url: config.url ?? '', body: config.data && JSON.parse(config.data) };
    sent.push(request);
    const reply = await replyTo(request);
    const response = { config, headers: {}, status: 200, statusText: '', data: reply };
    if (!isRefusal(reply)) return response;
    throw new AxiosError(
      'Request failed with status code 422',
      'ERR_BAD_REQUEST',
      config,
      {},
      {
        ...response,
        status: 422,
        data: reply.refusal,
      },
    );
  };

  for (const { defaults } of clients) defaults.adapter = adapter;
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  onTestFinished(async () => {
    // Lists are loaded again behind the caller's back.
    await new Promise((settled) => setTimeout(settled));
    clients.forEach(({ defaults }, index) => {
      defaults.adapter = former[index];
    });
    vi.restoreAllMocks();
  });
  return sent;
};

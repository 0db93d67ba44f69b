import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { onTestFinished, vi } from 'vitest';
import { companyAuthFetch, companyAuthFetchStagging, outsideFetch, userAuthFetch } from '../http';

export interface SentRequest {
  method?: string;
  url: string;
  body?: unknown;
}

class Refused {
  constructor(
    readonly body: unknown,
    readonly status: number,
  ) {}
}

/** Return this from `replyTo` to refuse the request. */
export const refused = (body: unknown = { error: { message: 'Not allowed' } }, status = 422) =>
  new Refused(body, status);

/** Return this from `replyTo` to simulate a missing network. */
export const noNetwork = Symbol('no network');

/** Answers all HTTP clients and `fetch` until the test ends. Returns the list of requests that have been sent. */
export const fakeServer = (replyTo: (request: SentRequest) => unknown): SentRequest[] => {
  const sent: SentRequest[] = [];
  const ask = async (method: string | undefined, url: string, body?: string | null) => {
    const request = { method, url, body: body && JSON.parse(body) };
    sent.push(request);
    return replyTo(request);
  };

  const adapter = async (config: InternalAxiosRequestConfig) => {
    const reply = await ask(config.method, config.url ?? '', config.data);
    if (reply === noNetwork) throw new AxiosError('Network Error', 'ERR_NETWORK', config, { status: 0 });
    const response = { config, headers: {}, status: 200, statusText: '', data: reply };
    if (!(reply instanceof Refused)) return response;
    const { status, body: data } = reply;
    const message = `Request failed with status code ${status}`;
    throw new AxiosError(message, 'ERR_BAD_REQUEST', config, {}, { ...response, status, data });
  };

  const clients = [companyAuthFetch, companyAuthFetchStagging, userAuthFetch, outsideFetch];
  const former = clients.map(({ defaults }) => defaults.adapter);
  for (const { defaults } of clients) defaults.adapter = adapter;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    const reply = await ask(init?.method, String(url), init?.body as string);
    if (reply === noNetwork) throw new TypeError('Failed to fetch');
    return reply instanceof Refused ? Response.json(reply.body, { status: reply.status }) : Response.json(reply);
  });
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  onTestFinished(async () => {
    // Lists may still be reloading in the background.
    await new Promise((settled) => setTimeout(settled));
    clients.forEach(({ defaults }, index) => {
      defaults.adapter = former[index];
    });
    vi.restoreAllMocks();
  });
  return sent;
};

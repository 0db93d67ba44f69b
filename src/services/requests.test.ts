import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { AxiosError, CanceledError, type InternalAxiosRequestConfig } from 'axios';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { fetchDataFromServer, requestType } from './backendService';
import { checkForErrors, reasonOf, reasons } from './errors';
import { companyAuthFetch, companyAuthFetchStagging, extractData, outsideFetch, userAuthFetch } from './http';
import { localStorageHelper, type StorageKey, StorageKeys } from './localStorage';
import { sentWith } from './requestKeys';
import { beginWaiting } from './waiting';

/** Answers a GET with the request's headers, and other requests with the status and body that they contain. */
const server = createServer(async (request, response) => {
  const chunks = await request.toArray();
  const { status, reply } = request.method === 'GET' ? { status: 200, reply: '' } : JSON.parse(chunks.join(''));
  response.writeHead(status, { 'content-type': 'application/json' });
  response.end(reply || JSON.stringify(request.headers));
});
let baseURL: string;
const tokens: Partial<Record<StorageKey, string>> = {};

beforeAll(async () => {
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  baseURL = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => server.close());
beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockImplementation(async (key) => tokens[key] ?? null);
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
});

test('each client sends the stored token unchanged, and no header without one', async () => {
  const sentBy = (client: typeof userAuthFetch) => client.get('/x', { baseURL }).then(extractData);

  expect(await sentBy(userAuthFetch)).not.toHaveProperty('authorization');
  expect(await sentBy(companyAuthFetch)).not.toHaveProperty('authorization');

  tokens[StorageKeys.ACCESS_TOKEN] = 'user-token';
  tokens[StorageKeys.COMPANY_ACCESS_TOKEN] = 'company-token';
  expect(await sentBy(userAuthFetch)).toHaveProperty('authorization', 'user-token');
  expect(await sentBy(companyAuthFetch)).toHaveProperty('authorization', 'company-token');
  expect(await sentBy(companyAuthFetchStagging)).toHaveProperty('authorization', 'company-token');
});

test('the log holds the path of a request, not what was searched for', async () => {
  await userAuthFetch.get('/parties?searchText=Asha', { baseURL });
  const logged = vi.mocked(console.log).mock.calls.flat().join(' ');
  expect(logged).toContain('/parties');
  expect(logged).not.toContain('Asha');
});

test('texts are sent without spaces at their ends, except where the spaces are intended', async () => {
  const adapter = async (config: InternalAxiosRequestConfig) => {
    return { config, data: JSON.parse(config.data), status: 200, statusText: '', headers: {} };
  };
  const meant = { password: ' open sesame ', rateCode: { separator: ' ' } };
  const body = { ...meant, notes: [' Two\n lines \n'], party: { name: 'Asha ', city: null }, total: 5 };
  const sent = await userAuthFetch.post('/x', body, { adapter }).then(extractData);
  expect(sent).toEqual({ ...meant, notes: ['Two\n lines'], party: { name: 'Asha', city: null }, total: 5 });
});

test('the sign-in page of a public Wi-Fi counts as no reply, to a GET and to a POST', async () => {
  const adapter = async (config: InternalAxiosRequestConfig) => {
    return { config, data: '\n<!DOCTYPE html><title>Welcome</title>', status: 200, statusText: '', headers: {} };
  };
  for (const method of ['get', 'post']) {
    const failure = await companyAuthFetch('/parties', { method, adapter }).catch((reason: unknown) => reason);
    expect([reasonOf(failure), checkForErrors(failure)]).toEqual([reasons.noAnswer, 'Network Error']);
  }
});

test('every change is sent with the key of its record and a rising number', async () => {
  const keys: string[] = [];
  const adapter = async (config: InternalAxiosRequestConfig) => {
    keys.push(String(config.headers.get('Idempotency-Key')));
    return { config, data: {}, status: 200, statusText: '', headers: {} };
  };
  for (const id of [1, 2, 1]) await companyAuthFetch.put(`/parties/${id}`, {}, { adapter });
  await companyAuthFetch.post('/parties', {}, { adapter, ...sentWith('form') });
  await companyAuthFetch.get('/parties', { adapter });
  const records = keys.map((key) => key.replace(/\.\d+$/, ''));
  expect(records).toEqual([records[0], expect.not.stringContaining(records[0]), records[0], 'form', 'undefined']);
  const numbers = keys.slice(0, 4).map((key) => Number(key.split('.').at(-1)));
  expect(numbers).toEqual([0, 1, 2, 3].map((step) => numbers[0] + step));
});

test('a repeated POST has the key of the first one, unless that has been answered', async () => {
  const keys: string[] = [];
  const post = (text: string, status?: number) => {
    const adapter = async (config: InternalAxiosRequestConfig) => {
      keys.push(String(config.headers.get('Idempotency-Key')).replace(/\.\d+$/, ''));
      const response = { config, data: {}, status: status ?? 0, statusText: '', headers: {} };
      if (status === 200) return response;
      throw new AxiosError('No', undefined, config, {}, status ? response : undefined);
    };
    return companyAuthFetch.post('/notes', { text }, { adapter }).catch(() => undefined);
  };
  await post('Paid');
  await post('Paid', 502);
  await Promise.all([post('Paid', 200), post('Paid', 200), post('Late', 422)]);
  await post('Late', 200);
  const [first, again, answered, ...others] = keys;
  expect([again, answered]).toEqual([first, first]);
  expect(new Set([first, ...others]).size).toBe(4);
});

test.each([
  ['the backend', companyAuthFetch],
  ['an external service', outsideFetch],
])('after the user stops waiting for %s, the same request can be sent again', async (_, client) => {
  const sent: unknown[] = [];
  const silence = (config: InternalAxiosRequestConfig) => {
    sent.push(config.url);
    return new Promise<never>((_resolve, reject) => {
      config.signal?.addEventListener?.('abort', () => reject(new CanceledError(undefined, config)));
    });
  };
  for (const isRepeated of [false, true]) {
    const wait = beginWaiting();
    const post = client.post('/bills', { total: 5 }, { adapter: silence });
    await vi.waitFor(() => expect(sent).toHaveLength(isRepeated ? 2 : 1));
    wait.stop();
    wait.end();
    expect(checkForErrors(await post.catch((failure: unknown) => failure))).toBe('Network Error');
  }
  expect(sent).toHaveLength(2);
});

test.each([
  [422, '{"error":{"message":"Invalid data"}}', 'Invalid data'],
  [422, '{"error":{"message":[{"name":"taken"},{"code":"short"}]}}', '{"name":"taken"}'],
  [422, '{"error":{"message":["Name is taken"]}}', 'Name is taken'],
  [500, '<html>Bad gateway</html>', ''],
  [401, '{"error":{"message":"No such token"}}', 'Please relogin to app'],
  [503, '{"error":{"message":"Back at nine"}}', 'Server not responding'],
])('a client refused with %i %s shows the user "%s"', async (status, reply, text) => {
  const failure = await userAuthFetch.post('/x', { status, reply }, { baseURL }).catch((reason) => reason);
  expect(checkForErrors(failure)).toBe(text);
});

test('deleting a record that no longer exists succeeds, as the reply to a first attempt may have been lost', async () => {
  const remove = (status: number) =>
    companyAuthFetch.delete('/x', { baseURL, data: { status, reply: '{"error":{}}' } });
  await expect(remove(404).then(extractData)).resolves.toEqual({});
  await expect(remove(403)).rejects.toThrow('403');
});

test.each([
  [200, '{"error":{"message":"Invalid data"}}', 'Invalid data'],
  [403, '{"error":{"message":"Wrong password"}}', 'Wrong password'],
  [403, '{"accessToken":{}}', 'Something went wrong'],
  [500, '{"error":{"message":"Cannot read x of null"}}', 'Something went wrong'],
  [502, '<html>Bad gateway</html>', 'Something went wrong'],
  [200, '<html>Log in to this network</html>', 'Network Error'],
])('fetchDataFromServer fails on %i %s with "%s"', async (status, reply, text) => {
  await expect(fetchDataFromServer(requestType.POST, baseURL, { status, reply })).rejects.toBe(text);
});

test('fetchDataFromServer sends JSON without a token, and tells a missing network from a refusal', async () => {
  const headers = await fetchDataFromServer<Record<string, string>>(requestType.GET, baseURL);
  expect(headers).toMatchObject({ 'content-type': 'application/json', accept: 'application/json' });
  expect(headers).not.toHaveProperty('authorization');
  await expect(fetchDataFromServer(requestType.GET, 'http://127.0.0.1:1')).rejects.toBe('Network Error');
});

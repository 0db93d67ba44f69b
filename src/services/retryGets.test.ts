import { create } from 'axios';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { retryGets } from './retryGets';

let now = Date.now();
beforeEach(() => {
  // The module remembers when data last arrived. The tests are too far apart in time to affect each other.
  vi.useFakeTimers({ now: (now += 1_000_000) });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * A client on a fake network. `fates` lists how its attempts end, one after the other: with a reply after so many
 * milliseconds, half a reply, a web page, a failure, or nothing at all. `sentAt` lists the seconds at which they were
 * sent.
 */
const clientOnLine = (...fates: (number | 'breaks' | 'page' | 'fails' | 'silent')[]) => {
  const sentAt: number[] = [];
  const begun = Date.now();
  const meetFate = (request: unknown) => {
    sentAt.push((Date.now() - begun) / 1000);
    const fate = fates.shift() ?? 'silent';
    return new Promise<Response>((resolve, reject) => {
      const { signal } = request as Request;
      signal.addEventListener('abort', () => reject(signal.reason as Error));
      if (fate === 'fails') reject(new TypeError('Failed to fetch'));
      if (fate === 'breaks') resolve(new Response('"aft', { headers: { 'content-type': 'application/json' } }));
      if (fate === 'page') resolve(new Response('<html>', { headers: { 'content-type': 'text/html' } }));
      if (typeof fate === 'number') setTimeout(() => resolve(Response.json(`after ${fate}`)), fate);
    });
  };
  vi.spyOn(globalThis, 'fetch').mockImplementation(meetFate);
  const client = create({ adapter: 'fetch', baseURL: 'http://backend' });
  retryGets(client);
  return { client, sentAt };
};

test.each([
  ['is sent once if it is answered at once', [100], 'after 100', [0]],
  ['is repeated until an attempt is answered', ['silent', 'silent', 100], 'after 100', [0, 4, 11]],
  [
    'is repeated after half a reply, which a phone may take for a whole one',
    ['silent', 'breaks', 100],
    'after 100',
    [0, 4, 8],
  ],
  ['is not repeated after a sign-in page, which would only come again', ['silent', 'page'], '<html>', [0, 4]],
  ['is repeated on a slow connection, but its first attempt can still be answered', [10_000], 'after 10000', [0, 4]],
  ['is not repeated if the connection is down', ['fails'], 'Network Error', [0]],
  ['is given up after five attempts without a reply', [], 'Network Error', [0, 4, 11, 21, 36]],
] as const)('a GET request %s', async (_line, fates, end, tries) => {
  const { client, sentAt } = clientOnLine(...fates);
  const answer = client.get('/x').then(
    ({ data }) => data,
    (failure: Error) => failure.message,
  );
  await vi.advanceTimersByTimeAsync(60_000);
  expect([await answer, sentAt]).toEqual([end, tries]);
});

test.each([
  ['is slow, only one is repeated', [6000, 12_000, 18_000, 'silent'], [6, 12, 18], [0, 0, 0, 4]],
  [
    'has died, one is repeated first, and the others as soon as it is answered',
    ['silent', 'silent', 'silent', 100, 100, 100],
    [4.1, 4.2, 4.2],
    [0, 0, 0, 4, 4.1, 4.1],
  ],
] as const)('of several GET requests over a connection that %s', async (_line, fates, answers, tries) => {
  const { client, sentAt } = clientOnLine(...fates);
  const begun = Date.now();
  const answeredAt = Promise.all(
    ['/x', '/y', '/z'].map((path) => client.get(path).then(() => (Date.now() - begun) / 1000)),
  );
  await vi.advanceTimersByTimeAsync(60_000);
  expect([await answeredAt, sentAt]).toEqual([answers, tries]);
});

test('on a network that has long been silent, a new request brings back the shortest pause before a repetition', async () => {
  const { client, sentAt } = clientOnLine('silent', 'silent', 'silent', 'silent', 'silent', 100, 100);
  const first = client.get('/x');
  await vi.advanceTimersByTimeAsync(25_000);
  const second = client.get('/y');
  await vi.advanceTimersByTimeAsync(5000);
  expect((await Promise.all([first, second])).map(({ data }) => data)).toEqual(['after 100', 'after 100']);
  expect(sentAt).toEqual([0, 4, 11, 21, 25, 29, 29.1]);
});

test('a request whose connection alone has died is repeated while others are answered', async () => {
  const { client, sentAt } = clientOnLine('silent', ...Array<number>(6).fill(100));
  const lost = client.get('/x').then(({ data }) => data);
  for (let others = 0; others < 5; others += 1) {
    await vi.advanceTimersByTimeAsync(3000);
    void client.get('/y');
  }
  await vi.advanceTimersByTimeAsync(300);
  expect([await lost, sentAt]).toEqual(['after 100', [0, 3, 6, 9, 12, 12.1, 15]]);
});

test('a request that fails without a reply does not delay the repetition of others', async () => {
  const { client, sentAt } = clientOnLine('silent', 'fails', 'silent', 100);
  const first = client.get('/x');
  await vi.advanceTimersByTimeAsync(3000);
  await expect(client.get('/y')).rejects.toThrow('Network Error');
  await vi.advanceTimersByTimeAsync(9000);
  expect([(await first).data, sentAt]).toEqual(['after 100', [0, 3, 4, 11]]);
});

test('a request that changes something is sent only once', async () => {
  const { client, sentAt } = clientOnLine('silent', 100);
  void client.post('/x').catch(() => undefined);
  await vi.advanceTimersByTimeAsync(50_000);
  expect(sentAt).toEqual([0]);
});

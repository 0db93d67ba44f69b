import { create } from 'axios';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { persistInReading } from './persistentReads';

let now = Date.now();
beforeEach(() => {
  // What one test has heard lies far behind the next one.
  vi.useFakeTimers({ now: (now += 1_000_000) });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** A client whose tries meet these fates one after the other: an answer after so many milliseconds, a failure, or silence. */
const clientOnLine = (...fates: (number | 'fails' | 'silent')[]) => {
  const sentAt: number[] = [];
  const begun = Date.now();
  const meetFate = (request: unknown) => {
    sentAt.push((Date.now() - begun) / 1000);
    const fate = fates.shift() ?? 'silent';
    return new Promise<Response>((resolve, reject) => {
      const { signal } = request as Request;
      signal.addEventListener('abort', () => reject(signal.reason as Error));
      if (fate === 'fails') reject(new TypeError('Failed to fetch'));
      if (typeof fate === 'number') setTimeout(() => resolve(Response.json(`after ${fate}`)), fate);
    });
  };
  vi.spyOn(globalThis, 'fetch').mockImplementation(meetFate);
  const client = create({ adapter: 'fetch', baseURL: 'http://backend' });
  persistInReading(client);
  return { client, sentAt };
};

test.each([
  ['is answered at once', [100], 'after 100', [0]],
  ['has died, with all that was sent in its first seconds', ['silent', 'silent', 100], 'after 100', [0, 4, 11]],
  ['belongs to a slow server, which is not cut short', [10_000], 'after 10000', [0, 4]],
  ['is down', ['fails'], 'Network Error', [0]],
  ['stays dead', [], 'Network Error', [0, 4, 11, 21, 36]],
] as const)('what is read on a line that %s', async (_line, fates, end, tries) => {
  const { client, sentAt } = clientOnLine(...fates);
  const answer = client.get('/x').then(
    ({ data }) => data,
    ({ message }) => message,
  );
  await vi.advanceTimersByTimeAsync(60_000);
  expect([await answer, sentAt]).toEqual([end, tries]);
});

test('what changes something is sent once', async () => {
  const { client, sentAt } = clientOnLine('silent', 100);
  void client.post('/x').catch(() => undefined);
  await vi.advanceTimersByTimeAsync(50_000);
  expect(sentAt).toEqual([0]);
});

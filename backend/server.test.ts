import { once } from 'node:events';
import { connect } from 'node:net';
import { gunzipSync } from 'node:zlib';

import { range } from 'es-toolkit';
import { afterAll, expect, test, vi } from 'vitest';

import { startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

test('a long reply is compressed for callers who support it', async () => {
  const { companyId, companyToken } = await backend.openCompany();
  const ask = (headers = {}) =>
    backend.server.inject({
      url: `/api/i-companies/${companyId}/accounts`,
      headers: { authorization: companyToken, ...headers },
    });
  const plain = await ask();
  const packed = await ask({ 'accept-encoding': 'gzip, deflate, br' });
  expect(packed.headers['content-encoding']).toBe('gzip');
  expect(packed.rawPayload.length).toBeLessThan(plain.rawPayload.length / 3);
  expect(JSON.parse(gunzipSync(packed.rawPayload).toString())).toEqual(plain.json());
});

test('an app from another origin can send requests and read errors', async () => {
  const origin = 'http://localhost:8081';
  const url = '/api/i-users/1/companies';
  const asked = { origin, 'access-control-request-method': 'PUT', 'access-control-request-headers': 'authorization' };
  const { headers } = await backend.server.inject({ method: 'OPTIONS', url, headers: asked });
  expect(headers['access-control-allow-methods']).toContain('PUT');
  expect(headers['access-control-allow-headers']).toContain('authorization');
  const refusal = await backend.server.inject({ url, headers: { origin } });
  expect([refusal.statusCode, refusal.headers['access-control-allow-origin']]).toEqual([401, '*']);
});

test('a user who sends many requests at once, or hangs up on them, keeps nobody waiting', async () => {
  const [busy, other] = [await backend.openCompany(), await backend.openCompany()];
  const done: string[] = [];
  const ask = ({ company, phone }: typeof busy) => company('GET', '~/accounts').then(() => done.push(phone));
  await Promise.all([...range(50).map(() => ask(busy)), ask(other)]);
  expect(done).toHaveLength(51);
  expect(done.indexOf(other.phone)).toBeLessThan(25);

  const address = await backend.server.listen({ port: 0, host: '127.0.0.1' });
  const get = (signal?: AbortSignal) =>
    fetch(`${address}/api/i-companies/${busy.companyId}/accounts`, {
      headers: { authorization: busy.companyToken },
      signal,
    });
  const hangUp = new AbortController();
  const left = range(50).map(() => get(hangUp.signal));
  await Promise.race(left);
  hangUp.abort();
  await Promise.allSettled(left);
  expect((await get()).status).toBe(200);

  const head = `/api/i-companies/${busy.companyId}/accounts HTTP/1.1\r\nhost: x\r\nauthorization: ${busy.companyToken}\r\n`;
  let arrived = 0;
  backend.server.server.on('request', () => (arrived += 1));
  const dial = async (text: string, lines: number, requests: number) => {
    arrived = 0;
    const dialled = range(lines).map(() => connect(Number(new URL(address).port), '127.0.0.1'));
    for (const line of dialled) line.write(text);
    await vi.waitUntil(() => arrived === requests);
    return dialled;
  };
  // Each connection carries 20 requests at once, and then breaks off.
  for (const line of await dial(`GET ${head}\r\n`.repeat(20), 2, 40)) line.destroy();
  expect((await get()).status).toBe(200);
  const halfSent = await dial(`POST ${head}content-type: application/json\r\ncontent-length: 99\r\n\r\n{`, 6, 6);
  expect((await get()).status).toBe(200);
  for (const line of halfSent) line.destroy();

  let answered = 0;
  backend.server.server.on('request', (_request, reply) => reply.on('finish', () => (answered += 1)));
  const flood = range(100).map(() => connect(Number(new URL(address).port), '127.0.0.1'));
  for (const line of flood) line.write(`GET ${head}\r\n`.repeat(50));
  await vi.waitUntil(() => answered > 0);
  const before = answered;
  await fetch(`${address}/api/configurations/taxes`);
  expect(answered - before).toBeLessThan(25);
  for (const line of flood) line.destroy();
});

test('a backend stops at once, even while it is drawing a PDF', async () => {
  const stopped = startBackend();
  const { companyId, companyToken: authorization } = await stopped.openCompany();
  const address = await stopped.server.listen({ port: 0, host: '127.0.0.1' });
  const items = [{ data: { itemName: 'साड़ी', numericSkuBarcode: 1000000001 }, qty: 3000 }];
  const paper = fetch(`${address}/api/i-companies/${companyId}/sku-bar-code`, {
    method: 'POST',
    headers: { authorization, 'content-type': 'application/json' },
    body: JSON.stringify({ items, template: 'A4-65' }),
  });
  await once(stopped.server.server, 'request');
  await Promise.all([expect(paper).rejects.toThrow(), stopped.stop()]);
});

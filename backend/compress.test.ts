import { gunzipSync } from 'node:zlib';

import { afterAll, expect, test } from 'vitest';

import { startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

test('a long reply travels packed to callers who can unpack it, and says the same', async () => {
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

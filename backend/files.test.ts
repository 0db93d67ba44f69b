import { once } from 'node:events';
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { Agent, type IncomingMessage, request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { json } from 'node:stream/consumers';

import { afterAll, expect, test } from 'vitest';

import { startBackend } from './testing';

const appFolder = mkdtempSync(join(tmpdir(), 'pavora-app-'));
const hashed = `_expo/index-${'a1'.repeat(16)}.js`;
mkdirSync(join(appFolder, '_expo'));
writeFileSync(join(appFolder, 'index.html'), '<p>Pavora</p>');
writeFileSync(join(appFolder, hashed), 'plain');
writeFileSync(join(appFolder, `${hashed}.br`), 'packed');

const backend = startBackend({ staticDir: appFolder });
afterAll(backend.stop);

const upload = async (fileType: string) => {
  const { company } = await backend.openCompany();
  const { signedUrl, url } = (await company('POST', '~/aws/signed-url', { fileType })).body;
  const put = (payload: string | Buffer = 'bytes') =>
    backend.server.inject({ method: 'PUT', url: signedUrl, headers: { 'content-type': fileType }, payload });
  return { put, get: () => backend.server.inject({ url }) };
};

test.each([
  ['image/png', 'image/png', 'inline'],
  ['pdf', 'application/pdf', 'inline'],
  ['xlsx', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'attachment'],
  ['text/html', 'application/octet-stream', 'attachment'],
  ['image/svg+xml', 'application/octet-stream', 'attachment'],
])('a file sent as %s comes back as %s, %s', async (fileType, contentType, disposition) => {
  const { put, get } = await upload(fileType);
  expect((await get()).statusCode).toBe(404);
  expect((await put()).statusCode).toBe(200);
  const { headers, body } = await get();
  expect(body).toBe('bytes');
  expect(headers).toMatchObject({
    'content-type': contentType,
    'content-disposition': disposition,
    'x-content-type-options': 'nosniff',
  });
  expect((await put()).statusCode).toBe(403);
});

test('a small file that would unpack into a huge picture is refused', async () => {
  const { put, get } = await upload('image/png');
  const size = Buffer.alloc(8);
  size.writeUInt32BE(23_000, 0);
  size.writeUInt32BE(23_000, 4);
  const reply = await put(Buffer.concat([Buffer.from('89504e470d0a1a0a0000000d49484452', 'hex'), size]));
  expect(reply.json().error.message).toContain('too many points');
  expect((await get()).statusCode).toBe(404);
});

test('the URL of a stored picture has the host under which the backend is reached', async () => {
  const { companyId, companyToken: authorization } = await backend.openCompany();
  const ask = async (method: 'GET' | 'POST', host: string, path: string, payload?: object) => {
    const url = `/api/i-companies/${companyId}/${path}`;
    return (await backend.server.inject({ method, url, headers: { authorization, host }, payload })).json();
  };
  const { url } = await ask('POST', 'localhost:8080', 'aws/signed-url', { fileType: 'image/png' });
  const { id: itemGroupId } = await ask('POST', 'localhost:8080', 'item-groups', { isBasicGroup: true, hsn: '6205' });
  const images = [{ name: 'a.png', url, fileType: 'image/png' }];
  // Texts that only look like the URL of a file are not changed.
  const texts = { name: '/files/shirt', description: `"url":"/files/", see ${url}` };
  await ask('POST', 'localhost:8080', 'items', { ...texts, unit: 'pcs', itemGroupId, images });
  const { data } = await ask('GET', '192.168.1.5:9000', 'items/page/1');
  expect(data[0].images[0].url).toBe(url.replace('localhost:8080', '192.168.1.5:9000'));
  expect(data[0]).toMatchObject(texts);
});

test('a file that is too large is refused with a message, and the same connection then takes a smaller one', async () => {
  const { company } = await backend.openCompany();
  const { signedUrl } = (await company('POST', '~/aws/signed-url', { fileType: 'image/png' })).body;
  const origin = await backend.server.listen({ port: 0, host: '127.0.0.1' });
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  const put = async (file: Buffer) => {
    const sent = request(new URL(new URL(signedUrl).pathname, origin), { method: 'PUT', agent }).end(file);
    const [reply] = (await once(sent, 'response')) as [IncomingMessage];
    return json(reply);
  };
  const refusal = { statusCode: 413, message: 'This is too large to be sent' };
  expect(await put(Buffer.alloc(21 * 1024 * 1024))).toMatchObject({ error: refusal });
  expect(await put(Buffer.from('bytes'))).toEqual({ success: true });
  agent.destroy();
});

test('the app is served compressed, with its page for every route, and no file outside its folder is served', async () => {
  const get = (url: string, headers = {}) => backend.server.inject({ url, headers });
  const script = await get(`/${hashed}`, { 'accept-encoding': 'gzip, br' });
  expect(script.body).toBe('packed');
  expect(script.headers).toMatchObject({
    'content-encoding': 'br',
    'cache-control': expect.stringContaining('immutable'),
  });
  expect((await get(`/${hashed}`)).body).toBe('plain');
  expect((await get('/')).body).toBe('<p>Pavora</p>');
  expect((await get('/shared-voucher/5', { accept: 'text/html' })).body).toBe('<p>Pavora</p>');
  expect((await get('/..%2f..%2fetc/passwd')).statusCode).toBe(404);
  expect((await get('/api/nothing')).json().error.statusCode).toBe(404);
});

import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { fileActions, type FileToUpload } from './fileActions';
import { companyAuthFetch } from './http';
import { localStorageHelper } from './localStorage';

/** A file store that answers with the status in the URL, and remembers the request. */
let received: { method?: string; headers: NodeJS.Dict<string | string[]>; body: string } | undefined;
const store = createServer(async (request, response) => {
  const chunks = await request.toArray();
  received = { method: request.method, headers: request.headers, body: Buffer.concat(chunks).toString() };
  response.writeHead(Number(request.url?.slice(1))).end();
});
let storeUrl: string;
let bill: FileToUpload;

beforeAll(async () => {
  await new Promise<void>((listening) => store.listen(0, '127.0.0.1', listening));
  storeUrl = `http://127.0.0.1:${(store.address() as AddressInfo).port}`;
  const uri = URL.createObjectURL(new Blob(['bill'], { type: 'application/pdf' }));
  bill = { fileName: 'bill.pdf', type: 'application/pdf', uri };
});
afterAll(() => store.close());
beforeEach(() => {
  received = undefined;
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
});

const nameAddress = (status: number) =>
  vi.spyOn(companyAuthFetch, 'post').mockResolvedValue({ data: { signedUrl: `${storeUrl}/${status}`, url: 'public' } });

test('a file is uploaded to the URL that the backend returns, without a token', async () => {
  const post = nameAddress(200);
  const fractions: number[] = [];
  const result = await fileActions.upload({ fileData: bill, onProgress: (fraction) => fractions.push(fraction) });

  expect(post).toHaveBeenCalledWith('/i-companies/c1/aws/signed-url', { fileType: 'application/pdf' });
  expect(received).toMatchObject({ method: 'PUT', headers: { 'content-type': 'application/pdf' }, body: 'bill' });
  expect(received?.headers).not.toHaveProperty('authorization');
  expect(fractions.at(-1)).toBe(1);
  expect(result.signedURLresponse.url).toBe('public');
});

test.each([201, 204, 403])('an upload that the file store answers with %i has failed', async (status) => {
  nameAddress(status);
  await expect(fileActions.upload({ fileData: bill })).rejects.toBeUndefined();
});

test('a file without a type is refused before anything is sent', async () => {
  const post = nameAddress(200);
  post.mockClear();
  await expect(fileActions.upload({ fileData: { ...bill, type: '' } })).rejects.toThrow('Invalid file');
  expect(post).not.toHaveBeenCalled();
});

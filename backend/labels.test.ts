import { readFileSync } from 'node:fs';
import { inflateSync } from 'node:zlib';

import { afterAll, expect, test } from 'vitest';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';

import { startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

/** Draws the bars of each page as a printer would, at 288 dots per inch. */
const printPages = (pdf: Buffer): ImageData[] => {
  const SCALE = 4;
  const [width, height] = [596 * SCALE, 842 * SCALE];
  const streams = pdf.toString('latin1').matchAll(/\/FlateDecode\s*>>\s*stream\n([^]*?)\nendstream/g);
  const pages = [...streams]
    .map(([, packed]) => inflateSync(Buffer.from(packed, 'latin1')).toString('latin1'))
    .filter((commands) => / re$/m.test(commands));
  return pages.map((commands) => {
    const data = new Uint8ClampedArray(width * height * 4).fill(255);
    for (const [, x, y, wide, tall] of commands.matchAll(/^([\d.]+) ([\d.]+) ([\d.]+) ([\d.]+) re$/gm)) {
      const [left, top, right, bottom] = [+x, +y, +x + +wide, +y + +tall].map((length) => Math.round(length * SCALE));
      for (let row = top; row < bottom; row += 1) {
        for (let at = row * width + left; at < row * width + right; at += 1) data.set([0, 0, 0], at * 4);
      }
    }
    return { data, width, height, colorSpace: 'srgb' } as ImageData;
  });
};

test('a scanner can read every printed label', async () => {
  const wasm = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });
  const { company } = await backend.openCompany();
  const [{ template }] = (await company('GET', '~/sku-templates')).body;
  const label = (itemName: string, numericSkuBarcode: number | '', skuBarcode = '', qty: number | string = 1) => ({
    data: { itemName, description: 'Pure cotton,\nhand washed', numericSkuBarcode, skuBarcode },
    qty,
  });
  const codes = Array.from({ length: 68 }, (_, index) => 1000000001 + index);
  const items = [label('कुर्ता', '', 'KUR-7/B', '2'), ...codes.map((code) => label('Shirt', code))];

  const { body } = await company('POST', '~/sku-bar-code', { items, template });
  const file = await backend.server.inject({ url: new URL(body.response).pathname });
  const pages = printPages(file.rawPayload);
  const found = await Promise.all(
    pages.map((page) => readBarcodes(page, { formats: ['Code128'], maxNumberOfSymbols: 65 })),
  );
  expect(found.map(({ length }) => length)).toEqual([65, 5]);
  const texts = found.flat().map(({ text }) => text);
  expect(texts.toSorted()).toEqual([...codes.map(String), 'KUR-7/B', 'KUR-7/B']);
});

test.each([
  ['', 'Print quantity of Shirt is not a whole number up to 9999'],
  ['2.5', 'Print quantity of Shirt is not a whole number up to 9999'],
  ['0', 'Please enter a print quantity'],
  ['9999', 'Please print at most 3000 labels at once'],
])('a print quantity of "%s" is refused', async (qty, message) => {
  const { company } = await backend.openCompany();
  const items = [{ data: { itemName: 'Shirt', numericSkuBarcode: 1000000001 }, qty }];
  const { status, body } = await company('POST', '~/sku-bar-code', { items, template: 'A4-65' });
  expect([status, body.error.message]).toEqual([422, message]);
});

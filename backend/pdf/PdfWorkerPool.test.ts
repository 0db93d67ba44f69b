import { range } from 'es-toolkit';
import { afterAll, afterEach, expect, test, vi } from 'vitest';

import { labelSheets } from '../labels';
import { PdfWorkerPool } from './PdfWorkerPool';

const pool = new PdfWorkerPool();
afterAll(() => pool.close());
afterEach(() => void vi.useRealTimers());

const print = (companyId: string, count = 1, whenDone = (_act: () => void) => {}) => {
  const label = { title: 'कांजीवरम साड़ी', description: '', barcode: '1000000001', codes: '' };
  return pool.draw({ companyId, whenDone }, 'labels', labelSheets[0], Array(count).fill(label));
};

test('a PDF does not wait until all earlier PDFs of another company are drawn', async () => {
  const done: string[] = [];
  const busy = range(12).map((index) => print('busy', 65).then(() => done.push(`busy ${index}`)));
  await Promise.all([...busy, print('other').then(() => done.push('other'))]);
  expect(done).toHaveLength(13);
  expect(done.indexOf('other')).toBeLessThan(8);
});

test('a PDF that takes too long is refused, and the next one is still drawn', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const endless = print('busy', 200_000);
  vi.advanceTimersByTime(60_000);
  await expect(endless).rejects.toThrow('This is too long to be printed');
  vi.useRealTimers();
  expect(Buffer.from(await print('busy')).toString('latin1', 0, 4)).toBe('%PDF');
});

test('PDFs that nobody waits for any more do not hold up a colleague', { timeout: 20_000 }, async () => {
  const leave: (() => void)[] = [];
  for (const count of Array(6).fill(200_000)) print('busy', count, (act) => leave.push(act)).catch(() => undefined);
  leave.forEach((act) => act());
  expect(await print('busy')).toBeDefined();
});

import { expect, test, vi } from 'vitest';
import { showAlert } from '@/platform/showAlert';
import { storeFile } from '@/services/fileActions';
import { countReset } from '@/services/resets';
import { storeUploads } from './storeUploads';

vi.mock('@/platform/showAlert');
vi.mock('@/services/fileActions');

const [CANCEL, TRY_AGAIN] = [0, 1];

/** Uploads three pages and an unreadable file. Later pages finish first, and the second page fails `losses` times. */
const storePages = (losses: number, answers: number[], isWanted?: () => boolean) => {
  let lost = 0;
  const pages = ['1', '2', '3'].map((fileName) => ({ fileName, type: 'image/jpeg', uri: '' }));
  vi.mocked(storeFile).mockImplementation(async ({ fileName, type }) => {
    await new Promise((done) => setTimeout(done, 30 - 10 * Number(fileName)));
    if (fileName === '2' && (lost += 1) <= losses) throw new Error('Network Error');
    return { name: fileName, url: fileName, fileType: type };
  });
  vi.mocked(showAlert)
    .mockReset()
    .mockImplementation((_title, _text, buttons) => buttons?.[answers.shift()!].onPress?.());
  return storeUploads([...pages, { fileName: 'unreadable', type: '', uri: '' }], isWanted);
};

test.each([
  ['that arrive in another order', 0, [], '123'],
  ['of which one arrives at the third try', 2, [TRY_AGAIN, TRY_AGAIN], '123'],
  ['of which one is given up', 2, [TRY_AGAIN, CANCEL], '13'],
])('pages %s keep the order in which they were picked', async (_case, losses, answers, order) => {
  const asked = answers.length;
  const stored = await storePages(losses, [...answers]);
  expect(stored.map(({ name }) => name).join('')).toBe(order);
  expect(showAlert).toHaveBeenCalledTimes(asked);
});

test('the user is not asked about failed uploads after leaving the form or the company', async () => {
  await storePages(1, [], () => false);
  const left = storePages(1, []);
  countReset('company');
  await left;
  expect(showAlert).not.toHaveBeenCalled();
});

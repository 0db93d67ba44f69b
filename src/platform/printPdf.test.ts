import { printAsync } from 'expo-print';
import { beforeEach, expect, test, vi } from 'vitest';
import { fetchToCache } from './fetchFile';
// The extension `.ts` imports the phone's version. Without it, the test would get the browser's.
import { printPdf } from './printPdf.ts';

vi.mock('expo-print', () => ({ printAsync: vi.fn(async () => undefined) }));
vi.mock('./fetchFile', () => ({ fetchToCache: vi.fn(async (_address: string, name: string) => `file:///${name}`) }));

beforeEach(() => void vi.clearAllMocks());

const bill = { address: 'https://files.test/ab12', name: 'GS/26/7.pdf', isWanted: () => true };

test('the print dialog gets a file named after the voucher, unless the user has left the screen by then', async () => {
  await printPdf({ ...bill, isWanted: () => false });
  expect(printAsync).not.toHaveBeenCalled();
  await printPdf(bill);
  expect(printAsync).toHaveBeenCalledWith({ uri: 'file:///GS-26-7.pdf' });
});

test('without a connection no print dialog opens, and closing the dialog is not an error', async () => {
  vi.mocked(fetchToCache).mockRejectedValueOnce(new Error('Unable to resolve host'));
  await expect(printPdf(bill)).rejects.toThrow('Unable to resolve host');
  expect(printAsync).not.toHaveBeenCalled();

  vi.mocked(printAsync).mockRejectedValueOnce({ code: 'ERR_PRINT_INCOMPLETE' });
  await printPdf(bill);
});

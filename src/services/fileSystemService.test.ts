import { expect, test } from 'vitest';
import { fileSystemService } from './fileSystemService';

test.each([
  ['SA-12 label.pdf', 'SA-12 label.pdf'],
  ['../../data/keys.db', 'keys.db'],
  ['..\\..\\boot.ini', 'boot.ini'],
  ['..', 'file'],
  ['bills/', 'file'],
  ['.hidden', 'hidden'],
  ['in\u0000voice\u202efdp.exe', 'invoicefdp.exe'],
  ['चालान 4.pdf', 'चालान 4.pdf'],
  ['Bill [1].pdf', 'Bill 1.pdf'],
  [`${'x'.repeat(300)}.pdf`, `${'x'.repeat(80)}.pdf`],
])('%j is stored in the app folder as %j', async (name, plain) => {
  expect(await fileSystemService.getFileStoragePath(name)).toBe(`Pavora/${plain}`);
});

test('a picture named by a number alone gets the extension of its format', async () => {
  expect(await fileSystemService.getFileStoragePath('96571300', 'image/jpeg')).toBe('Pavora/96571300.jpeg');
  expect(await fileSystemService.getFileStoragePath('van.png', 'image/png')).toBe('Pavora/van.png');
});

test('there is no path without a name', async () => {
  await expect(fileSystemService.getFileStoragePath('')).rejects.toThrow('Error occured while getting path.');
});

import { expect, test, vi } from 'vitest';
// The extension `.ts` imports the phone's version. Without it, the test would get the browser's.
import { isWebLink } from './webLink.ts';

test('a phone opens http links only during development, when they lead to the local backend', () => {
  const isOpened = () => ['https://files.test', 'http://localhost:8080', 'tel:123'].map(isWebLink);
  expect(isOpened()).toEqual([true, false, false]);
  vi.stubGlobal('__DEV__', true);
  expect(isOpened()).toEqual([true, true, false]);
});

import { expect, test } from 'vitest';
import { path } from './path';

test.each([
  ['a/b', '/x/a%2Fb/y?q=a%2Fb'],
  ['?admin=1&', '/x/%3Fadmin%3D1%26/y?q=%3Fadmin%3D1%26'],
  [42, '/x/42/y?q=42'],
])('%s stays one segment and one value', (value, expected) => {
  expect(path`/x/${value}/y?q=${value}`).toBe(expected);
});

test('a path segment cannot lead to a parent folder, but a search text may consist of dots', () => {
  expect(() => path`/x/${'..'}/y`).toThrow();
  expect(path`/x?q=${'..'}`).toBe('/x?q=..');
  expect(path`&q=${'..'}`).toBe('&q=..');
});

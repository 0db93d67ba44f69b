import { expect, test } from 'vitest';
import { stateCodeOf, stateNameOf } from './states';

test.each([
  ['MAHARASHTRA', 'Maharashtra', '27'],
  ['West bengal ', 'West Bengal', '19'],
  ['Tamilnadu', 'Tamil Nadu', '33'],
  ['Jammu & Kashmir', 'Jammu and Kashmir', '01'],
  ['orissa', 'Odisha', '21'],
  ['dubai', 'dubai', ''],
])('%s is recognised as %s', (typed, name, code) => {
  expect(stateNameOf(typed)).toBe(name);
  expect(stateCodeOf(name)).toBe(code);
});

import { expect, test } from 'vitest';

import { codeFrom } from './ids';

test.each([
  [
    ['Red', 'Reddish'],
    ['RED', 'RED2'],
  ],
  [
    ['Cotton Sarees', 'साड़ी लाल'],
    ['CS', 'सल'],
  ],
  // Mills number their designs in series, and sometimes their shades as well.
  [
    ['7012', '7013', '7014'],
    ['7012', '7013', '7014'],
  ],
  [
    ['Design 7012', 'Drill 7012', 'SR-7012', 'SR7012'],
    ['D7012', 'D7012.2', 'S7012', 'SR7012'],
  ],
  [
    ['7012', '7012 2', '70122'],
    ['7012', '7012.2', '70122'],
  ],
  [
    ['2.5 m', '25 m'],
    ['2.5M', '25M'],
  ],
])('%j get the codes %j', (names, codes) => {
  expect(names.reduce<string[]>((taken, name) => [...taken, codeFrom(name, taken)], [])).toEqual(codes);
});

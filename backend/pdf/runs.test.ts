import { expect, test } from 'vitest';

import { toRuns } from './runs';

test.each([
  ['Kaveri ₹ 1,250.00', ['Roboto: Kaveri ₹ 1,250.00']],
  ['श्री गणेश (24)', ['NotoSansDevanagari: श्री गणेश ', 'Roboto: (24)']],
  ['ಹಾರ್ಡ್\u200cವೇರ್', ['NotoSansKannada: ಹಾರ್ಡ್\u200cವೇರ್']],
  // Read from the right: the name, the town in its brackets, the pincode.
  [
    'نور (لکھنؤ) 226018',
    ['Roboto: 226018', 'Roboto:  (', 'NotoSansArabic: لکھنؤ', 'Roboto: )', 'NotoSansArabic: نور '],
  ],
  ['Noor (نور) 12', ['Roboto: Noor (', 'NotoSansArabic: نور', 'Roboto: ) ', 'Roboto: 12']],
])('%s is set from left to right, each script in its font', (text, expected) => {
  expect(toRuns(text).map((run) => `${run.face.name}: ${run.text}`)).toEqual(expected);
});

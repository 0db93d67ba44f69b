import { expect, test } from 'vitest';
import { stateCodeOf, stateNameOf } from './states';

test.each([
  ['MAHARASHTRA', 'Maharashtra', '27'],
  ['West bengal ', 'West Bengal', '19'],
  ['Tamilnadu', 'Tamil Nadu', '33'],
  ['Jammu & Kashmir', 'Jammu and Kashmir', '01'],
  ['orissa', 'Odisha', '21'],
  ['U.P.', 'Uttar Pradesh', '09'],
  ['Gujrat', 'Gujarat', '24'],
  ['Gujarath', 'Gujarat', '24'],
  ['Kerela', 'Kerala', '32'],
  ['महाराष्ट्र', 'Maharashtra', '27'],
  ['छत्तीसग\u095d', 'Chhattisgarh', '22'],
  ['झारखण्ड', 'Jharkhand', '20'],
  ['आन्ध्र प्रदेश', 'Andhra Pradesh', '37'],
  ['Bidar', 'Bidar', ''],
  ['dubai', 'dubai', ''],
])('%s is recognised as %s', (typed, name, code) => {
  expect(stateNameOf(typed)).toBe(name);
  expect(stateCodeOf(name)).toBe(code);
});

import { expect, test } from 'vitest';
import { dropdownPlace, ROW_HEIGHT } from './dropdownPlace';

const window = { top: 0, bottom: 800 };

test.each([
  ['above the field, as wished', { fieldTop: 400, rowCount: 3, opensUpwards: true }, 'above'],
  ['below, when the field stands too high', { fieldTop: 60, rowCount: 3, opensUpwards: true }, 'below'],
  ['below, as wished', { fieldTop: 400, rowCount: 3, opensUpwards: false }, 'below'],
  ['above, when the field stands too low', { fieldTop: 700, rowCount: 3, opensUpwards: false }, 'above'],
  ['on the side with more room, if the list is long', { fieldTop: 120, rowCount: 500, opensUpwards: true }, 'below'],
])('place of the list: %s', (_, { fieldTop, ...wish }, side) => {
  const field = { fieldTop, fieldBottom: fieldTop + 61 };
  const { top, height } = dropdownPlace({ ...window, ...field, ...wish });

  expect(height).toBeGreaterThanOrEqual(Math.min(wish.rowCount, 5) * ROW_HEIGHT);
  expect(top).toBeGreaterThanOrEqual(window.top);
  expect(top + height).toBeLessThanOrEqual(window.bottom);
  expect(top + height <= field.fieldTop ? 'above' : top >= field.fieldBottom ? 'below' : 'over').toBe(side);
});

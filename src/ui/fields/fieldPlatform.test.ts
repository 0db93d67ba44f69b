import { expect, test, vi } from 'vitest';
// The extension `.ts` imports the phone's version. Without it, the test would get the browser's.
import { selectEntered } from './fieldPlatform.ts';

vi.mock('@/platform/isAndroid', () => ({ isAndroid: () => false }));

test('an iPhone selects the proposed quantity in a field that has the focus from the start', () => {
  const field = { setSelection: vi.fn() };
  selectEntered(field as never, '12');
  expect(field.setSelection).toHaveBeenCalledWith(0, 2);
});

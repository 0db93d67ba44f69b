import { afterEach, expect, test, vi } from 'vitest';
// The extension `.ts` imports the phone's version. Without it, the test would get the browser's.
import { isTapShieldUp, raiseTapShield } from './tapShield.ts';

afterEach(() => void vi.useRealTimers());

test('a phone counts taps again after a moment, even if its clock is set back meanwhile', () => {
  vi.useFakeTimers({ now: new Date('2024-04-01T10:00:00Z') });
  raiseTapShield(300);
  expect(isTapShieldUp()).toBe(true);

  vi.setSystemTime(new Date('2024-04-01T09:00:00Z'));
  vi.advanceTimersByTime(300);
  expect(isTapShieldUp()).toBe(false);
});

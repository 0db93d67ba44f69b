import { expect, test, vi } from 'vitest';
import { ResendCountdown } from './ResendCountdown';

test('the countdown goes on while the phone stops its timers in the background', () => {
  vi.useFakeTimers();
  const onTick = vi.fn();
  new ResendCountdown(onTick).start();
  vi.advanceTimersByTime(1000);
  expect(onTick).toHaveBeenLastCalledWith('Resend OTP - 59s', false);
  vi.setSystemTime(Date.now() + 40_000);
  vi.advanceTimersByTime(1000);
  expect(onTick).toHaveBeenLastCalledWith('Resend OTP - 18s', false);
  vi.setSystemTime(Date.now() + 40_000);
  vi.advanceTimersByTime(2000);
  expect(onTick).toHaveBeenLastCalledWith('Resend OTP', true);
  expect(onTick).toHaveBeenCalledTimes(3);
});

test('the user need not wait for an hour if the clock is set back by one', () => {
  vi.useFakeTimers();
  const onTick = vi.fn();
  new ResendCountdown(onTick).start();
  vi.setSystemTime(Date.now() - 3_600_000);
  vi.advanceTimersByTime(1000);
  expect(onTick).toHaveBeenLastCalledWith('Resend OTP', true);
});

import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  checkDatesBetweenFinancialYear,
  financialYearOf,
  financialYearText as shown,
  getFinancialYear,
  getNextFinancialYear,
  getPrevFinancialYear,
} from './financialYear';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test.each([
  ['Asia/Kolkata', '2024-01-31T12:00:00+05:30', 2023],
  ['Asia/Kolkata', '2024-03-31T23:59:59+05:30', 2023],
  ['Asia/Kolkata', '2024-04-01T00:00:00+05:30', 2024],
  ['Asia/Kolkata', '2024-12-31T23:59:59+05:30', 2024],
  ['Europe/London', '2024-03-31T19:29:59+01:00', 2023],
  ['Europe/London', '2024-03-31T19:30:00+01:00', 2024],
  ['Asia/Tokyo', '2024-04-01T03:29:59+09:00', 2023],
])('in %s, %s belongs to the year that begins in %i', (zone, now, first) => {
  vi.stubEnv('TZ', zone);
  vi.setSystemTime(now);
  expect(shown(getPrevFinancialYear())).toBe(`01/04/${first - 1} - 31/03/${first}`);
  expect(shown(getFinancialYear())).toBe(`01/04/${first} - 31/03/${first + 1}`);
  expect(shown(getNextFinancialYear())).toBe(`01/04/${first + 1} - 31/03/${first + 2}`);
  expect(financialYearOf(now)).toEqual(getFinancialYear());
});

test('a financial year is sent as its first and last moment, and includes both', () => {
  vi.setSystemTime('2024-06-01');
  const year = getFinancialYear();
  const sent = JSON.parse(JSON.stringify(year));
  expect(sent).toEqual({ startDate: '2024-03-31T18:30:00.000Z', endDate: '2025-03-31T18:29:59.999Z' });

  const holds = (date: string) => checkDatesBetweenFinancialYear(date, sent);
  expect([sent.startDate, sent.endDate].map(holds)).toEqual([true, true]);
  expect(['2024-03-31T18:29:59.999Z', '2025-03-31T18:30:00.000Z', 'no date'].map(holds)).toEqual([false, false, false]);
  expect(checkDatesBetweenFinancialYear(sent.startDate, { startDate: sent.startDate })).toBe(false);
});

import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { choosePeriod, datesOf, financialPeriod, monthOf, periodText, type TimePeriod, withDay } from './timePeriod';

const at = (time: string) => new Date(`${time}+05:30`).toISOString();
const days = (first: string, last: string) => ({
  startDate: at(`${first}T00:00`),
  endDate: at(`${last}T23:59:59.999`),
});

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(at('2024-05-15T10:00')) });
  // Days are those of India, wherever the phone is.
  vi.stubEnv('TZ', 'America/New_York');
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

const may = (): TimePeriod =>
  withDay('end', new Date(at('2024-05-10T00:00')), choosePeriod('This Week', financialPeriod()));

test.each([
  ['the financial year', () => financialPeriod(), days('2024-04-01', '2025-03-31'), 'This Year'],
  [
    'an earlier financial year',
    () => financialPeriod(days('2022-04-01', '2023-03-31')),
    days('2022-04-01', '2023-03-31'),
    '1st Apr 22 - 31st Mar 23',
  ],
  ['a year', () => choosePeriod('This Year', financialPeriod()), days('2023-05-15', '2024-05-15'), 'This Year'],
  ['a month', () => choosePeriod('This Month', financialPeriod()), days('2024-04-15', '2024-05-15'), 'This Month'],
  [
    'days that begin as the year did',
    () => choosePeriod('Custom', financialPeriod()),
    days('2024-04-01', '2025-03-31'),
    '1st Apr 24 - 31st Mar 25',
  ],
  ['another last day', may, days('2024-05-08', '2024-05-10'), '8th May 24 - 10th May 24'],
  [
    'a first day after the last one',
    () => withDay('start', new Date(at('2024-05-12T00:00')), may()),
    days('2024-05-12', '2024-05-12'),
    '12th May 24 - 12th May 24',
  ],
  [
    'a last day before the first one',
    () => withDay('end', new Date(at('2024-05-02T00:00')), may()),
    days('2024-05-02', '2024-05-02'),
    '2nd May 24 - 2nd May 24',
  ],
  [
    'a month of the year',
    () => monthOf('Feb 2025', financialPeriod()),
    days('2025-02-01', '2025-02-28'),
    '1st Feb 25 - 28th Feb 25',
  ],
  [
    'the part of a month that lies in the period',
    () => monthOf('May 2024', may()),
    days('2024-05-08', '2024-05-10'),
    '8th May 24 - 10th May 24',
  ],
])('%s', (_case, choose, dates, text) => {
  const period = choose();
  expect(datesOf(period)).toEqual(dates);
  expect(periodText(period)).toBe(text);
});

test('a named period goes on with the days, as new vouchers do', () => {
  const week = choosePeriod('This Week', financialPeriod());
  vi.setSystemTime(at('2024-05-17T09:00'));
  expect(datesOf(week)).toEqual(days('2024-05-10', '2024-05-17'));
  expect(datesOf(may())).toEqual(days('2024-05-10', '2024-05-10'));
});

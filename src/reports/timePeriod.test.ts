import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { choosePeriod, datesOf, financialPeriod, monthOf, periodText, type TimePeriod, withDay } from './timePeriod';

const at = (time: string) => new Date(`${time}+05:30`).toISOString();
const days = (first: string, last: string) => ({
  startDate: at(`${first}T00:00`),
  endDate: at(`${last}T23:59:59.999`),
});

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(at('2024-05-15T10:00')) });
  // Days start and end at midnight in India, even if the phone is in another time zone.
  vi.stubEnv('TZ', 'America/New_York');
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

const may = (): TimePeriod =>
  withDay('end', new Date(at('2024-05-14T00:00')), choosePeriod('This Week', financialPeriod()));

test.each([
  ['the financial year', () => financialPeriod(), days('2024-04-01', '2025-03-31'), 'This Year'],
  [
    'an earlier financial year',
    () => financialPeriod(days('2022-04-01', '2023-03-31')),
    days('2022-04-01', '2023-03-31'),
    '1st Apr 22 - 31st Mar 23',
  ],
  [
    'the financial year, chosen as "This Year"',
    () => choosePeriod('This Year', may()),
    days('2024-04-01', '2025-03-31'),
    'This Year',
  ],
  [
    '"This Year" of a company that has chosen an earlier financial year',
    () => choosePeriod('This Year', may(), days('2022-04-01', '2023-03-31')),
    days('2022-04-01', '2023-03-31'),
    '1st Apr 22 - 31st Mar 23',
  ],
  ['a month', () => choosePeriod('This Month', financialPeriod()), days('2024-05-01', '2024-05-31'), 'This Month'],
  ['a week', () => choosePeriod('This Week', financialPeriod()), days('2024-05-12', '2024-05-18'), 'This Week'],
  [
    'custom days, which start out as those of the previous period',
    () => choosePeriod('Custom', financialPeriod()),
    days('2024-04-01', '2025-03-31'),
    '1st Apr 24 - 31st Mar 25',
  ],
  ['a week with a changed last day', may, days('2024-05-12', '2024-05-14'), '12th May 24 - 14th May 24'],
  [
    'a first day after the last one, which becomes the last day too',
    () => withDay('start', new Date(at('2024-05-15T00:00')), may()),
    days('2024-05-15', '2024-05-15'),
    '15th May 24 - 15th May 24',
  ],
  [
    'a last day before the first one, which becomes the first day too',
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
    days('2024-05-12', '2024-05-14'),
    '12th May 24 - 14th May 24',
  ],
])('dates and text of a period: %s', (_case, choose, dates, text) => {
  const period = choose();
  expect(datesOf(period)).toEqual(dates);
  expect(periodText(period)).toBe(text);
});

test('"This Week" always means the current week, even if it was chosen in an earlier one', () => {
  const week = choosePeriod('This Week', financialPeriod());
  vi.setSystemTime(at('2024-05-19T09:00'));
  expect(datesOf(week)).toEqual(days('2024-05-19', '2024-05-25'));
  expect(datesOf(withDay('start', new Date(at('2024-05-20T00:00')), week))).toEqual(days('2024-05-20', '2024-05-20'));
});

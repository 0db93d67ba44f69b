import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  getStartAndEndDateFromDateString,
  getStartDateEndDateBasedOnType,
  getStartEndDateBasedOnType,
  TimeFilterEnum,
} from './timeFilter';

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubEnv('TZ', 'Asia/Kolkata');
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

const at = (time: string) => new Date(`${time}+05:30`).toISOString();

test.each([
  [TimeFilterEnum.THIS_YEAR, '2024-02-29T10:00', '2023-02-28T10:00'],
  [TimeFilterEnum.THIS_MONTH, '2024-03-31T10:00', '2024-02-29T10:00'],
  [TimeFilterEnum.THIS_WEEK, '2024-03-31T10:00', '2024-03-24T10:00'],
  [TimeFilterEnum.LAST_7_DAYS, '2024-03-31T10:00', '2024-03-24T10:00'],
  [TimeFilterEnum.LAST_30_DAYS, '2024-03-31T10:00', '2024-03-01T10:00'],
  [TimeFilterEnum.TODAY, '2024-03-31T10:00', '2024-03-31T00:00'],
  [TimeFilterEnum.CUSTOM, '2024-03-31T10:00', '2024-03-31T00:00'],
])('period %i at %s starts at %s and ends now', (type, now, start) => {
  vi.setSystemTime(at(now));
  expect(getStartDateEndDateBasedOnType(type)).toEqual({ startDate: at(start), endDate: at(now) });
});

// A Wednesday
const noon = '2024-04-03T12:00';

test.each([
  ['This Year', '2024-04-01T00:00', '2025-03-31T23:59:59.999'],
  ['Year', '2024-04-01T00:00', '2025-03-31T23:59:59.999'],
  ['This Month', '2024-04-01T00:00', '2024-04-30T23:59:59.999'],
  ['This Week', '2024-03-31T00:00', '2024-04-06T23:59:59.999'],
  ['Today', '2024-04-03T00:00', '2024-04-03T23:59:59.999'],
  ['Last 7 Days', '2024-03-27T00:00', noon],
  ['Last 30 Days', '2024-03-04T00:00', noon],
  ['Custom Date Range', '2024-01-01T00:00', '2024-12-31T23:59:59.999'],
])('"%s" runs from %s to %s', (label, start, end) => {
  vi.setSystemTime(at(noon));
  const { startDate, endDate } = getStartAndEndDateFromDateString(label);
  expect([startDate.toISOString(), endDate.toISOString()]).toEqual([at(start), at(end)]);
});

test.each([
  [{ title: 'Today' }, '03/04/2024', '03/04/2024'],
  [{ title: 'Last 7 Days' }, '27/03/2024', '03/04/2024'],
  [{ title: 'This Month' }, '01/04/2024', '31/03/2025'],
  [{ title: 'Custom Date Range', cusStartDate: at('2024-01-15T10:00') }, '15/01/2024', ''],
])('the reports filter %o shows %s to %s', (filter, startDate, endDate) => {
  vi.setSystemTime(at(noon));
  expect(getStartEndDateBasedOnType(filter)).toEqual({ startDate, endDate });
});

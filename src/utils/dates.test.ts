import dayjs from 'dayjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  convertInServerFormat,
  dateDDMMYY,
  endOfIndianDay,
  getDateByTimezone,
  getDisplayDateFormat,
  getDisplayFormat,
  getDisplayFormatSlash,
  getDisplayTimeFormat,
  getEndTimeOfDay,
  getStartTimeOfDay,
  getSupplierVoucherDateFormat,
  isBetweenDate,
  startOfIndianDay,
  stringToMomentDate,
} from './dates';

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-03-31T14:05:00Z') });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

// 10 March 2024, 02:30: an hour that New York skipped and India did not.
const skippedInNewYork = '2024-03-09T21:00:00.000Z';

describe.each(['America/New_York', 'Asia/Kolkata', 'Asia/Tokyo'])('with the device in %s', (zone) => {
  beforeEach(() => vi.stubEnv('TZ', zone));

  test.each([
    ['2024-03-31T18:29:59.999Z', '31/03/2024', '2024-03-31T23:59:59+05:30'],
    ['2024-03-31T18:30:00.000Z', '01/04/2024', '2024-04-01T00:00:00+05:30'],
    [skippedInNewYork, '10/03/2024', '2024-03-10T02:30:00+05:30'],
    ['2024-04-01', '01/04/2024', '2024-04-01T00:00:00+05:30'],
  ])('%s is %s in India', (date, day, text) => {
    expect(getDisplayFormat(date)).toBe(day);
    expect(getDateByTimezone(date)).toBe(text);
  });

  test('a day in India starts and ends at midnight in India', () => {
    for (const date of ['2024-04-01', '2024-03-31T18:30:00Z', new Date('2024-04-01T18:29:59Z')]) {
      expect(startOfIndianDay(date).toISOString()).toBe('2024-03-31T18:30:00.000Z');
      expect(endOfIndianDay(date).toISOString()).toBe('2024-04-01T18:29:59.999Z');
    }
  });

  test('a typed date is read in the time zone of the device', () => {
    expect(getDisplayFormatSlash(stringToMomentDate('1/4/2024'))).toBe('01/04/2024');
    expect(getStartTimeOfDay(stringToMomentDate('01-04-2024'))).toBe(new Date(2024, 3, 1).toISOString());
  });
});

test.each([
  ['2024-04-01T09:30:00Z', '1st Apr 24', '09:30 am'],
  ['2023-11-22T14:05:00Z', '22nd Nov 23', '14:05 pm'],
  ['2023-11-13T00:00:00Z', '13th Nov 23', '00:00 am'],
])('%s reads "%s", "%s"', (date, day, time) => {
  expect(getDisplayDateFormat(date)).toBe(day);
  expect(getDisplayTimeFormat(date)).toBe(time);
});

test('without a date, some texts are empty and the others show today', () => {
  for (const none of [undefined, null, '']) {
    expect([getDisplayFormat(none), getDisplayFormatSlash(none), getDisplayTimeFormat(none)]).toEqual(['', '', '']);
    expect([getSupplierVoucherDateFormat(none), dateDDMMYY(none)]).toEqual(['2024-03-31', '31/03/24']);
    expect(convertInServerFormat(none)).toBe('2024-03-31T14:05:00.000Z');
  }
  expect(getDisplayFormat('no date')).toBe('');
});

test('a day starts and ends in the time zone that the date carries', () => {
  vi.stubEnv('TZ', 'Asia/Tokyo');
  const instant = '2024-03-31T20:00:00Z';
  expect(getEndTimeOfDay(instant)).toBe('2024-04-01T14:59:59.999Z');
  expect(getEndTimeOfDay(dayjs.utc(instant))).toBe('2024-03-31T23:59:59.999Z');
});

test('a date that equals the start or end of a range is not between them', () => {
  const range = { startDate: '2024-04-01T00:00:00.000Z', endDate: '2024-04-01T00:00:00.002Z' };
  const inside = [0, 1, 2].map((ms) => isBetweenDate(`2024-04-01T00:00:00.00${ms}Z`, range));
  expect(inside).toEqual([false, true, false]);
  expect(isBetweenDate('2024-04-01', undefined)).toBe(false);
  expect(isBetweenDate(undefined, range)).toBe(false);
});

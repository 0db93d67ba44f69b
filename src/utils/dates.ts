import dayjs, { type Dayjs } from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import utc from 'dayjs/plugin/utc';

dayjs.extend(advancedFormat);
dayjs.extend(utc);

/** Milliseconds, a `Date`, an ISO text or a Dayjs value. Null and an empty text count as no date. */
export type DateInput = Dayjs | Date | number | string | null | undefined;

export const isGiven = (date: DateInput): boolean => date !== null && date !== undefined && date !== '';

/**
 * Returns the date as a Dayjs value in the device's time zone. A given Dayjs value keeps its own zone. Without a date,
 * returns the current time.
 */
export const readDate = (date?: DateInput): Dayjs => dayjs(isGiven(date) ? date : undefined);

/** Empty instead of "Invalid Date". */
const shown = (date: Dayjs, format: string): string => (date.isValid() ? date.format(format) : '');

// To and from the backend

/** Returns the value as JSON text without quotes. For a `Date`, this is its ISO text in UTC. */
export const formatDate = (value: unknown): string => (JSON.stringify(value) ?? '').replace('"', '').replace('"', '');

export const getFormattedDateIso = (date?: DateInput): string => readDate(date).toISOString();

/** The form in which the backend receives every date. */
export const convertInServerFormat = getFormattedDateIso;

export const getCurrentDateTime = (): string => formatDate(new Date());

// In the device's zone

export const getStartTimeOfDay = (date?: DateInput): string => readDate(date).startOf('day').toISOString();

export const getEndTimeOfDay = (date?: DateInput): string => readDate(date).endOf('day').toISOString();

export const getDisplayFormatSlash = (date: DateInput, format = 'DD/MM/YYYY'): string =>
  isGiven(date) ? shown(readDate(date), format) : '';

export const dateDDMMYY = (date?: DateInput): string => shown(readDate(date), 'DD/MM/YY');

/** For example "1st Apr 24". */
export const getDisplayDateFormat = (date?: DateInput, format = 'Do-MMM-YY'): string =>
  shown(dayjs(readDate(date).toDate()), format).replaceAll('-', ' ');

/** For example "14:05 pm". */
export const getDisplayTimeFormat = (date: DateInput): string =>
  isGiven(date) ? shown(readDate(date), 'HH:mm a') : '';

/** Reads "DD-MM-YYYY", with any separators. */
export const stringToMomentDate = (text: string): Date => {
  const [, day, month, year] = /(\d{1,2})\D*(\d{1,2})\D*(\d{4})/.exec(text) ?? [];
  return new Date(Number(year), Number(month) - 1, Number(day));
};

/** The start and the end themselves do not count as between. */
export const isBetweenDate = (
  date: DateInput,
  range: { startDate: DateInput; endDate: DateInput } | null | undefined,
): boolean => {
  if (!isGiven(date) || !range) return false;
  const instant = readDate(date);
  return instant.isAfter(readDate(range.startDate)) && instant.isBefore(readDate(range.endDate));
};

// In India, wherever the device is

export const TIMEZONE = 'Asia/Kolkata';

/** India has had the same offset all year since 1945. A constant avoids time zone tables, which are slow on phones. */
const INDIAN_OFFSET = 5.5 * 60 * 60 * 1000;

/**
 * The date and time in India, stored as if they were UTC. Use it only for calculating and formatting, never send it.
 */
const indianClock = (date?: DateInput): Dayjs => {
  const isBareDay = typeof date === 'string' && /^\d{4}-\d\d-\d\d$/.test(date);
  return isBareDay ? dayjs.utc(date) : dayjs.utc(readDate(date).valueOf() + INDIAN_OFFSET);
};

const fromIndianClock = (clock: Dayjs): Dayjs => dayjs(clock.valueOf() - INDIAN_OFFSET);

export const startOfIndianDay = (date?: DateInput): Dayjs => fromIndianClock(indianClock(date).startOf('day'));

export const endOfIndianDay = (date?: DateInput): Dayjs => fromIndianClock(indianClock(date).endOf('day'));

/** The current month or week in India, up to its last day. Weeks begin on Sunday. */
export const currentIndian = (unit: 'month' | 'week') => ({
  startDate: fromIndianClock(indianClock().startOf(unit)),
  endDate: fromIndianClock(indianClock().endOf(unit)),
});

export const getDisplayFormat = (date: DateInput, format = 'DD/MM/YYYY'): string =>
  isGiven(date) ? shown(indianClock(date), format) : '';

/** For example "2024-04-01T00:00:00+05:30". */
export const getDateByTimezone = (date?: DateInput): string => shown(indianClock(date), 'YYYY-MM-DDTHH:mm:ss[+05:30]');

/** The invoice date of a supplier is sent as a day without a time. */
export const getSupplierVoucherDateFormat = (date?: DateInput): string => shown(indianClock(date), 'YYYY-MM-DD');

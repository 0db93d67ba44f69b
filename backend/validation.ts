import { clamp, groupBy, mapValues, uniq } from 'es-toolkit';
import { z } from 'zod';

import { toMobileNumber } from '../src/utils/mobileNumber';
import { isSameName } from '../src/utils/names';
import { stateNameOf } from '../src/utils/states';
import { trimmed } from '../src/utils/trimmed';
import { invalid, unreadable } from './errors';
import { toPaise, toRupees } from './money';

/**
 * Parses a request body. If it is invalid, the user gets the first error as the message. The reply also contains all
 * errors by field, for forms that show them there.
 */
export const parse = <Schema extends z.ZodType>(schema: Schema, body: unknown): z.output<Schema> => {
  const result = schema.safeParse(body ?? {}, { error: () => 'Something is missing. Please fill in the form again' });
  if (result.success) return result.data;
  const { issues } = result.error;
  const byField = groupBy(issues, ({ path: [field = 'body'] }) => String(field));
  throw invalid(issues[0].message, {
    messages: mapValues(byField, (ofField) => ofField.map(({ message }) => message)),
  });
};

/** Like `parse`, for JSON in a URL. */
export const parseJson = <Schema extends z.ZodType>(schema: Schema, json: string): z.output<Schema> => {
  let value: unknown;
  try {
    value = JSON.parse(json);
  } catch {
    throw unreadable();
  }
  return parse(schema, value);
};

const DEEPEST = 32;
/** Enough for the longest list that the app sends, the items of a catalogue. */
const LONGEST_LIST = 5000;
/** Twice as many as in the longest bill, which has 2,000 lines. */
const MOST_VALUES = 150_000;

/** Whether a body has more values than any form sends. Checked before parsing, which would block all other requests. */
export const hasTooManyValues = (body: string): boolean => body.split(/[,[{]/, MOST_VALUES).length === MOST_VALUES;

/**
 * Refuses bodies that the app never sends and that could crash the code that reads them: overlong lists, deep nesting,
 * and fields named `toString` or `valueOf`.
 */
export const requireSafeBody = (body: unknown): void => {
  let level = [body];
  for (let depth = 0; level.length; depth += 1) {
    const parts = level.filter((part) => typeof part === 'object' && part !== null);
    if (parts.some((part) => Array.isArray(part) && part.length > LONGEST_LIST)) {
      throw invalid(`Please send at most ${LONGEST_LIST} entries at once`);
    }
    if (depth > DEEPEST || parts.some((part) => Object.hasOwn(part, 'toString') || Object.hasOwn(part, 'valueOf'))) {
      throw unreadable();
    }
    level = parts.flatMap((part) => Object.values(part));
  }
};

/**
 * Accepts null and numbers too, because the app sends them in some text fields. Removes null characters, because SQLite
 * would cut off the text there.
 */
const asText = (value: unknown) => {
  if (typeof value === 'string') return value.replaceAll('\0', '');
  return typeof value === 'number' ? String(value) : (value ?? '');
};

/** A text that may be empty. `label` is the field's name in messages to the user. */
export const text = (label: string, longest = 200) =>
  z.preprocess(
    asText,
    z.string(`${label} is not a text`).trim().max(longest, `${label} can have at most ${longest} characters`),
  );

export const requiredText = (label: string, longest = 200) =>
  text(label, longest).refine((value) => value !== '', `${label} cannot be empty`);

/** Corrects the spelling: "MAHARASHTRA" becomes "Maharashtra". The tax depends on whether two states are the same. */
export const stateName = text('State', 100).transform(stateNameOf);

export const flag = z.preprocess((value) => value === true || value === 'true', z.boolean());

/** A number, or a text that contains one. Empty counts as 0. */
export const number = (label: string) =>
  z.preprocess(
    (value) => (typeof value === 'string' ? Number(value || 0) : (value ?? 0)),
    z.number(`${label} is not a number`).refine((value) => Math.abs(value) < 1e12, `${label} is too large`),
  );

/** An amount in rupees, converted to whole paise. */
export const money = (label: string) => number(label).transform(toPaise);

/**
 * Accepts a day, or a time with its zone. `Date` would read a time without a zone in this machine's zone, and
 * "05/04/2026" as 4 May instead of 5 April.
 */
const dateText = /^\d{4}([-/])\d\d\1\d\d(T[\d:.]+(Z|[+-]\d\d:\d\d))?$/;

/** Undefined for days such as 30 February, which `Date` would read as 2 March. */
const toDate = (value: unknown): Date | undefined => {
  if (typeof value !== 'string' || !dateText.test(value)) return undefined;
  const written = value.replaceAll('/', '-');
  const day = written.slice(0, 10);
  return new Date(day).toJSON()?.startsWith(day) ? new Date(written) : undefined;
};

/** Dates in the books are limited to these years, because reports go through them month by month. */
const FIRST_DAY = new Date('1900-01-01');
const LAST_DAY = new Date('2199-12-31');

/** Accepts a time as ISO text, "YYYY-MM-DD" or "YYYY/MM/DD", and returns it as ISO text in UTC. */
export const date = (label: string) =>
  z.preprocess(
    toDate,
    z
      .date(`${label} is not a date`)
      .refine((day) => FIRST_DAY <= day && day <= LAST_DAY, `${label} has to lie between 1900 and 2199`)
      .transform((day) => day.toISOString()),
  );

/**
 * The start or end of a period. Unlike `date`, it accepts days before 1900 or after 2199, and replaces them with the
 * first or last day allowed.
 */
const end = (label: string) =>
  z.preprocess(
    toDate,
    z.date(`${label} is not a date`).transform((day) => new Date(clamp(+day, +FIRST_DAY, +LAST_DAY)).toISOString()),
  );

export const choice = <const Options extends readonly [string, ...string[]]>(label: string, options: Options) =>
  z.enum(options, `${label} has to be one of: ${options.join(', ')}`);

export const phone = z.preprocess(
  (value) => toMobileNumber(String(value ?? '')),
  z.string().regex(/^\d{10}$/, 'Please enter a correct mobile number!!'),
);

export const location = z
  .object({ lat: number('Latitude'), lng: number('Longitude') })
  .nullish()
  .transform((place) => place ?? { lat: 0, lng: 0 });

/** A period in a query string. Includes both the first and the last instant. */
export const period = z.object({ startDate: end('Start of the period'), endDate: end('End of the period') });

/** A period in the requests of most reports, which call its ends `startTime` and `endTime`. */
export const reportPeriod = z
  .object({ startTime: end('Start of the period'), endTime: end('End of the period') })
  .transform(({ startTime, endTime }) => ({ startDate: startTime, endDate: endTime }));

/**
 * A price in rupees, rounded to whole paise. Unlike `money`, it stays in rupees, because the backend returns it as it
 * is.
 */
export const price = (label: string) =>
  money(label)
    .refine((paise) => paise >= 0, `${label} cannot be less than 0`)
    .transform(toRupees);

/** `entries` names the entries in the message to the user, such as "pictures". */
export const list = <Entry extends z.ZodType>(entry: Entry, entries: string, most = 100) =>
  z.array(entry).max(most, `There can be at most ${most} ${entries}`);

/**
 * Ids that the user has chosen, without duplicates. With `ifNone`, at least one is required, and `ifNone` is the
 * message if there is none.
 */
export const chosen = <Id extends z.ZodType<string | number>>(id: Id, entries: string, most: number, ifNone = '') =>
  z
    .array(id)
    .min(ifNone ? 1 : 0, ifNone)
    .max(most, `Please choose at most ${most} ${entries}`)
    .transform((ids) => uniq(ids));

type Json = z.output<ReturnType<typeof z.json>>;

/**
 * Any JSON value. The backend only limits its length, and returns it as it was sent, with spaces trimmed from texts.
 */
export const asSent = (label: string, longest = 5000) =>
  z
    .custom<Json>(
      (value) => (typeof value === 'string' ? value : (JSON.stringify(value) ?? '')).length <= longest,
      `${label} is too long`,
    )
    .transform(trimmed)
    .optional();

/** A number or its text, returned exactly as it was sent. */
export const numberAsSent = (label: string) =>
  z
    .union([z.string(), z.number()], `${label} is not a number`)
    .nullish()
    .refine((value) => Math.abs(Number(value ?? 0)) < 1e12 && String(value).length < 50, `${label} is not a number`);

/**
 * Refuses a name that another entry already has. An entry may keep its own `formerName`, because older data contains
 * duplicates.
 */
export const refuseSameName = (name: string, others: { name: string }[], formerName = ''): void => {
  const twin = !isSameName(name, formerName) && others.find((other) => isSameName(other.name, name));
  if (twin) throw invalid(`${twin.name} is there already. Please choose another name`);
};

/** Splits a comma-separated list from a query, which may end with a comma, and removes duplicates. */
export const idsOf = (ids = ''): string[] => uniq(ids.split(',').filter(Boolean));

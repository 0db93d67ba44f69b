import { clamp, groupBy, mapValues, uniq } from 'es-toolkit';
import { z } from 'zod';

import { toMobileNumber } from '../src/utils/mobileNumber';
import { isSameName } from '../src/utils/names';
import { stateNameOf } from '../src/utils/states';
import { trimmed } from '../src/utils/trimmed';
import { invalid, unreadable } from './errors';
import { toPaise, toRupees } from './money';

/**
 * Parses a body by its schema. The first error becomes the message for the user. All errors are also sent by field, for
 * forms that show them there.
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

/** The same for JSON in a URL. */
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
/** The longest list is that of the items in a catalogue. */
const LONGEST_LIST = 5000;
/** Twice as many as a bill of 2,000 lines has. */
const MOST_VALUES = 150_000;

/** Whether a body has more values than any form. Checked before parsing it, which would delay everybody else. */
export const hasTooManyValues = (body: string): boolean => body.split(/[,[{]/, MOST_VALUES).length === MOST_VALUES;

/**
 * Refuses bodies that no form of the app sends and that would break the code that handles them: deeply nested ones, and
 * those with fields named like the functions that turn values into texts.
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
 * To the app, absent, null and empty mean the same, and it sends some texts as numbers. SQLite would end a text at a
 * null character.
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

/** Converted to the state's usual name: "MAHARASHTRA" must not count as another state when tax is worked out. */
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

/** A day, or a time with its zone. `Date` would read others in this machine's zone, or take the day for the month. */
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

/** An ISO text, "YYYY-MM-DD" or "YYYY/MM/DD", converted to an ISO text in UTC. */
export const date = (label: string) =>
  z.preprocess(
    toDate,
    z
      .date(`${label} is not a date`)
      .refine((day) => FIRST_DAY <= day && day <= LAST_DAY, `${label} has to lie between 1900 and 2199`)
      .transform((day) => day.toISOString()),
  );

/** The start or end of a period. Unlike other dates it may lie outside these years, and is moved to their limit. */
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

/** A period in a query. Both ends belong to it. */
export const period = z.object({ startDate: end('Start of the period'), endDate: end('End of the period') });

/** The same under the names that most reports use. */
export const reportPeriod = z
  .object({ startTime: end('Start of the period'), endTime: end('End of the period') })
  .transform(({ startTime, endTime }) => ({ startDate: startTime, endDate: endTime }));

/** A price that the backend only stores, and returns as a number with two decimals. */
export const price = (label: string) =>
  money(label)
    .refine((paise) => paise >= 0, `${label} cannot be less than 0`)
    .transform(toRupees);

/** `entries` is the name of the list's entries in messages to the user. */
export const list = <Entry extends z.ZodType>(entry: Entry, entries: string, most = 100) =>
  z.array(entry).max(most, `There can be at most ${most} ${entries}`);

/** Ids that the user has chosen, without duplicates. `ifNone` is the message if at least one is required. */
export const chosen = <Id extends z.ZodType<string | number>>(id: Id, entries: string, most: number, ifNone = '') =>
  z
    .array(id)
    .min(ifNone ? 1 : 0, ifNone)
    .max(most, `Please choose at most ${most} ${entries}`)
    .transform((ids) => uniq(ids));

type Json = z.output<ReturnType<typeof z.json>>;

/**
 * Part of a record that is returned as it was sent, apart from spaces at the ends of texts. Only its total length is
 * limited, because it may contain anything.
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

/** Users could not tell two entries of the same name apart. Duplicates from before this check can still be changed. */
export const refuseSameName = (name: string, others: { name: string }[], formerName = ''): void => {
  const twin = !isSameName(name, formerName) && others.find((other) => isSameName(other.name, name));
  if (twin) throw invalid(`${twin.name} is there already. Please choose another name`);
};

/** Splits a comma-separated list from a query, which may end with a comma, and removes duplicates. */
export const idsOf = (ids = ''): string[] => uniq(ids.split(',').filter(Boolean));

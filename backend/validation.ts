import { clamp, groupBy, mapValues, uniq } from 'es-toolkit';
import { z } from 'zod';

import { toMobileNumber } from '../src/utils/mobileNumber';
import { isSameName } from '../src/utils/names';
import { stateNameOf } from '../src/utils/states';
import { trimmed } from '../src/utils/trimmed';
import { invalid, unreadable } from './errors';
import { toPaise, toRupees } from './money';

/**
 * Reads a body by its schema. The first thing wrong with it becomes the sentence that the user reads; all of it goes
 * along by field, for forms that show it there.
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

/** The same for what stands in an address as JSON. */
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
/** A bill of 2,000 lines has half of it. */
const MOST_VALUES = 150_000;

/** Tells before a body is read whether it has more in it than any form: only to read it would hold up everybody else. */
export const holdsTooMuch = (body: string): boolean => body.split(/[,[{]/, MOST_VALUES).length === MOST_VALUES;

/**
 * No form of the app goes deep, and none has fields named like the functions that turn values into texts. A body made
 * like this would break whatever works with it.
 */
export const requireSound = (body: unknown): void => {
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
 * Absent, null and empty are the same to the app, and it sends some texts as numbers. The database ends a text at a
 * null character.
 */
const asText = (value: unknown) => {
  if (typeof value === 'string') return value.replaceAll('\0', '');
  return typeof value === 'number' ? String(value) : (value ?? '');
};

/** A text that may be empty. `label` is what the user calls the field. */
export const text = (label: string, longest = 200) =>
  z.preprocess(
    asText,
    z.string(`${label} is not a text`).trim().max(longest, `${label} can have at most ${longest} characters`),
  );

export const requiredText = (label: string, longest = 200) =>
  text(label, longest).refine((value) => value !== '', `${label} cannot be empty`);

/** Under the name that all know it by: "MAHARASHTRA", as somebody has typed it, must not be another state to the tax. */
export const stateName = text('State', 100).transform(stateNameOf);

export const flag = z.preprocess((value) => value === true || value === 'true', z.boolean());

/** A number, also as a typed text; empty counts as 0. */
export const number = (label: string) =>
  z.preprocess(
    (value) => (typeof value === 'string' ? Number(value || 0) : (value ?? 0)),
    z.number(`${label} is not a number`).refine((value) => Math.abs(value) < 1e12, `${label} is too large`),
  );

/** An amount of rupees, read into whole paise. */
export const money = (label: string) => number(label).transform(toPaise);

/** An instant with its zone, or a day. All else would be read in the zone of this machine, or with days as months. */
const dateText = /^\d{4}([-/])\d\d\1\d\d(T[\d:.]+(Z|[+-]\d\d:\d\d))?$/;

/** No day for 30 February, which a `Date` would read as 2 March. */
const toDate = (value: unknown): Date | undefined => {
  if (typeof value !== 'string' || !dateText.test(value)) return undefined;
  const written = value.replaceAll('/', '-');
  const day = written.slice(0, 10);
  return new Date(day).toJSON()?.startsWith(day) ? new Date(written) : undefined;
};

/** Books are kept in these years. Reports go through them month by month. */
const FIRST_DAY = new Date('1900-01-01');
const LAST_DAY = new Date('2199-12-31');

/** An ISO text, "YYYY-MM-DD" or "YYYY/MM/DD", read into an ISO text in UTC. */
export const date = (label: string) =>
  z.preprocess(
    toDate,
    z
      .date(`${label} is not a date`)
      .refine((day) => FIRST_DAY <= day && day <= LAST_DAY, `${label} has to lie between 1900 and 2199`)
      .transform((day) => day.toISOString()),
  );

/** The same for an end of a period, which may lie anywhere: beyond those years there is nothing. */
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

/** The two ends of a period in a query; both belong to it. */
export const period = z.object({ startDate: end('Start of the period'), endDate: end('End of the period') });

/** The same, as most reports name them. */
export const times = z
  .object({ startTime: end('Start of the period'), endTime: end('End of the period') })
  .transform(({ startTime, endTime }) => ({ startDate: startTime, endDate: endTime }));

/** A price that comes back as a number with two decimals and is not computed with here. */
export const price = (label: string) =>
  money(label)
    .refine((paise) => paise >= 0, `${label} cannot be less than 0`)
    .transform(toRupees);

/** A list. `entries` is what the user calls them. */
export const list = <Entry extends z.ZodType>(entry: Entry, entries: string, most = 100) =>
  z.array(entry).max(most, `There can be at most ${most} ${entries}`);

/** The ids of what the user has chosen. Each counts once. `ifNone` is said where there has to be one. */
export const chosen = <Id extends z.ZodType<string | number>>(id: Id, entries: string, most: number, ifNone = '') =>
  z
    .array(id)
    .min(ifNone ? 1 : 0, ifNone)
    .max(most, `Please choose at most ${most} ${entries}`)
    .transform((ids) => uniq(ids));

type Json = z.output<ReturnType<typeof z.json>>;

/**
 * A part of a record that comes back as it was sent, but for blanks at the ends of texts. It is bounded as a whole, as it may
 * be anything.
 */
export const asSent = (label: string, longest = 5000) =>
  z
    .custom<Json>(
      (value) => (typeof value === 'string' ? value : (JSON.stringify(value) ?? '')).length <= longest,
      `${label} is too long`,
    )
    .transform(trimmed)
    .optional();

/** A number or its text, which comes back exactly as it was sent. */
export const countable = (label: string) =>
  z
    .union([z.string(), z.number()], `${label} is not a number`)
    .nullish()
    .refine((value) => Math.abs(Number(value ?? 0)) < 1e12 && String(value).length < 50, `${label} is not a number`);

/** Nobody could tell two of one name apart in a list. Those from before they were refused can still be changed. */
export const refuseSameName = (name: string, others: { name: string }[], formerName = ''): void => {
  const twin = !isSameName(name, formerName) && others.find((other) => isSameName(other.name, name));
  if (twin) throw invalid(`${twin.name} is there already. Please choose another name`);
};

/** A comma list in a query; a comma at its end is normal. Each id counts once. */
export const idsOf = (ids = ''): string[] => uniq(ids.split(',').filter(Boolean));

import { createHash, randomBytes, randomInt } from 'node:crypto';

/** Letters and digits only: the app cuts names at "-". */
export const newId = (): string => randomBytes(12).toString('hex');

export const newToken = (): string => randomBytes(32).toString('hex');

/** Tokens are stored like this, so that a copy of the data opens nothing. */
export const digest = (secret: string): string => createHash('sha256').update(secret).digest('hex');

export const newOneTimePassword = (): string => randomInt(1_000_000).toString().padStart(6, '0');

let lastInstant = 0;

/** The time now. No two calls get the same, so that records can be sorted by it. */
export const newInstant = (): string => {
  lastInstant = Math.max(Date.now(), lastInstant + 1);
  return new Date(lastInstant).toISOString();
};

/** No letters or digits that are mistaken for one another when read aloud or typed. */
const CLEAR_CHARACTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

export const newCode = (length: number): string =>
  Array.from({ length }, () => CLEAR_CHARACTERS[randomInt(CLEAR_CHARACTERS.length)]).join('');

/** As many characters as a code that the user types may have. The rest is for telling codes apart. */
const LONGEST_STEM = 25;

/**
 * A short readable code out of a name, which none of the taken ones equals: "Cotton Sarees" gives "CS". A number stays
 * whole, as designs are numbered in series: what would lengthen it is set off by a point.
 */
export const codeFrom = (name: string, taken: string[]): string => {
  const words = name.toUpperCase().match(/[\p{L}\p{M}\p{N}]+/gu) ?? ['X'];
  const letters = words.length > 1 ? 1 : 3;
  const join = (code: string, next: string) => code + (/\p{N}\n\p{N}/u.test(`${code}\n${next}`) ? '.' : '') + next;
  const stem = words
    .map((word) => (/\p{N}/u.test(word) ? word : word.slice(0, letters)))
    .reduce(join)
    .slice(0, LONGEST_STEM);
  let code = stem;
  for (let next = 2; taken.includes(code); next += 1) code = join(stem, String(next));
  return code;
};

import { createHash, randomBytes, randomInt } from 'node:crypto';

/** Letters and digits only, because the app splits names such as "Item Group Update-<id>" at the "-". */
export const newId = (): string => randomBytes(12).toString('hex');

export const newToken = (): string => randomBytes(32).toString('hex');

/** Only digests of tokens are stored, so that nobody can sign in with a copy of the database. */
export const digest = (secret: string): string => createHash('sha256').update(secret).digest('hex');

export const newOneTimePassword = (): string => randomInt(1_000_000).toString().padStart(6, '0');

let lastInstant = 0;

/**
 * The current time. Every call returns a later time than the one before, so that records sort in the order of their
 * creation.
 */
export const newInstant = (): string => {
  lastInstant = Math.max(Date.now(), lastInstant + 1);
  return new Date(lastInstant).toISOString();
};

/** Without I, O, 0 and 1, which are easily confused when a code is read aloud or typed. */
const CLEAR_CHARACTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

export const newCode = (length: number): string =>
  Array.from({ length }, () => CLEAR_CHARACTERS[randomInt(CLEAR_CHARACTERS.length)]).join('');

/** Codes can have 30 characters. The last five are left for a number that tells equal codes apart. */
const LONGEST_STEM = 25;

/**
 * Makes a short code from a name: "Cotton Sarees" becomes "CS", or "CS2" if that is taken. Numbers in the name are not
 * shortened, because designs are numbered in series. A point separates two numbers.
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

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

/** A short readable code out of a name, which none of the taken ones equals: "Cotton Sarees" gives "CS". */
export const codeFrom = (name: string, taken: string[]): string => {
  const words = name.toUpperCase().match(/[\p{L}\p{M}\p{N}]+/gu) ?? ['X'];
  const stem = words.length > 1 ? words.map((word) => word[0]).join('') : words[0].slice(0, 3);
  let code = stem;
  for (let next = 2; taken.includes(code); next += 1) code = stem + next;
  return code;
};

import { createHash, randomBytes, randomInt } from 'node:crypto';

/** Letters and digits only: the app cuts names at "-". */
export const newId = (): string => randomBytes(12).toString('hex');

export const newToken = (): string => randomBytes(32).toString('hex');

/** Tokens and one-time passwords are stored like this, so that a copy of the data opens nothing. */
export const digest = (secret: string): string => createHash('sha256').update(secret).digest('hex');

export const newOneTimePassword = (): string => randomInt(1_000_000).toString().padStart(6, '0');

/** No letters or digits that are mistaken for one another when read aloud or typed. */
const CLEAR_CHARACTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

export const newCode = (length: number): string =>
  Array.from({ length }, () => CLEAR_CHARACTERS[randomInt(CLEAR_CHARACTERS.length)]).join('');

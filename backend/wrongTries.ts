import type { Database } from './database';
import { invalidAs } from './errors';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** What tries are counted for, and how many wrong ones are allowed per hour. */
export interface TryLimit {
  of: string;
  most: number;
}

interface Counted {
  tries: number;
  since: string;
}

const tooMany = (whatHelps: string) => invalidAs('TooManyTriesError', `Too many wrong tries. Please ${whatHelps}`);

const tryAgainIn = (time: number) => {
  const minutes = Math.ceil(time / MINUTE);
  return `try again in ${minutes > 1 ? `${minutes} minutes` : 'a minute'}`;
};

const forgetOld = (db: Database) =>
  db.run('DELETE FROM wrongTries WHERE since < ?', [new Date(Date.now() - HOUR).toISOString()]);

const count = (db: Database, subject: string): Counted =>
  db.get<Counted>(
    `INSERT INTO wrongTries (subject, tries, since) VALUES (?, 1, ?)
     ON CONFLICT DO UPDATE SET tries = tries + 1 RETURNING tries, since`,
    [subject, new Date().toISOString()],
  )!;

/**
 * Counts a try before it is checked, so that many at once cannot slip through, and refuses it if there were too many.
 */
export const countTry = (db: Database, limits: readonly TryLimit[], whatHelps?: string): void => {
  forgetOld(db);
  for (const { of: subject, most } of limits) {
    const { tries, since } = count(db, subject);
    if (tries > most) throw tooMany(whatHelps ?? tryAgainIn(Date.parse(since) + HOUR - Date.now()));
  }
};

/** Call it after a correct try. Resets the first limit, the caller's own, and takes this try off the shared ones. */
export const forgetTry = (db: Database, [own, ...shared]: readonly TryLimit[]): void => {
  db.run('DELETE FROM wrongTries WHERE subject = ?', [own.of]);
  for (const { of } of shared) db.run('UPDATE wrongTries SET tries = tries - 1 WHERE subject = ?', [of]);
};

/** Renewals per hour that are granted at once. Each further one is granted PAUSE later than the one before. */
const AT_ONCE = 3;
const PAUSE = 5 * MINUTE;

/**
 * Grants new tries where they are used up, as someone else may have used them, but too rarely for guessing to succeed.
 * Each limit has its own renewals, so that a stranger cannot use up those of the owner.
 */
export const renewTries = (db: Database, limits: readonly TryLimit[]): void => {
  forgetOld(db);
  for (const { of, most } of limits) {
    if (!db.get('SELECT 1 FROM wrongTries WHERE subject = ? AND tries >= ?', [of, most])) continue;
    const { tries: renewals, since } = count(db, `renewed ${of}`);
    const wait = Date.parse(since) + (renewals - AT_ONCE) * PAUSE - Date.now();
    if (wait > 0) throw tooMany(tryAgainIn(wait));
    db.run('DELETE FROM wrongTries WHERE subject = ?', [of]);
  }
};

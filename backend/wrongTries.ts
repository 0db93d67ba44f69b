import type { Database } from './database';
import { invalidAs } from './errors';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** Allows `most` wrong tries per hour. `of` identifies what they are counted for, such as a phone number. */
export interface TryLimit {
  of: string;
  most: number;
}

interface Counted {
  tries: number;
  since: string;
}

export const tooManyTries = (whatHelps: string) =>
  invalidAs('TooManyTriesError', `Too many tries. Please ${whatHelps}`);

const tryAgainIn = (time: number) => {
  const minutes = Math.ceil(time / MINUTE);
  return `try again in ${minutes > 1 ? `${minutes} minutes` : 'a minute'}`;
};

const ago = (time: number) => new Date(Date.now() - time).toISOString();

/** Tries are counted for an hour, renewals for a day. Callers who once succeeded are known for a year. */
const forgetOld = (db: Database) =>
  db.run(
    `DELETE FROM wrongTries
     WHERE since < CASE WHEN subject GLOB 'known *' THEN ? WHEN subject GLOB 'renewed *' THEN ? ELSE ? END`,
    [ago(365 * DAY), ago(DAY), ago(HOUR)],
  );

const count = (db: Database, subject: string): Counted =>
  db.get<Counted>(
    `INSERT INTO wrongTries (subject, tries, since) VALUES (?, 1, ?)
     ON CONFLICT DO UPDATE SET tries = tries + 1 RETURNING tries, since`,
    [subject, new Date().toISOString()],
  )!;

/** Shared limits don't apply to a caller who succeeded before, so that strangers cannot lock out the owner. */
const limitsFor = (db: Database, limits: readonly TryLimit[]): readonly TryLimit[] =>
  db.get('SELECT 1 FROM wrongTries WHERE subject = ?', [`known ${limits[0].of}`]) ? limits.slice(0, 1) : limits;

/**
 * Call it before checking a password or code. Throws if there were too many wrong tries. Every try is counted before it
 * is checked, so that many simultaneous tries cannot exceed the limit.
 */
export const countTry = (db: Database, limits: readonly TryLimit[], whatHelps?: string): void => {
  forgetOld(db);
  for (const { of: subject, most } of limitsFor(db, limits)) {
    const { tries, since } = count(db, subject);
    if (tries > most) throw tooManyTries(whatHelps ?? tryAgainIn(Date.parse(since) + HOUR - Date.now()));
  }
};

/**
 * Call it after a correct try. Resets the caller's own limit, the first one, and subtracts this try from the shared
 * limits, if there are any. From now on, these no longer apply to this caller.
 */
export const forgetTry = (db: Database, limits: readonly TryLimit[]): void => {
  const [own, ...shared] = limitsFor(db, limits);
  db.run('DELETE FROM wrongTries WHERE subject = ?', [own.of]);
  for (const { of } of shared) db.run('UPDATE wrongTries SET tries = tries - 1 WHERE subject = ?', [of]);
  if (limits.length > 1) {
    db.run('INSERT OR REPLACE INTO wrongTries VALUES (?, 0, ?)', [`known ${own.of}`, new Date().toISOString()]);
  }
};

/** Used-up tries are renewed this often a day without waiting. After that, they return when their hour is over. */
const AT_ONCE = 3;

/**
 * Resets limits that are used up, because a stranger may have used them up. Does so too rarely for guessing to succeed.
 * Renewals are counted for each limit, so that a stranger cannot use up the owner's renewals.
 */
export const renewTries = (db: Database, limits: readonly TryLimit[]): void => {
  forgetOld(db);
  for (const { of, most } of limitsFor(db, limits)) {
    const used = db.get<Counted>('SELECT tries, since FROM wrongTries WHERE subject = ? AND tries >= ?', [of, most]);
    if (!used) continue;
    if (count(db, `renewed ${of}`).tries > AT_ONCE)
      throw tooManyTries(tryAgainIn(Date.parse(used.since) + HOUR - Date.now()));
    db.run('DELETE FROM wrongTries WHERE subject = ?', [of]);
  }
};

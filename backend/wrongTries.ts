import type { Database } from './database';
import { invalidAs } from './errors';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** What is counted together, and how many wrong tries an hour may hold of it. */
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
 * Counts a try before it is looked at, so that many at once do not slip by, and refuses it when there have been too
 * many.
 */
export const countTry = (db: Database, limits: readonly TryLimit[], whatHelps?: string): void => {
  forgetOld(db);
  for (const { of: subject, most } of limits) {
    const { tries, since } = count(db, subject);
    if (tries > most) throw tooMany(whatHelps ?? tryAgainIn(Date.parse(since) + HOUR - Date.now()));
  }
};

/** The try was right. The first limit, which is the caller's own, starts anew; the others go on without this try. */
export const forgetTry = (db: Database, [own, ...shared]: readonly TryLimit[]): void => {
  db.run('DELETE FROM wrongTries WHERE subject = ?', [own.of]);
  for (const { of } of shared) db.run('UPDATE wrongTries SET tries = tries - 1 WHERE subject = ?', [of]);
};

/** So often an hour there are new tries at once, and then every few minutes. */
const AT_ONCE = 3;
const PAUSE = 5 * MINUTE;

/**
 * Gives new tries where they are used up: whoever has used them need not be the one who now asks. Nobody gets so many
 * that guessing would pay. Each limit has its own: a stranger who renews his does not use up those of the owner.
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

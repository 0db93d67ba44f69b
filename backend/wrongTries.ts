import type { Database } from './database';
import { invalid } from './errors';

const HOUR = 60 * 60_000;

/** What is counted together, and how many wrong tries an hour may hold of it. */
export interface TryLimit {
  of: string;
  most: number;
}

interface Counted {
  tries: number;
  since: string;
}

/**
 * Counts a try before it is looked at, so that many at once do not slip by, and refuses it when there have been too
 * many.
 */
export const countTry = (db: Database, limits: readonly TryLimit[]): void => {
  const anHourAgo = new Date(Date.now() - HOUR).toISOString();
  db.run('DELETE FROM wrongTries WHERE since < ?', [anHourAgo]);
  for (const { of: subject, most } of limits) {
    const { tries, since } = db.get<Counted>(
      `INSERT INTO wrongTries (subject, tries, since) VALUES (?, 1, ?)
       ON CONFLICT DO UPDATE SET tries = tries + 1 RETURNING tries, since`,
      [subject, new Date().toISOString()],
    )!;
    if (tries <= most) continue;
    const minutes = Math.ceil((Date.parse(since) + HOUR - Date.now()) / 60_000);
    throw invalid(`Too many wrong tries. Please try again in ${minutes > 1 ? `${minutes} minutes` : 'a minute'}`);
  }
};

/** The try was right. The first limit, which is the caller's own, starts anew; the others go on without this try. */
export const forgetTry = (db: Database, [own, ...shared]: readonly TryLimit[]): void => {
  db.run('DELETE FROM wrongTries WHERE subject = ?', [own.of]);
  for (const { of } of shared) db.run('UPDATE wrongTries SET tries = tries - 1 WHERE subject = ?', [of]);
};

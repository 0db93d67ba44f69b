import type { FastifyRequest } from 'fastify';

import type { Database } from './database';
import { ApiError } from './errors';
import { digest } from './ids';

/** Whoever sends something again does so once the network is back. */
const KEPT = 60 * 60 * 1000;
/** The second attempt may have been on its way for longer than the first. */
const LONGEST_WAY = 30_000;
/** What lies on a line that has died still arrives when that recovers, although nobody waits for it any more. */
const LATEST = 2 * 60_000;

/**
 * Makes a record once. When its answer gets lost, the app sends the same again and says how many milliseconds ago it
 * first did: it then gets the answer that was lost. Where the second attempt has overtaken the first, that one makes
 * nothing.
 */
export const answerOnce = <Reply extends object>(db: Database, request: FastifyRequest, make: () => Reply): Reply => {
  const now = Date.now();
  const { sentBefore } = request.query as { sentBefore?: string };
  const { authorization } = request.headers;
  const hash = digest(JSON.stringify([authorization, request.url.split('?')[0], request.body]));
  const overtaken = `${hash} overtaken`;
  const [name, since] = sentBefore ? [hash, now - Number(sentBefore) - LONGEST_WAY] : [overtaken, now - LATEST];
  const given = db.get<{ reply: string }>('SELECT reply FROM lastAnswers WHERE request = ? AND answeredAt >= ?', [
    name,
    since,
  ]);
  if (!sentBefore) db.run('DELETE FROM lastAnswers WHERE request = ?', [overtaken]);
  if (given) return JSON.parse(given.reply) as Reply;

  const reply = make();
  if (reply instanceof ApiError) return reply;
  db.run('DELETE FROM lastAnswers WHERE answeredAt < ?', [now - KEPT]);
  for (const answered of sentBefore ? [hash, overtaken] : [hash]) {
    db.run('INSERT OR REPLACE INTO lastAnswers VALUES (?, ?, ?)', [answered, now, JSON.stringify(reply)]);
  }
  return reply;
};

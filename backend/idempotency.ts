import type { FastifyRequest } from 'fastify';

import type { Database } from './database';
import { ApiError } from './errors';
import { digest } from './ids';

/** Milliseconds for which a form may stay open, or a request be stuck on a dead connection. */
const KEPT = 7 * 24 * 60 * 60 * 1000;

export interface Idempotency {
  /** Identifies what is entered or changed. Absent without the header. */
  key?: string;
  /** Records the request, or refuses it if a newer one with the same key has already arrived. */
  begin: () => void;
  /**
   * Makes a record and returns what `read` finds by its id. A repeated request only reads the record as it is now, or
   * makes it again if it has been deleted.
   */
  once: <Id, Found>(make: () => Id, read: (id: Id) => Found) => Found;
}

/**
 * The app repeats a request that got no reply, and one that was stuck on a dead connection may still arrive late. So
 * each entry or change has a key, and each request for it a higher number: `Idempotency-Key: <key>.<number>`. Requests
 * without the header are always carried out. `owner` keeps the keys of different callers apart.
 */
export const idempotencyOf = (
  db: Database,
  { headers, method, routeOptions }: FastifyRequest,
  owner: object,
): Idempotency => {
  const [, text, digits] = /^(.+)\.(\d{1,15})$/.exec(String(headers['idempotency-key'] ?? '')) ?? [];
  if (!text) return { begin: () => {}, once: (make, read) => read(make()) };

  const key = digest(JSON.stringify([owner, text]));
  const request = { key, route: `${method} ${routeOptions.url}` };
  return {
    key: text,
    begin: () => {
      const number = Number(digits);
      const newer = db.get('SELECT 1 FROM keyedRequests WHERE key = ? AND number > ?', [key, number]);
      if (newer) throw new ApiError(409, 'OvertakenError', 'It has been changed again since');
      const arrivedAt = Date.now();
      db.run('DELETE FROM keyedRequests WHERE arrivedAt < ?', [arrivedAt - KEPT]);
      // Rows from older versions have no route yet. They get that of the first request that is repeated.
      db.update('keyedRequests', request, { key, route: '' });
      if (!db.update('keyedRequests', { number, arrivedAt }, request)) {
        db.insert('keyedRequests', { ...request, number, arrivedAt });
      }
    },
    once: (make, read) => {
      const { made } = db.get<{ made: string | null }>(
        'SELECT made FROM keyedRequests WHERE key = :key AND route = :route',
        request,
      )!;
      const found = made && unlessGone(() => read(JSON.parse(made)));
      if (found) return found;
      const id = make();
      if (id !== undefined) db.update('keyedRequests', { made: JSON.stringify(id) }, request);
      return read(id);
    },
  };
};

const unlessGone = <Found>(read: () => Found): Found | undefined => {
  try {
    return read();
  } catch (failure) {
    if (failure instanceof ApiError && failure.statusCode === 404) return undefined;
    throw failure;
  }
};

import type { FastifyRequest } from 'fastify';

import type { Database } from './database';
import { ApiError } from './errors';
import { digest } from './ids';

/** Milliseconds for which keys are stored. A form may stay open for days, and its requests must still be recognised. */
const KEPT = 7 * 24 * 60 * 60 * 1000;

export interface Idempotency {
  /** Identifies what the user enters or changes. Absent if the request has no `Idempotency-Key` header. */
  key?: string;
  /** Records the request, or refuses it if a newer one with the same key has already arrived. */
  begin: () => void;
  /**
   * Creates a record with `make` and returns it as loaded by `read`. If the request is repeated, only loads the record,
   * or creates it again if it has been deleted.
   */
  once: <Id, Found>(make: () => Id, read: (id: Id) => Found) => Found;
}

/**
 * Prevents repeated requests from creating a second record, and late ones from undoing newer changes. The app repeats a
 * request if it gets no reply, and the first one may still arrive later. So every entry or change has a key, and each
 * request for it has a higher number: `Idempotency-Key: <key>.<number>`. Requests without this header are always
 * carried out. `owner` keeps the keys of different callers apart.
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
      // Older versions stored no route. Their rows get the route of the first request that repeats the key.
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

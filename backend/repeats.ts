import type { FastifyRequest } from 'fastify';

import type { Database } from './database';
import { ApiError } from './errors';
import { digest } from './ids';

/** As long as a form may stay open, or a request lie on a line that has died. */
const KEPT = 7 * 24 * 60 * 60 * 1000;

export interface Repeats {
  /** Stands for what is entered or changed; absent without the header. */
  key?: string;
  /** Notes the request down, and refuses one that a newer one has overtaken. */
  begin: () => void;
  /**
   * Makes a record, and answers what `read` finds by its id. Asked for again, it is only read, as it has become since; one that
   * has been deleted is made anew.
   */
  once: <Id, Found>(make: () => Id, read: (id: Id) => Found) => Found;
}

/**
 * The app sends a request again when nobody has answered, and what lies on a dead line still arrives when that recovers.
 * So whatever is entered or changed has a key, and each request for it a higher number: `Idempotency-Key: <key>.<number>`.
 * Without the header each request is carried out as it comes. `owner` is whoever the key is one of.
 */
export const repeatsOf = (db: Database, { headers, method, routeOptions }: FastifyRequest, owner: object): Repeats => {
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
      // Those from before routes were noted belong to whichever comes again.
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

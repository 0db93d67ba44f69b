import type { FastifyRequest } from 'fastify';

import type { Database } from './database';
import { ApiError } from './errors';
import { digest } from './ids';

/** As long as a form may stay open, or a request lie on a line that has died. */
const KEPT = 7 * 24 * 60 * 60 * 1000;

/** What is known of the requests that came with one key. */
interface Known {
  /** The newest one's. */
  number: number;
  /** What the first of them has made. */
  made?: object;
}

export interface Repeats {
  /** Stands for what is entered or changed; absent without the header. */
  key?: string;
  /** Notes the request down, and refuses one that a newer one has overtaken. */
  begin: () => void;
  /** Makes a record. When it is asked for again, what was made the first time is answered. */
  once: <Made extends object | undefined>(make: () => Made) => Made;
}

/**
 * The app sends a request again when nobody has answered, and what lies on a dead line still arrives when that recovers.
 * So whatever is entered or changed has a key, and each request for it a higher number: `Idempotency-Key: <key>.<number>`.
 * Without the header each request is carried out as it comes. `owner` is whoever the key is one of.
 */
export const repeatsOf = (db: Database, { headers }: FastifyRequest, owner: object): Repeats => {
  const [, key, number] = /^(.+)\.(\d{1,15})$/.exec(String(headers['idempotency-key'] ?? '')) ?? [];
  if (!key) return { begin: () => {}, once: (make) => make() };

  const name = digest(JSON.stringify([owner, key]));
  const read = (): Known => {
    const row = db.get<{ reply: string }>('SELECT reply FROM lastAnswers WHERE request = ?', [name]);
    return row ? JSON.parse(row.reply) : { number: 0 };
  };
  const keep = (known: Known) =>
    db.run('INSERT OR REPLACE INTO lastAnswers VALUES (?, ?, ?)', [name, Date.now(), JSON.stringify(known)]);

  return {
    key,
    begin: () => {
      const known = read();
      if (known.number > Number(number)) throw new ApiError(409, 'OvertakenError', 'It has been changed again since');
      db.run('DELETE FROM lastAnswers WHERE answeredAt < ?', [Date.now() - KEPT]);
      keep({ ...known, number: Number(number) });
    },
    once: <Made extends object | undefined>(make: () => Made) => {
      const known = read();
      if (known.made) return known.made as Made;
      const made = make();
      if (made && !(made instanceof ApiError)) keep({ ...known, made });
      return made;
    },
  };
};

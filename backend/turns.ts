import { once } from 'es-toolkit';
import type { FastifyInstance, onRequestHookHandler } from 'fastify';

import { tokenOf } from './auth';
import { whenDone } from './callers';

/** Requests of one sign-in that are answered at the same time. Browsers never send more. */
const ANSWERED_AT_ONCE = 6;
/** Requests of one sign-in that are received at the same time. More, because some get stuck when a connection dies. */
const TAKEN_AT_ONCE = 18;

/** Milliseconds after which the next request starts anyway: the connection may be dead, and its user on a new one. */
const LONGEST_TURN = 5000;

interface Line {
  busy: number;
  waiting: Set<() => void>;
}

/**
 * Makes a user who sends hundreds of requests at once queue for them, so that others are served in between and only a
 * few replies take up memory.
 */
export const takeTurns = (server: FastifyInstance): void => {
  server.addHook('onRequest', turnsOf(TAKEN_AT_ONCE));
  server.addHook('preValidation', turnsOf(ANSWERED_AT_ONCE));
};

const turnsOf = (atOnce: number): onRequestHookHandler => {
  const lines = new Map<string, Line>();
  return (request, reply, done) => {
    const token = tokenOf(request);
    // Requests without a token are either small or uploads, which may take minutes.
    if (!token) return done();
    const line = lines.get(token) ?? { busy: 0, waiting: new Set() };
    lines.set(token, line);
    let overdue: NodeJS.Timeout;
    const end = once(() => {
      clearTimeout(overdue);
      if (line.waiting.delete(begin)) return;
      line.busy -= 1;
      const [next] = line.waiting;
      if (next) next();
      else if (!line.busy) lines.delete(token);
    });
    const begin = () => {
      line.waiting.delete(begin);
      line.busy += 1;
      overdue = setTimeout(end, LONGEST_TURN);
      // Lets the backend look at new requests of others between two replies to the same user.
      setImmediate(() => request.socket.destroyed || done());
    };
    // Runs even if the caller hangs up before it is his turn.
    whenDone(request, reply, end);
    if (line.busy < atOnce) begin();
    else line.waiting.add(begin);
  };
};

import { once } from 'es-toolkit';
import type { FastifyInstance, onRequestHookHandler } from 'fastify';

import { tokenOf } from './auth';
import { whenDone } from './callers';

/** As many requests of one sign-in are answered at a time. A browser never sends more. */
const ANSWERED_AT_ONCE = 6;
/** As many are taken in before, which is more: when a line dies under a form, that gets stuck on the way. */
const TAKEN_AT_ONCE = 18;

/** When a line has died under the answers, nobody tells. Whoever waited for them may be back on another one by then. */
const LONGEST_TURN = 5000;

interface Line {
  busy: number;
  waiting: Set<() => void>;
}

/** Whoever asks for hundreds of things at once waits for himself: others come in between, and memory holds a few answers. */
export const takeTurns = (server: FastifyInstance): void => {
  server.addHook('onRequest', turnsOf(TAKEN_AT_ONCE));
  server.addHook('preValidation', turnsOf(ANSWERED_AT_ONCE));
};

const turnsOf = (atOnce: number): onRequestHookHandler => {
  const lines = new Map<string, Line>();
  return (request, reply, done) => {
    const token = tokenOf(request);
    // All else is small, or an upload that may take minutes.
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
      // Others who have asked meanwhile are heard first: one answer would follow the other without a look at them.
      setImmediate(() => request.socket.destroyed || done());
    };
    // Also when the caller has gone, be it before his turn.
    whenDone(request, reply, end);
    if (line.busy < atOnce) begin();
    else line.waiting.add(begin);
  };
};

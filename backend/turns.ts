import { once } from 'es-toolkit';
import type { FastifyInstance } from 'fastify';

import { tokenOf } from './auth';
import { whenDone } from './callers';

/** As many requests of one sign-in are answered at a time. A browser never sends more. */
const AT_ONCE = 6;

/** When a line has died under the answers, nobody tells. Whoever waited for them may be back on another one by then. */
const LONGEST_TURN = 5000;

interface Line {
  busy: number;
  waiting: Set<() => void>;
}

/** Whoever asks for hundreds of things at once waits for himself: others come in between, and memory holds a few answers. */
export const takeTurns = (server: FastifyInstance): void => {
  const lines = new Map<string, Line>();
  // Once the whole request is there: one that is still on its way, or got stuck on it, takes no turn from the others.
  server.addHook('preValidation', (request, reply, done) => {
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
      done();
    };
    // Also when the caller has gone, be it before his turn.
    whenDone(request, reply, end);
    if (line.busy < AT_ONCE) begin();
    else line.waiting.add(begin);
  });
};

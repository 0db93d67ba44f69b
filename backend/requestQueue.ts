import { once } from 'es-toolkit';
import type { FastifyInstance, onRequestHookHandler } from 'fastify';

import { tokenOf } from './auth';
import { whenDone } from './callers';

/** Requests of one sign-in that are answered at the same time. Browsers never send more. */
const ANSWERED_AT_ONCE = 6;
/** Requests of one sign-in that are received at the same time. More, because some get stuck when a connection dies. */
const TAKEN_AT_ONCE = 18;

/** Milliseconds after which the next request starts anyway: the connection may be dead, and its user on a new one. */
const SLOT_TIMEOUT = 5000;

interface Queue {
  busy: number;
  waiting: Set<() => void>;
}

/**
 * Makes a user who sends hundreds of requests at once queue for them, so that others are served in between and only a
 * few replies take up memory.
 */
export const queueRequestsPerToken = (server: FastifyInstance): void => {
  server.addHook('onRequest', queueHook(TAKEN_AT_ONCE));
  server.addHook('preValidation', queueHook(ANSWERED_AT_ONCE));
};

const queueHook = (atOnce: number): onRequestHookHandler => {
  const queues = new Map<string, Queue>();
  return (request, reply, done) => {
    const token = tokenOf(request);
    // Requests without a token are either small or uploads, which may take minutes.
    if (!token) return done();
    const queue = queues.get(token) ?? { busy: 0, waiting: new Set() };
    queues.set(token, queue);
    let overdue: NodeJS.Timeout;
    const end = once(() => {
      clearTimeout(overdue);
      if (queue.waiting.delete(begin)) return;
      queue.busy -= 1;
      const [next] = queue.waiting;
      if (next) next();
      else if (!queue.busy) queues.delete(token);
    });
    const begin = () => {
      queue.waiting.delete(begin);
      queue.busy += 1;
      overdue = setTimeout(end, SLOT_TIMEOUT);
      // Lets the backend look at new requests of others between two replies to the same user.
      setImmediate(() => request.socket.destroyed || done());
    };
    // Runs even if the caller hangs up while the request is still waiting.
    whenDone(request, reply, end);
    if (queue.busy < atOnce) begin();
    else queue.waiting.add(begin);
  };
};

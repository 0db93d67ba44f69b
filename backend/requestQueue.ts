import { once } from 'es-toolkit';
import type { FastifyInstance, onRequestHookHandler } from 'fastify';

import { tokenOf } from './auth';
import { whenDone } from './callers';

/** Requests of one sign-in that are answered at the same time. Browsers never send more. */
const ANSWERED_AT_ONCE = 6;
/**
 * Requests of one sign-in that are received at the same time. Higher than the limit above, because requests on a dead
 * connection also count for some seconds.
 */
const TAKEN_AT_ONCE = 18;

/**
 * Milliseconds after which a request no longer counts as being answered, because its connection may be dead. The next
 * request in the queue then starts.
 */
const SLOT_TIMEOUT = 5000;

interface Queue {
  busy: number;
  waiting: Set<() => void>;
}

/**
 * Queues the requests of each sign-in. A user who sends hundreds at once then neither delays other users nor fills the
 * memory with replies.
 */
export const queueRequestsPerToken = (server: FastifyInstance): void => {
  server.addHook('onRequest', queueHook(TAKEN_AT_ONCE));
  server.addHook('preValidation', queueHook(ANSWERED_AT_ONCE));
};

const queueHook = (atOnce: number): onRequestHookHandler => {
  const queues = new Map<string, Queue>();
  return (request, reply, done) => {
    const token = tokenOf(request);
    // Requests without a token do not queue: they are either small, or uploads that may take minutes.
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
      // Lets the backend handle requests of other users before it answers the next one of this user.
      setImmediate(() => request.socket.destroyed || done());
    };
    // Also called if the caller hangs up while the request is still waiting in the queue.
    whenDone(request, reply, end);
    if (queue.busy < atOnce) begin();
    else queue.waiting.add(begin);
  };
};

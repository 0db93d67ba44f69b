import type { IncomingHttpHeaders } from 'node:http';

import { pick } from 'es-toolkit';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { authorise } from './auth';
import { callerOf, isOnThisMachine, whenDone } from './callers';
import type { Database } from './database';
import { ApiError, notFound } from './errors';
import { originOf } from './fileAddresses';
import type { Press } from './pdf/Press';
import { type Repeats, repeatsOf } from './repeats';

/** What a handler gets to know of a request. */
export interface Call {
  params: Record<string, string>;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  body: unknown;
  /** The address under which the caller reached this server, for the absolute addresses in replies. */
  origin: string;
  /** Stands for whoever sends the request, to count what he tries. */
  caller: string;
  isOnThisMachine: boolean;
  repeats: Repeats;
}

export interface UserCall extends Call {
  userId: string;
  signedInAt: string;
  /** Stands for the token that he has sent. */
  signIn: string;
}

export interface CompanyCall extends Omit<UserCall, 'signedInAt'> {
  companyId: string;
}

export interface PartyCall extends Call {
  phone: string;
}

/** Handlers answer at once: a promise would leave the transaction before its work is done. */
type Handler<Context> = (call: Context) => Reply;
type Reply = object & { then?: never };

/**
 * Does first what takes time, such as hashing a password or drawing a paper, and answers what is left to do in the
 * transaction: nobody else's writes wait for it.
 */
interface SlowHandler<Context> {
  /** `whenDone` tells, among others, that nobody waits any more. */
  prepare: (call: Context, whenDone: (act: () => void) => void) => Promise<() => Reply>;
}

type AddRoute<Context> = (path: string, handler: Handler<Context> | SlowHandler<Context>) => void;

interface Routes<Context> {
  get: AddRoute<Context>;
  /** A POST that is carried out each time that it comes: it sets or asks something, or makes a record by `repeats.once`. */
  set: AddRoute<Context>;
  put: AddRoute<Context>;
  delete: AddRoute<Context>;
}

/** For callers who are known: nobody else is to be answered by their keys. */
interface RoutesOfHolders<Context> extends Routes<Context> {
  /**
   * A POST that makes a record, once for a key. `make` answers its id, or whatever else `read` finds it by to answer it, also
   * when it is asked for again.
   */
  post: <Id>(
    path: string,
    make: (call: Context) => Id,
    read: (call: Context, id: NoInfer<Id>) => Reply | undefined,
  ) => void;
}

/** The kinds of callers. A route is added under the one whose token it asks for. */
export interface Api {
  /** Asks for no token. */
  open: Routes<Call>;
  /** Stands in for a service of others, at the root instead of below `/api`. */
  outside: Routes<Call>;
  user: RoutesOfHolders<UserCall>;
  company: RoutesOfHolders<CompanyCall>;
  party: RoutesOfHolders<PartyCall>;
}

/** What the routes work with. */
export interface Backend {
  db: Database;
  dataDir: string;
  press: Press;
  /** Writes a line to the terminal. */
  log: (line: string) => void;
  /** Where a browser on this machine finds the server. */
  ownAddress: () => string;
}

/** What a file of `resources/` exports: it adds the routes of its resource. */
export type Resource = (api: Api, backend: Backend) => void;

export const ok = { success: true };

/** The longest form in bytes. */
const LONGEST = 5 * 1024 * 1024;
/** To sign in or to search takes no more: to read a long form would hold up everybody, also one that means nothing. */
export const LONGEST_OF_STRANGERS = 16 * 1024;

/**
 * Routes are written as the app's REST clients know them: below `/api`, with `~` for the open company. Every route
 * that may change something runs in one transaction: what is thrown undoes it, a refusal that is answered does not.
 */
export const createApi = (server: FastifyInstance, db: Database): Api => {
  const change = (work: () => Reply, repeats: Repeats): Reply => {
    try {
      return db.write(() => {
        repeats.begin();
        return work();
      });
    } catch (failure) {
      // Kept also where the work is refused: nothing older is to come after that.
      db.write(repeats.begin);
      throw failure;
    }
  };

  const routes = <Context extends Call>(
    bodyLimit: number,
    identify: (request: FastifyRequest) => Omit<Context, keyof Call>,
    root = '/api',
  ): RoutesOfHolders<Context> => {
    const add =
      (method: string): AddRoute<Context> =>
      (path, handler) => {
        server.route({
          method,
          url: root + path.replace('~', '/i-companies/:companyId'),
          bodyLimit,
          // Before the body is read: a stranger's body is never looked at.
          onRequest: async (request) => {
            identities.set(request, identify(request));
          },
          handler: async (request, reply) => {
            // An address with a gap names no record.
            if (Object.values(request.params as object).includes('')) throw notFound('This record');
            const identity = identities.get(request) ?? {};
            const repeats = repeatsOf(db, request, ownerOf(identity));
            const call = { ...describe(request), repeats, ...identity } as Context;
            const work =
              typeof handler === 'function'
                ? () => handler(call)
                : await handler.prepare(call, (act) => whenDone(request, reply, act));
            const answer = method === 'GET' ? work() : change(work, repeats);
            if (answer instanceof ApiError) throw answer;
            return answer;
          },
        });
      };
    const set = add('POST');
    return {
      get: add('GET'),
      post: (path, make, read) =>
        set(path, (call) =>
          call.repeats.once(
            () => make(call),
            (id) => read(call, id)!,
          ),
        ),
      set,
      put: add('PUT'),
      delete: add('DELETE'),
    };
  };

  return {
    open: routes<Call>(LONGEST_OF_STRANGERS, () => ({})),
    outside: routes<Call>(LONGEST_OF_STRANGERS, () => ({}), ''),
    user: routes<UserCall>(LONGEST, (request) => {
      const { userId, issuedAt, hash } = authorise(db, 'user', request);
      return { userId, signedInAt: issuedAt, signIn: hash };
    }),
    company: routes<CompanyCall>(LONGEST, (request) => {
      const { userId, companyId, hash } = authorise(db, 'company', request);
      return { userId, companyId, signIn: hash };
    }),
    party: routes<PartyCall>(LONGEST, (request) => ({ phone: authorise(db, 'party', request).phone })),
  };
};

const identities = new WeakMap<FastifyRequest, object>();

/** Whoever has signed in anew since is the same one. */
const ownerOf = (identity: Partial<CompanyCall & PartyCall>) => pick(identity, ['userId', 'companyId', 'phone']);

const describe = (request: FastifyRequest): Omit<Call, 'repeats'> => ({
  params: request.params as Record<string, string>,
  query: request.query as Record<string, string>,
  headers: request.headers,
  body: request.body,
  origin: originOf(request),
  caller: callerOf(request),
  isOnThisMachine: isOnThisMachine(request),
});

import type { IncomingHttpHeaders } from 'node:http';

import { pick } from 'es-toolkit';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { authorise } from './auth';
import { callerOf, isOnThisMachine, whenDone } from './callers';
import type { Database } from './database';
import { ApiError, notFound } from './errors';
import { originOf } from './fileAddresses';
import type { PdfWorkerPool } from './pdf/PdfWorkerPool';
import { type Idempotency, idempotencyOf } from './idempotency';

/** The request as handlers receive it. */
export interface Call {
  params: Record<string, string>;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  body: unknown;
  /** Scheme and host under which the caller reached the backend. Replies use it for absolute URLs. */
  origin: string;
  /** The caller's IP address, or network for IPv6. Wrong one-time passwords are counted by it. */
  caller: string;
  isOnThisMachine: boolean;
  idempotency: Idempotency;
}

export interface UserCall extends Call {
  userId: string;
  signedInAt: string;
  /** Digest of the token that was sent. */
  tokenHash: string;
}

export interface CompanyCall extends Omit<UserCall, 'signedInAt'> {
  companyId: string;
}

export interface PartyCall extends Call {
  phone: string;
}

/** Handlers are synchronous: with a promise, the transaction would end before the work is done. */
type Handler<Context> = (call: Context) => Reply;
type Reply = object & { then?: never };

/**
 * For requests with slow work, such as hashing a password or drawing a PDF. `prepare` does this work first, and returns
 * a function for the rest, which runs in the transaction. Otherwise all other writes would have to wait.
 */
interface SlowHandler<Context> {
  /** `whenDone` runs a callback when the reply has been sent or the caller has hung up. */
  prepare: (call: Context, whenDone: (act: () => void) => void) => Promise<() => Reply>;
}

type AddRoute<Context> = (path: string, handler: Handler<Context> | SlowHandler<Context>) => void;

interface Routes<Context> {
  get: AddRoute<Context>;
  /**
   * A POST whose handler also runs when the app repeats a request. It must be safe to repeat, or call
   * `idempotency.once`.
   */
  post: AddRoute<Context>;
  put: AddRoute<Context>;
  delete: AddRoute<Context>;
}

/**
 * `create` is only for callers with a token. Without one, a stranger who sends the same idempotency key would get
 * someone else's record.
 */
interface RoutesWithToken<Context> extends Routes<Context> {
  /**
   * A POST that creates one record per idempotency key, even if the app repeats the request. `make` creates the record
   * and returns its id, or whatever else `read` needs to load it for the reply.
   */
  create: <Id>(
    path: string,
    make: (call: Context) => Id,
    read: (call: Context, id: NoInfer<Id>) => Reply | undefined,
  ) => void;
}

/** The routes, grouped by the token that they require. */
export interface Api {
  /** Requires no token. */
  open: Routes<Call>;
  /** Imitates external services. Paths start at the root instead of `/api`. */
  external: Routes<Call>;
  user: RoutesWithToken<UserCall>;
  company: RoutesWithToken<CompanyCall>;
  party: RoutesWithToken<PartyCall>;
}

export interface Backend {
  db: Database;
  dataDir: string;
  pdfWorkers: PdfWorkerPool;
  /** Writes a line to the terminal. */
  log: (line: string) => void;
  /** The backend's URL for a browser on this machine. */
  ownAddress: () => string;
}

/** Exported by each file in `resources/` to add the routes of its resource. */
export type Resource = (api: Api, backend: Backend) => void;

export const ok = { success: true };

const MAX_BODY_BYTES = 5 * 1024 * 1024;
/** Enough to sign in or search. A stranger's long body would block all other requests while it is parsed. */
export const MAX_BODY_BYTES_WITHOUT_TOKEN = 16 * 1024;

/** Without a limit, a stranger could fill the disk with new users, and the terminal with their one-time passwords. */
const OF_ONE_STRANGER = { max: 200, timeWindow: '1 minute' };

/**
 * Adds routes below `/api`. In their paths, `~` stands for the open company, as in the app's REST clients. Every
 * request except a GET runs in one transaction. It is rolled back if the handler throws, but not if the handler returns
 * an `ApiError`.
 */
export const createApi = (server: FastifyInstance, db: Database): Api => {
  const change = (work: () => Reply, idempotency: Idempotency): Reply => {
    try {
      return db.transaction(() => {
        idempotency.begin();
        return work();
      });
    } catch (failure) {
      // The rollback has also removed the record of this request. Stores it again, so that older requests that arrive
      // late are still refused.
      db.transaction(idempotency.begin);
      throw failure;
    }
  };

  const routes = <Context extends Call>(
    bodyLimit: number,
    identify: (request: FastifyRequest) => Omit<Context, keyof Call>,
    { root = '/api', config = {} } = {},
  ): RoutesWithToken<Context> => {
    const add =
      (method: string): AddRoute<Context> =>
      (path, handler) => {
        server.route({
          method,
          url: root + path.replace('~', '/i-companies/:companyId'),
          bodyLimit,
          config,
          // Runs before the body is read, so that a stranger's body is never parsed.
          onRequest: async (request) => {
            identities.set(request, identify(request));
          },
          handler: async (request, reply) => {
            // An empty id in the path matches no record.
            if (Object.values(request.params as object).includes('')) throw notFound('This record');
            const identity = identities.get(request) ?? {};
            const idempotency = idempotencyOf(db, request, ownerOf(identity));
            const call = { ...describe(request), idempotency, ...identity } as Context;
            const work =
              typeof handler === 'function'
                ? () => handler(call)
                : await handler.prepare(call, (act) => whenDone(request, reply, act));
            const answer = method === 'GET' ? work() : change(work, idempotency);
            if (answer instanceof ApiError) throw answer;
            return answer;
          },
        });
      };
    const post = add('POST');
    return {
      get: add('GET'),
      create: (path, make, read) =>
        post(path, (call) =>
          call.idempotency.once(
            () => make(call),
            (id) => read(call, id)!,
          ),
        ),
      post,
      put: add('PUT'),
      delete: add('DELETE'),
    };
  };

  return {
    open: routes<Call>(MAX_BODY_BYTES_WITHOUT_TOKEN, () => ({}), { config: { rateLimit: OF_ONE_STRANGER } }),
    external: routes<Call>(MAX_BODY_BYTES_WITHOUT_TOKEN, () => ({}), { root: '' }),
    user: routes<UserCall>(MAX_BODY_BYTES, (request) => {
      const { userId, issuedAt, hash } = authorise(db, 'user', request);
      return { userId, signedInAt: issuedAt, tokenHash: hash };
    }),
    company: routes<CompanyCall>(MAX_BODY_BYTES, (request) => {
      const { userId, companyId, hash } = authorise(db, 'company', request);
      return { userId, companyId, tokenHash: hash };
    }),
    party: routes<PartyCall>(MAX_BODY_BYTES, (request) => ({ phone: authorise(db, 'party', request).phone })),
  };
};

const identities = new WeakMap<FastifyRequest, object>();

/** Identifies the owner of an idempotency key. The token is left out, so that keys stay valid after a new sign-in. */
const ownerOf = (identity: Partial<CompanyCall & PartyCall>) => pick(identity, ['userId', 'companyId', 'phone']);

const describe = (request: FastifyRequest): Omit<Call, 'idempotency'> => ({
  params: request.params as Record<string, string>,
  query: request.query as Record<string, string>,
  headers: request.headers,
  body: request.body,
  origin: originOf(request),
  caller: callerOf(request),
  isOnThisMachine: isOnThisMachine(request),
});

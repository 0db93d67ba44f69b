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

/** What a handler knows about a request. */
export interface Call {
  params: Record<string, string>;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  body: unknown;
  /** The origin under which the caller has reached the backend, for absolute URLs in replies. */
  origin: string;
  /** Identifies the sender when wrong tries are counted. */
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
 * Does the slow part first, such as hashing a password or drawing a PDF, and returns the rest, which runs in the
 * transaction. Otherwise all other writes would have to wait for the slow part.
 */
interface SlowHandler<Context> {
  /** `whenDone` runs a callback when the reply has been sent or the caller has hung up. */
  prepare: (call: Context, whenDone: (act: () => void) => void) => Promise<() => Reply>;
}

type AddRoute<Context> = (path: string, handler: Handler<Context> | SlowHandler<Context>) => void;

interface Routes<Context> {
  get: AddRoute<Context>;
  /** A POST that also runs when a request is repeated: it sets or looks up something, or calls `idempotency.once`. */
  post: AddRoute<Context>;
  put: AddRoute<Context>;
  delete: AddRoute<Context>;
}

/** For callers with a token. Without one, a stranger who sends the same key would get someone else's record. */
interface RoutesWithToken<Context> extends Routes<Context> {
  /**
   * A POST that makes one record per idempotency key. `make` returns the record's id, or whatever else `read` needs to
   * find it for the reply, also when the request is repeated.
   */
  create: <Id>(
    path: string,
    make: (call: Context) => Id,
    read: (call: Context, id: NoInfer<Id>) => Reply | undefined,
  ) => void;
}

/** Routes by kind of caller. Each route is added under the kind whose token it requires. */
export interface Api {
  /** Requires no token. */
  open: Routes<Call>;
  /** Imitates an external service, at the root instead of below `/api`. */
  external: Routes<Call>;
  user: RoutesWithToken<UserCall>;
  company: RoutesWithToken<CompanyCall>;
  party: RoutesWithToken<PartyCall>;
}

/** What the routes work with. */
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

/** Largest body of a request, in bytes. */
const MAX_BODY_BYTES = 5 * 1024 * 1024;
/** The same without a token: enough to sign in or search. Parsing a long body would delay everybody else. */
export const MAX_BODY_BYTES_WITHOUT_TOKEN = 16 * 1024;

/**
 * Paths are written as in the app's REST clients: below `/api`, with `~` for the open company. Every request that may
 * change something runs in one transaction, which is rolled back if the handler throws, but not if it returns an
 * `ApiError`.
 */
export const createApi = (server: FastifyInstance, db: Database): Api => {
  const change = (work: () => Reply, idempotency: Idempotency): Reply => {
    try {
      return db.transaction(() => {
        idempotency.begin();
        return work();
      });
    } catch (failure) {
      // Recorded even if the request is refused, so that no older one is carried out after it.
      db.transaction(idempotency.begin);
      throw failure;
    }
  };

  const routes = <Context extends Call>(
    bodyLimit: number,
    identify: (request: FastifyRequest) => Omit<Context, keyof Call>,
    root = '/api',
  ): RoutesWithToken<Context> => {
    const add =
      (method: string): AddRoute<Context> =>
      (path, handler) => {
        server.route({
          method,
          url: root + path.replace('~', '/i-companies/:companyId'),
          bodyLimit,
          // Runs before the body is read, so that a stranger's body is never parsed.
          onRequest: async (request) => {
            identities.set(request, identify(request));
          },
          handler: async (request, reply) => {
            // An empty parameter in the path names no record.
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
    open: routes<Call>(MAX_BODY_BYTES_WITHOUT_TOKEN, () => ({})),
    external: routes<Call>(MAX_BODY_BYTES_WITHOUT_TOKEN, () => ({}), ''),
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

/** Leaves out the sign-in, so that a key stays valid when its owner signs in again. */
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

import { constants } from 'node:zlib';

import compress from '@fastify/compress';
import cors from '@fastify/cors';
import rateLimit from '@fastify/rate-limit';
import Fastify, { type FastifyError, type FastifyReply } from 'fastify';

import { callerOf, isOnThisMachine } from './callers';
import { Database } from './database';
import { ApiError, errorBody, invalid, tooLarge, unreadable } from './errors';
import { withHost, withoutHost } from './fileAddresses';
import { serveJoinRequests } from './joinRequests';
import { PdfWorkerPool } from './pdf/PdfWorkerPool';
import { accountGroups } from './resources/accountGroups';
import { accounts } from './resources/accounts';
import { accountStatement } from './resources/accountStatement';
import { bankAccounts } from './resources/bankAccounts';
import { branches } from './resources/branches';
import { catalogues } from './resources/catalogues';
import { companies } from './resources/companies';
import { companySettings } from './resources/companySettings';
import { contacts } from './resources/contacts';
import { conversations } from './resources/conversations';
import { files, fileStore, UPLOAD_TIME } from './resources/files';
import { geocoding } from './resources/geocoding';
import { internalNotes } from './resources/internalNotes';
import { itemAttributes } from './resources/itemAttributes';
import { itemGroups } from './resources/itemGroups';
import { itemCollections } from './resources/itemCollections';
import { itemLabels } from './resources/itemLabels';
import { items } from './resources/items';
import { itemSearch } from './resources/itemSearch';
import { itemSelection } from './resources/itemSelection';
import { memberships } from './resources/memberships';
import { onlineStore } from './resources/onlineStore';
import { openVouchers } from './resources/openVouchers';
import { parties } from './resources/parties';
import { partyApp } from './resources/partyApp';
import { partySections } from './resources/partySections';
import { partyVouchers } from './resources/partyVouchers';
import { pictures } from './resources/pictures';
import { referenceLists } from './resources/referenceLists';
import { registration } from './resources/registration';
import { salesDiscounts } from './resources/salesDiscounts';
import { shares } from './resources/shares';
import { signIn } from './resources/signIn';
import { skuLabels } from './resources/skuLabels';
import { voucherConversions } from './resources/voucherConversions';
import { vouchers } from './resources/vouchers';
import { accountYear } from './reports/accountYear';
import { dayBook } from './reports/dayBook';
import { financialStatements } from './reports/financialStatements';
import { itemStatement } from './reports/itemStatement';
import { ledgerWise } from './reports/ledgerWise';
import { trialBalance } from './reports/trialBalance';
import { createApi, MAX_BODY_BYTES_WITHOUT_TOKEN, type Resource } from './routes';
import { prepareSample } from './sample/sample';
import { type Apps, serveApps } from './sharing/apps';
import { queueRequestsPerToken } from './requestQueue';
import { hasTooManyValues, requireSafeBody } from './validation';
import { tooManyTries } from './wrongTries';

const resources: Resource[] = [
  signIn,
  memberships,
  registration,
  companies,
  onlineStore,
  branches,
  companySettings,
  accountGroups,
  accounts,
  accountStatement,
  bankAccounts,
  parties,
  partySections,
  contacts,
  internalNotes,
  salesDiscounts,
  itemAttributes,
  itemGroups,
  itemCollections,
  itemLabels,
  items,
  itemSelection,
  itemSearch,
  skuLabels,
  vouchers,
  voucherConversions,
  openVouchers,
  partyVouchers,
  referenceLists,
  pictures,
  files,
  geocoding,
  financialStatements,
  trialBalance,
  accountYear,
  dayBook,
  ledgerWise,
  itemStatement,
  shares,
  catalogues,
  conversations,
  partyApp,
];

export interface ServerOptions extends Apps {
  /** The folder for the database and the uploaded files. Created if it is missing. */
  dataDir: string;
  /** Adds two sample companies to an empty data folder. */
  withSample?: boolean;
  /** Prints a line to the terminal, such as a one-time password or a failure. */
  log?: (line: string) => void;
}

const LONGEST_ADDRESS = 64 * 1024;
const SILENCE = 60_000;

export const createServer = ({ dataDir, withSample = false, log = console.log, ...apps }: ServerOptions) => {
  const db = new Database(dataDir);
  if (withSample) prepareSample({ db, dataDir });
  const server = Fastify({
    bodyLimit: MAX_BODY_BYTES_WITHOUT_TOKEN,
    // Ends connections that fall silent and requests that never finish.
    connectionTimeout: SILENCE,
    requestTimeout: UPLOAD_TIME,
    // Stopping the backend does not wait for open connections: whatever was saved is already on the disk.
    forceCloseConnections: true,
    // Trusts a proxy on this machine to say who the caller is and which host was requested.
    trustProxy: 'loopback',
    // Some URLs contain a whole list of ids.
    http: { maxHeaderSize: LONGEST_ADDRESS },
    routerOptions: {
      ignoreTrailingSlash: true,
      maxParamLength: LONGEST_ADDRESS,
      // The app's queries may begin with "&" or contain it twice. Null characters are removed, because SQLite would cut
      // off a text there.
      querystringParser: (query) => Object.fromEntries(new URLSearchParams(query.replaceAll('%00', ''))),
    },
    // Malformed URLs are refused before any hook runs, so the CORS header has to be set here.
    frameworkErrors: (failure, _request, reply: FastifyReply) => {
      const refusal = explain(failure);
      void reply.header('access-control-allow-origin', '*').code(refusal.statusCode).send(errorBody(refusal));
    },
  });
  const pdfWorkers = new PdfWorkerPool();
  server.addHook('onClose', async () => {
    pdfWorkers.close();
    db.close();
  });

  queueRequestsPerToken(server);
  void server.register(cors, {
    methods: ['GET', 'POST', 'PUT', 'DELETE'],
    allowedHeaders: [
      'authorization',
      'authorize',
      'content-type',
      'accept',
      'idempotency-key',
      'x-algolia-application-id',
      'x-algolia-api-key',
    ],
    maxAge: 86_400,
  });

  void server.register(rateLimit, {
    global: false,
    keyGenerator: callerOf,
    allowList: isOnThisMachine,
    errorResponseBuilder: () => tooManyTries('try again in a minute'),
  });

  server.addHook('onSend', async (request, _reply, payload) =>
    typeof payload === 'string' ? withHost(request, payload) : payload,
  );
  // Compresses replies for slow networks: a page of a list takes 3 KB instead of 28. Replies below the threshold fit
  // into one packet anyway.
  void server.register(compress, {
    globalDecompression: false,
    encodings: ['gzip'],
    threshold: 1400,
    customTypes: /json|html/,
    zlibOptions: { level: constants.Z_BEST_SPEED },
  });

  // Some requests declare JSON but have no body. Others send JSON as plain text, so that browsers skip the CORS
  // preflight.
  const parseJson = server.getDefaultJsonParser('error', 'error');
  const jsonTypes = ['application/json', 'text/plain', 'application/x-www-form-urlencoded'];
  server.addContentTypeParser(jsonTypes, { parseAs: 'string' }, (request, body, done) => {
    if (!body) return done(null);
    if (hasTooManyValues(body as string)) return done(tooLarge());
    void parseJson(request, withoutHost(request, body as string), (failure, value) => {
      if (failure) return done(unreadable());
      try {
        requireSafeBody(value);
      } catch (refusal) {
        return done(refusal as ApiError);
      }
      done(null, value);
    });
  });

  server.setErrorHandler((failure: FastifyError | ApiError, request, reply) => {
    const refusal = failure instanceof ApiError ? failure : explain(failure);
    // Logs neither the query nor the body, which contain tokens and personal data.
    log(`${request.method} ${request.routeOptions.url ?? 'unknown'} ${refusal.statusCode}`);
    if (refusal.statusCode === 500) log(String(failure.stack));
    return reply.code(refusal.statusCode).type('application/json').send(errorBody(refusal));
  });
  server.setNotFoundHandler(() => {
    throw new ApiError(404, 'NotFoundError', 'There is nothing at this address');
  });

  const ownAddress = () => (server.addresses().length ? server.listeningOrigin.replace('0.0.0.0', '127.0.0.1') : '');
  const backend = { db, dataDir, pdfWorkers, log, ownAddress };
  // Registered as plugins, so that they start after the plugins above are ready.
  void server.register(async (scope) => {
    const api = createApi(scope, db);
    for (const add of resources) add(api, backend);
    serveApps(scope, backend, apps);
    serveJoinRequests(scope, backend);
  });
  void server.register((scope) => fileStore(scope, backend));
  return server;
};

const isDiskFull = (code: string) => ['SQLITE_FULL', 'ENOSPC', 'EDQUOT'].includes(code);

/** Turns an error of the framework, or an unexpected one, into a message for the user. */
const explain = ({ code, statusCode = 500 }: FastifyError): ApiError => {
  if (code === 'SQLITE_CONSTRAINT_FOREIGNKEY') return invalid('A part of this is no longer there. Load it again');
  if (statusCode === 413) return tooLarge();
  if (code === 'ECONNRESET') return new ApiError(400, 'BadRequestError', 'The request was broken off');
  if (isDiskFull(code)) return new ApiError(507, 'StorageFullError', 'The disk is full. Nothing was saved');
  if (statusCode < 500) return new ApiError(statusCode, 'BadRequestError', 'The request could not be read');
  return new ApiError(500, 'InternalError', 'Something went wrong');
};

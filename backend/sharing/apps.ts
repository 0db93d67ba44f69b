import { createServer } from 'node:http';

import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

import type { Database } from '../database';
import type { Backend } from '../routes';
import { prepareStaticFiles, sendFrom } from '../staticFiles';
import { drawCatalogue, drawNotice, drawStore } from './pages';
import { selectShares, type ShareRow } from './shares';

export interface Apps {
  /** The folder of the built browser app, which is served at the backend's own URL. */
  staticDir?: string;
  /**
   * The folder of the party app, in which customers and suppliers read what was shared with them. It has a port of its
   * own, so that browsers keep the sign-ins of the two apps apart.
   */
  partyDir?: string;
  partyPort?: number;
}

/** Serves both apps, and the pages that shared links open. */
export const serveApps = (server: FastifyInstance, { db, log }: Backend, { staticDir, partyDir, partyPort }: Apps) => {
  prepareStaticFiles(server);
  const isParty = ({ socket }: FastifyRequest) => partyDir !== undefined && socket.localPort === partyPort;

  server.get<{ Params: { kind: string; key: string } }>('/view/:kind/:key', (request, reply) => {
    const { kind, key } = request.params;
    const { page = '1' } = request.query as { page?: string };
    const store = kind === 'bazrio' && drawStore(db, key, page);
    if (store) return sendPage(reply, store);
    const share = findLinked(db, kind, key);
    if (!share) return sendPage(reply, drawNotice('This link leads nowhere', 'Please ask for a new one.'), 404);
    if (!share.accessEnabled) {
      return sendPage(
        reply,
        drawNotice('This link has been switched off', 'Please ask the sender for a new one.'),
        403,
      );
    }
    if (share.contentType === 'Catalogue') return sendPage(reply, drawCatalogue(db, share, page));
    if (!partyDir)
      return sendPage(reply, drawNotice('This link opens in the party app', 'It is not served here.'), 404);
    if (isParty(request)) return sendFrom(partyDir, '', request, reply);
    return reply.redirect(`${request.protocol}://${request.hostname}:${partyPort}${request.url}`);
  });

  const folderFor = (request: FastifyRequest) => (isParty(request) ? partyDir : staticDir);
  if (staticDir || partyDir) {
    server.get<{ Params: { '*': string } }>('/*', (request, reply) => {
      const folder = folderFor(request);
      return folder ? sendFrom(folder, request.params['*'], request, reply) : reply.callNotFound();
    });
  }
  if (partyDir) listenForParties(server, partyPort!, () => log(describe(db, partyPort!)));
};

const kinds: Partial<Record<string, string>> = {
  'shared-voucher': `s.contentType = 'Voucher' AND s.id = ?`,
  'shared-party-statement': `s.contentType = 'PartyStatement' AND s.id = ?`,
  catalogue: `s.contentType = 'Catalogue' AND s.urlKey = ?`,
};

const findLinked = (db: Database, kind: string, key: string) =>
  Object.hasOwn(kinds, kind) ? db.get<ShareRow>(`${selectShares} AND ${kinds[kind]}`, [key]) : undefined;

export const sendPage = (reply: FastifyReply, page: string, status = 200) =>
  reply
    .code(status)
    .headers({
      'content-type': 'text/html; charset=utf-8',
      'content-security-policy': "default-src 'none'; img-src http: https:; style-src 'unsafe-inline'",
      'x-content-type-options': 'nosniff',
      'referrer-policy': 'no-referrer',
      'cache-control': 'no-store',
    })
    .send(page);

/** Listens on the party app's port for as long as the backend listens on its own. */
const listenForParties = (server: FastifyInstance, port: number, onListening: () => void) => {
  const listener = createServer((request, reply) => server.routing(request, reply));
  listener.on('error', (failure: NodeJS.ErrnoException) => {
    console.error(
      `The party app is not served: port ${port} ${failure.code === 'EADDRINUSE' ? 'is in use' : 'failed'}`,
    );
  });
  server.addHook('onListen', async () => {
    const [bound] = server.addresses();
    listener.listen(port, typeof bound === 'object' ? bound.address : bound, onListening);
  });
  server.addHook('preClose', async () => {
    listener.close();
    listener.closeAllConnections();
  });
};

/** The text for the terminal: the party app's URL, and the phone number of somebody with something to read there. */
const describe = (db: Database, port: number): string => {
  const reader = db.get<{ phone: string }>(
    `SELECT s.recipientPhoneKey AS phone FROM shares s JOIN contacts c ON c.phoneKey = s.recipientPhoneKey
     WHERE s.accessEnabled AND s.deletedAt IS NULL ORDER BY s.createdAt`,
  );
  const address = `The party app is ready at http://127.0.0.1:${port}`;
  return reader
    ? `${address}: sign in with ${reader.phone}`
    : `${address}: share a voucher with a contact, then sign in with their number`;
};

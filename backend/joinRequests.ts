import type { FastifyInstance } from 'fastify';

import { issueToken, revokeCompanyTokens } from './auth';
import type { Database } from './database';
import { digest } from './ids';
import type { Backend } from './routes';
import { sendPage } from './sharing/apps';
import { drawNotice, drawQuestion } from './sharing/pages';

interface JoinRequest {
  userId: string;
  companyId: string;
  name: string;
  phone: string;
  company: string;
}

const selectWaiting = `
  SELECT m.userId, m.companyId, u.name, u.phone, c.name AS company
  FROM memberships m JOIN users u ON u.id = m.userId JOIN companies c ON c.id = m.companyId
  WHERE m.status = 'pending-join-approval'`;

/** Keeps the request on one line, so that a name cannot imitate another message in the terminal. */
const describe = ({ name, phone, company }: JoinRequest) =>
  `${name} (${phone}) asks to join ${company}`.replace(/[\p{Cc}\p{Bidi_Control}\s]+/gu, ' ');

/**
 * Prints the request to the terminal, with a secret link that lets the applicant in. The link uses the backend's own
 * URL, because the applicant could have forged the host in the request.
 */
export const announceJoinRequest = ({ db, log, ownAddress }: Backend, userId: string, companyId: string): void => {
  const request = db.get<JoinRequest>(`${selectWaiting} AND m.userId = ? AND m.companyId = ?`, [userId, companyId]);
  if (!request) return;
  const token = issueToken(db, { kind: 'join', userId, companyId });
  log(`${describe(request)}. To let them in, open ${ownAddress()}/join/${token}`);
};

const findRequest = (db: Database, token: string) =>
  db.get<JoinRequest>(
    `${selectWaiting} AND (m.userId, m.companyId) IN (
       SELECT userId, companyId FROM accessTokens WHERE kind = 'join' AND hash = ?)`,
    [digest(token)],
  );

/**
 * Opening the link only shows a question. The applicant is let in when it is answered, because browsers and messengers
 * load links in advance.
 */
export const serveJoinRequests = (server: FastifyInstance, { db }: Backend): void => {
  const gone = drawNotice('There is nothing to answer here', 'This request has been answered, or is too old.');

  server.get<{ Params: { token: string } }>('/join/:token', ({ params: { token } }, reply) => {
    const request = findRequest(db, token);
    return request ? sendPage(reply, drawQuestion(describe(request), 'Let them in')) : sendPage(reply, gone, 404);
  });

  server.post<{ Params: { token: string } }>('/join/:token', ({ params: { token } }, reply) => {
    const request = db.transaction(() => {
      const asked = findRequest(db, token);
      if (!asked) return undefined;
      const { userId, companyId } = asked;
      db.update('memberships', { status: 'active' }, { userId, companyId });
      revokeCompanyTokens(db, userId, companyId);
      return asked;
    });
    if (!request) return sendPage(reply, gone, 404);
    const { name, company } = request;
    return sendPage(reply, drawNotice(`${name} is in`, `They can open ${company} now.`));
  });
};

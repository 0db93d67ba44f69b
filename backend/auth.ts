import type { FastifyRequest } from 'fastify';

import type { Database } from './database';
import { forbidden, unauthorized } from './errors';
import { digest, newToken } from './ids';

type Holder =
  | { kind: 'user'; userId: string }
  | { kind: 'company'; userId: string; companyId: string }
  | { kind: 'party'; phone: string };

interface TokenRow {
  kind: Holder['kind'];
  userId: string;
  companyId: string;
  phone: string;
  issuedAt: string;
}

/** Answers the new token. Only its digest is stored, so this is the one moment it can be read. */
export const issueToken = (db: Database, holder: Holder): string => {
  const token = newToken();
  db.insert('accessTokens', { hash: digest(token), ...holder, issuedAt: new Date().toISOString() });
  return token;
};

/** The company tokens that a user got with an earlier password open nothing any more. */
export const revokeCompanyTokens = (db: Database, userId: string, companyId: string): void => {
  db.run('DELETE FROM accessTokens WHERE userId = ? AND companyId = ?', [userId, companyId]);
};

/**
 * Finds whose token a request carries and refuses it outside that holder's own company and user. Some calls of the
 * app hold the user token in the query instead of the header.
 */
export const authorise = (db: Database, kind: Holder['kind'], request: FastifyRequest): TokenRow => {
  const { access_token: fromQuery } = request.query as Record<string, string>;
  const token = request.headers.authorization || fromQuery;
  const row =
    token && db.get<TokenRow>('SELECT * FROM accessTokens WHERE hash = ? AND kind = ?', [digest(token), kind]);
  if (!row) throw unauthorized();

  const { companyId, userId } = request.params as Record<string, string>;
  if (kind === 'company' && companyId && companyId !== row.companyId) throw forbidden();
  if (userId && userId !== row.userId) throw forbidden();
  return row;
};

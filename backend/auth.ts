import type { FastifyRequest } from 'fastify';

import type { Database } from './database';
import { forbidden, unauthorized } from './errors';
import { digest, newToken } from './ids';

type Holder =
  | { kind: 'user'; userId: string }
  | { kind: 'company'; userId: string; companyId: string; signIn?: string }
  | { kind: 'search'; userId: string; companyId: string; signIn: string }
  | { kind: 'join'; userId: string; companyId: string }
  | { kind: 'party'; phone: string };

interface TokenRow {
  hash: string;
  kind: Holder['kind'];
  userId: string;
  companyId: string;
  phone: string;
  issuedAt: string;
  usedAt: string;
  signIn: string | null;
}

const DAY = 24 * 60 * 60_000;
const UNUSED_LIFE = 30 * DAY;

const ago = (time: number) => new Date(Date.now() - time).toISOString();

/** Returns the new token. Only its digest is stored, so it cannot be read again later. */
export const issueToken = (db: Database, holder: Holder): string => {
  const token = newToken();
  db.run('DELETE FROM accessTokens WHERE usedAt < ?', [ago(UNUSED_LIFE)]);
  db.insert('accessTokens', { hash: digest(token), ...holder, issuedAt: ago(0), usedAt: ago(0) });
  return token;
};

/**
 * Deletes the user's token. The database then also deletes the tokens that were issued with it, for companies and their
 * item search.
 */
export const endSignIn = (db: Database, signIn: string): void => {
  db.run('DELETE FROM accessTokens WHERE hash = ?', [signIn]);
};

/** Tokens expire if they are not used. Using a company's token also keeps the user's own token valid. */
const noteUse = (db: Database, { hash, signIn, usedAt }: TokenRow): void => {
  if (usedAt < ago(DAY)) db.run('UPDATE accessTokens SET usedAt = ? WHERE hash IN (?, ?)', [ago(0), hash, signIn]);
};

/** Invalidates all tokens of the user for this company, so that none issued under an earlier password still works. */
export const revokeCompanyTokens = (db: Database, userId: string, companyId: string): void => {
  db.run('DELETE FROM accessTokens WHERE userId = ? AND companyId = ?', [userId, companyId]);
};

/** Finds the holder of a valid token. A company's token is valid only while its user is an active member. */
export const findHolder = (db: Database, kind: Holder['kind'], token: string): TokenRow | undefined => {
  const row = db.get<TokenRow>(
    `SELECT * FROM accessTokens t WHERE hash = ? AND kind = ? AND usedAt >= ? AND (companyId IS NULL OR EXISTS (
       SELECT 1 FROM memberships m WHERE m.userId = t.userId AND m.companyId = t.companyId AND m.status = 'active'))`,
    [digest(token), kind, ago(UNUSED_LIFE)],
  );
  if (row) noteUse(db, row);
  return row;
};

/** Some requests of the app have their token in the query. The item search sends its key in a header of its own. */
export const tokenOf = ({ headers, query }: FastifyRequest): string =>
  headers.authorization || String(headers['x-algolia-api-key'] || (query as Record<string, string>).access_token || '');

/** Identifies the holder of the request's token, and refuses paths that name another company or user. */
export const authorise = (db: Database, kind: Holder['kind'], request: FastifyRequest): TokenRow => {
  const row = findHolder(db, kind, tokenOf(request));
  if (!row) throw unauthorized();

  const { companyId, userId } = request.params as Record<string, string>;
  if (kind === 'company' && companyId && companyId !== row.companyId) throw forbidden();
  if (userId && userId !== row.userId) throw forbidden();
  return row;
};

import { z } from 'zod';

import { issueToken, revokeCompanyTokens } from '../auth';
import type { Database } from '../database';
import { forbidden, invalid, notFound } from '../errors';
import { financialYear } from '../financialYear';
import { newId } from '../ids';
import { hashPassword, isPassword } from '../passwords';
import { ok, type Resource } from '../routes';
import { parse } from '../validation';

const FRESH_SIGN_IN = 10 * 60_000;

export const password = z
  .string('Please enter a password')
  .min(1, 'Please enter a password')
  .max(200, 'The password can have at most 200 characters');

const passwordBody = z.object({ password });

interface Membership {
  status: 'active' | 'pending-join-approval';
  passwordHash: string | null;
}

/** A user's way into a company. The password belongs to the pair of the two. */
export const memberships: Resource = ({ user }, { db }) => {
  const open = (userId: string, companyId: string) => ({
    accessToken: { id: issueToken(db, { kind: 'company', userId, companyId }), iCompanyId: companyId },
  });

  user.post('/i-users/:userId/companies/:companyId/login', ({ userId, params: { companyId }, body }) => {
    const { passwordHash } = findMembership(db, userId, companyId);
    if (!isPassword(parse(passwordBody, body).password, passwordHash)) throw invalid('Invalid Password');
    const store = db.get<{ storeName: string }>(
      'SELECT storeName FROM companies WHERE id = ? AND storeOpen AND storeName IS NOT NULL',
      [companyId],
    );
    return { ...open(userId, companyId), ...(store && { eShopPathName: store.storeName }) };
  });

  user.put('/i-users/:userId/companies/:companyId/password', ({ userId, signedInAt, params: { companyId }, body }) => {
    if (Date.parse(signedInAt) < Date.now() - FRESH_SIGN_IN) {
      throw forbidden('Please confirm your mobile number with a new OTP first');
    }
    findMembership(db, userId, companyId);
    db.update('memberships', { passwordHash: hashPassword(parse(passwordBody, body).password) }, { userId, companyId });
    revokeCompanyTokens(db, userId, companyId);
    return open(userId, companyId);
  });

  user.post('/i-users/:userId/companies/:companyId/join-request', ({ userId, params: { companyId } }) => {
    if (!db.get('SELECT id FROM companies WHERE id = ?', [companyId])) throw notFound('This company');
    const isKnown = db.get('SELECT id FROM memberships WHERE userId = ? AND companyId = ?', [userId, companyId]);
    if (!isKnown) addMember(db, { userId, companyId, status: 'pending-join-approval' });
    return ok;
  });
};

const findMembership = (db: Database, userId: string, companyId: string): Membership => {
  const membership = db.get<Membership>(
    'SELECT status, passwordHash FROM memberships WHERE userId = ? AND companyId = ?',
    [userId, companyId],
  );
  if (!membership) throw notFound('This company');
  if (membership.status !== 'active') throw forbidden('Your request to join this company has not been approved yet');
  return membership;
};

interface NewMember {
  userId: string;
  companyId: string;
  status: Membership['status'];
  password?: string;
}

export const addMember = (db: Database, { password, ...member }: NewMember): void => {
  const { startDate, endDate } = financialYear();
  db.insert('memberships', {
    id: newId(),
    ...member,
    passwordHash: password && hashPassword(password),
    yearStart: startDate,
    yearEnd: endDate,
    createdAt: new Date().toISOString(),
  });
};

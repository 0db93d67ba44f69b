import { z } from 'zod';

import { issueToken, revokeCompanyTokens } from '../auth';
import type { Database } from '../database';
import { forbidden, invalid, notFound } from '../errors';
import { financialYear } from '../financialYear';
import { newId } from '../ids';
import { announceJoinRequest } from '../joinRequests';
import { hashPassword, isPassword } from '../passwords';
import { ok, type Resource, type UserCall } from '../routes';
import { parse } from '../validation';
import { countTry, forgetTry } from '../wrongTries';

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

/** A user's access to a company, with a password of their own for each company. */
export const memberships: Resource = ({ user }, backend) => {
  const { db } = backend;
  const open = ({ userId, tokenHash, params: { companyId } }: UserCall) => ({
    accessToken: {
      id: issueToken(db, { kind: 'company', userId, companyId, signIn: tokenHash }),
      iCompanyId: companyId,
    },
  });

  const limitsOf = ({ userId, params: { companyId } }: UserCall) => [
    { of: `password ${userId} ${companyId}`, most: 10 },
  ];

  user.post('/i-users/:userId/companies/:companyId/login', {
    prepare: async (call) => {
      const { userId, params, body } = call;
      const { companyId } = params;
      const { password } = parse(passwordBody, body);
      const { passwordHash } = findMembership(db, userId, companyId);
      if (passwordHash === null) throw forbidden('You have no password here yet. Choose one with "Forgot Password"');
      db.transaction(() => countTry(db, limitsOf(call)));
      const isRight = await isPassword(password, passwordHash);
      return () => {
        // The password may have been changed while this one was being checked.
        const isCurrent = findMembership(db, userId, companyId).passwordHash === passwordHash;
        if (!isRight || !isCurrent) throw invalid('Invalid Password');
        forgetTry(db, limitsOf(call));
        const store = db.get<{ storeName: string }>(
          'SELECT storeName FROM companies WHERE id = ? AND storeOpen AND storeName IS NOT NULL',
          [companyId],
        );
        return { ...open(call), ...(store && { eShopPathName: store.storeName }) };
      };
    },
  });

  user.put('/i-users/:userId/companies/:companyId/password', {
    prepare: async (call) => {
      const { userId, signedInAt, params, body } = call;
      const { companyId } = params;
      if (Date.parse(signedInAt) < Date.now() - FRESH_SIGN_IN) {
        throw forbidden('Please confirm your mobile number with a new OTP first');
      }
      findMembership(db, userId, companyId);
      const passwordHash = await hashPassword(parse(passwordBody, body).password);
      return () => {
        db.update('memberships', { passwordHash }, { userId, companyId });
        revokeCompanyTokens(db, userId, companyId);
        forgetTry(db, limitsOf(call));
        return open(call);
      };
    },
  });

  user.post('/i-users/:userId/companies/:companyId/join-request', {
    prepare: async ({ userId, params: { companyId }, body }) => {
      const { password } = parse(passwordBody.partial(), body);
      const passwordHash = password && (await hashPassword(password));
      return () => {
        if (!db.get('SELECT id FROM companies WHERE id = ?', [companyId])) throw notFound('This company');
        const status = 'pending-join-approval';
        const isKnown = db.get('SELECT id FROM memberships WHERE userId = ? AND companyId = ?', [userId, companyId]);
        if (!isKnown) addMember(db, { userId, companyId, status, passwordHash });
        else db.update('memberships', { passwordHash }, { userId, companyId, status });
        announceJoinRequest(backend, userId, companyId);
        return ok;
      };
    },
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
  passwordHash?: string;
}

export const addMember = (db: Database, member: NewMember): void => {
  const { startDate, endDate } = financialYear();
  db.insert('memberships', {
    id: newId(),
    ...member,
    yearStart: startDate,
    yearEnd: endDate,
    createdAt: new Date().toISOString(),
  });
};

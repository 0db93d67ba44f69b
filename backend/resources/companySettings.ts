import { z } from 'zod';

import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import type { Resource } from '../routes';
import { parse, period } from '../validation';

const settingsFields = z.object({ financialYear: period });

/** A user's settings for a company are stored in the membership, so their id is that of the membership. */
export const companySettings: Resource = ({ company }, { db }) => {
  company.get('~/i-users/:userId/user-company-settings', ({ userId, companyId }) =>
    readSettings(db, userId, companyId),
  );

  company.put('~/i-users/:userId/user-company-settings/:id', ({ userId, companyId, params: { id }, body }) => {
    const { startDate, endDate } = parse(settingsFields, body).financialYear;
    if (startDate >= endDate) throw invalid('The financial year has to end after its start');
    if (!db.update('memberships', { yearStart: startDate, yearEnd: endDate }, { id, userId, companyId })) {
      throw notFound('This setting');
    }
    return readSettings(db, userId, companyId);
  });
};

const readSettings = (db: Database, userId: string, companyId: string) => {
  const { id, startDate, endDate } = db.get(
    'SELECT id, yearStart AS startDate, yearEnd AS endDate FROM memberships WHERE userId = ? AND companyId = ?',
    [userId, companyId],
  )!;
  return { id, financialYear: { startDate, endDate } };
};

import { z } from 'zod';

import type { Branch } from '../../src/company/types';
import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { newId } from '../ids';
import { type Placed, toPlace } from '../places';
import { ok, type Resource } from '../routes';
import { choice, flag, location, parse, requiredText, stateName, text } from '../validation';

export const gstBusinessTypes = ['regular', 'composite', 'unregistered'] as const;

export const branchFields = z.object({
  name: requiredText('Branch name', 100),
  gstBusinessType: choice('GST business type', gstBusinessTypes),
  gstin: text('GSTIN', 15),
  address: text('Address', 500),
  city: text('City', 100),
  state: stateName,
  country: text('Country', 100),
  pincode: text('Pincode', 10),
  geoLoc: location,
} satisfies Record<Exclude<keyof Branch, 'id'>, z.ZodType>);

const branchChanges = branchFields.partial().extend({ deleted: flag });

type BranchFields = z.output<typeof branchFields>;

interface BranchRow extends Omit<BranchFields, 'geoLoc'>, Placed {
  id: string;
}

export const branches: Resource = ({ company }, { db }) => {
  company.get('~/i-branches', ({ companyId }) => listBranches(db, companyId));

  company.create(
    '~/i-branch',
    ({ companyId, body }) => addBranch(db, companyId, parse(branchFields, body)),
    ({ companyId }, id) => listBranches(db, companyId).find((branch) => branch.id === id),
  );

  company.put('~/i-branches/:branchId', ({ companyId, params: { branchId }, body }) => {
    const { deleted, ...changes } = parse(branchChanges, body);
    if (deleted) deleteBranch(db, companyId, branchId);
    else updateBranch(db, companyId, branchId, changes);
    return ok;
  });
};

const columns = Object.keys(branchFields.omit({ geoLoc: true }).shape).map((field) => `b.${field}`);

/** Lists the main branch first, because the app uses the first one as the default. */
export const listBranches = (db: Database, companyId: string) =>
  db
    .all<BranchRow>(
      `SELECT b.id, ${columns.join(', ')}, b.lat, b.lng
       FROM branches b JOIN companies c ON c.id = b.companyId
       WHERE b.companyId = ? AND b.deletedAt IS NULL
       ORDER BY b.id = c.primaryBranchId DESC, b.createdAt, b.rowid`,
      [companyId],
    )
    .map(toPlace);

export const addBranch = (db: Database, companyId: string, branch: BranchFields): string => {
  const id = newId();
  db.insert('branches', { id, companyId, ...toColumns(branch), createdAt: new Date().toISOString() });
  return id;
};

/** Fails if another phone has deleted the branch. */
export const updateBranch = (db: Database, companyId: string, id: string, changes: Partial<BranchFields>) => {
  const where = { id, companyId, deletedAt: null };
  if (!db.update('branches', toColumns(changes), where)) throw notFound('This branch');
};

const deleteBranch = (db: Database, companyId: string, id: string) => {
  if (db.get('SELECT id FROM companies WHERE primaryBranchId = ?', [id])) {
    throw invalid('The main branch cannot be deleted');
  }
  if (!db.update('branches', { deletedAt: new Date().toISOString() }, { id, companyId })) throw notFound('This branch');
};

const toColumns = <Fields extends Partial<BranchFields>>({ geoLoc, ...columns }: Fields) => ({ ...columns, ...geoLoc });

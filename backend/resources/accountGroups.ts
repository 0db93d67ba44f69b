import type { Database } from '../database';
import { newId } from '../ids';
import type { Resource } from '../routes';

/**
 * The account groups of a new company, by path. Reports place a group by the first segment of its path. The last
 * segment is the account type by which the app requests the group's accounts.
 */
const defaultGroups = {
  'capital-account': 'Capital Account',
  loans: 'Loans (Liability)',
  'current-liabilities': 'Current Liabilities',
  'current-liabilities/sundry-creditors': 'Sundry Creditors',
  'current-liabilities/duties-and-taxes': 'Duties & Taxes',
  'fixed-assets': 'Fixed Assets',
  'current-assets': 'Current Assets',
  'current-assets/bank-accounts': 'Bank Accounts',
  'current-assets/cash-in-hand': 'Cash-in-Hand',
  'current-assets/sundry-debtors': 'Sundry Debtors',
  'current-assets/loans-and-advances': 'Loans & Advances (Asset)',
  'direct-revenues': 'Direct Revenues',
  'direct-revenues/sales-accounts': 'Sales Accounts',
  'direct-revenues/sales-challan': 'Sales Challan',
  'direct-revenues/sales-estimation': 'Sales Estimation',
  'indirect-revenues': 'Indirect Revenues',
  'direct-expenses': 'Direct Expenses',
  'direct-expenses/purchases-accounts': 'Purchase Accounts',
  'direct-expenses/purchase-challan': 'Purchase Challan',
  'direct-expenses/purchases-estimation': 'Purchase Estimation',
  'indirect-expenses': 'Indirect Expenses',
};

export type DefaultGroupPath = keyof typeof defaultGroups;

export const accountGroups: Resource = ({ company }, { db }) => {
  // The app copies `isDefault` from a group to the accounts that users create in it. These must not be listed before
  // the default accounts, so the flag is false for every group.
  company.get('~/account-groups', ({ companyId }) =>
    db
      .all('SELECT id, name, path FROM accountGroups WHERE companyId = ? ORDER BY rowid', [companyId])
      .map((group) => ({ ...group, isDefault: false })),
  );
};

export const addDefaultGroups = (db: Database, companyId: string): void => {
  for (const [path, name] of Object.entries(defaultGroups)) {
    db.insert('accountGroups', { id: newId(), companyId, name, path, type: path.split('/').at(-1) });
  }
};

export const findGroupId = (db: Database, companyId: string, path: DefaultGroupPath): string =>
  db.get<{ id: string }>('SELECT id FROM accountGroups WHERE companyId = ? AND path = ?', [companyId, path])!.id;

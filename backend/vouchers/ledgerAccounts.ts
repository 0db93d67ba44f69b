import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { bookkeeping, type VoucherType } from '../voucherTypes';

interface OwnAccount {
  refAccountId: string;
  refAccountName: string;
  refAccountGroup: string;
  refPath: string;
}

/**
 * The company's own account on which a voucher with items is booked, such as "Sales Account": the one with this id or,
 * if the id is empty, the first one for this type of voucher.
 */
export const findOwnAccount = (db: Database, companyId: string, type: VoucherType, id: string): OwnAccount => {
  const account = db.get<OwnAccount>(
    `SELECT a.id AS refAccountId, a.name AS refAccountName, g.name AS refAccountGroup, g.path AS refPath
     FROM accounts a JOIN accountGroups g ON g.id = a.groupId
     WHERE a.companyId = :companyId AND a.partyId IS NULL AND (a.id = :id OR (:id = '' AND g.type = :type))
     ORDER BY a.isDefault DESC, a.name COLLATE NOCASE, a.rowid LIMIT 1`,
    { companyId, id, type: bookkeeping[type].accountType },
  );
  if (!account) throw invalid('Please choose the account again');
  return account;
};

export const findPartyAccount = (db: Database, companyId: string, partyId: string): string => {
  const account = db.get<{ id: string }>('SELECT id FROM accounts WHERE companyId = ? AND partyId = ?', [
    companyId,
    partyId,
  ]);
  if (!account) throw notFound('This party');
  return account.id;
};

export const findGstAccount = (db: Database, companyId: string): string =>
  db.get<{ id: string }>("SELECT id FROM accounts WHERE companyId = ? AND role = 'gst'", [companyId])!.id;

export const isOfParty = (db: Database, accountId: string): boolean =>
  db.get('SELECT 1 FROM accounts WHERE id = ? AND partyId IS NOT NULL', [accountId]) !== undefined;

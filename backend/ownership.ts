import type { Database } from './database';
import { invalid, notFound } from './errors';

type Owned =
  | 'accountGroups'
  | 'accounts'
  | 'branches'
  | 'itemAttributes'
  | 'itemGroups'
  | 'itemLabels'
  | 'items'
  | 'parties'
  | 'vouchers';

/** Refuses ids of records that do not exist or belong to another company. Empty ids are ignored. */
export const requireOwnRecords = (
  db: Database,
  companyId: string,
  table: Owned,
  ids: readonly (string | number)[],
  refusal: string,
): void => {
  const wanted = new Set(ids.map(String).filter(Boolean));
  const { found } = db.get<{ found: number }>(
    // CROSS JOIN makes SQLite start from the few wanted ids, and not from the table, which may have thousands of rows.
    `SELECT count(*) AS found FROM json_each(?) wanted CROSS JOIN ${table} t ON t.id = wanted.value
     WHERE t.companyId = ?`,
    [JSON.stringify([...wanted]), companyId],
  )!;
  if (found < wanted.size) throw invalid(refusal);
};

const named = {
  accounts: 'This account',
  contacts: 'This contact',
  itemAttributes: 'This attribute',
  items: 'This item',
  parties: 'This party',
  vouchers: 'This voucher',
};

/** Refuses an id from the path of a request if the company has no such record. */
export const requireRecord = (db: Database, companyId: string, table: keyof typeof named, id: string): void => {
  if (!db.get(`SELECT 1 FROM ${table} WHERE id = ? AND companyId = ?`, [id, companyId])) throw notFound(named[table]);
};

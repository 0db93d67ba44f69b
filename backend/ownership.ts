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

/** Refuses a body that refers to records of another company, or to none. Empty ids refer to nothing and pass. */
export const requireOwn = (
  db: Database,
  companyId: string,
  table: Owned,
  ids: readonly (string | number)[],
  refusal: string,
): void => {
  const wanted = new Set(ids.map(String).filter(Boolean));
  const { found } = db.get<{ found: number }>(
    // From the few wanted ones to the table, which may hold thousands: CROSS keeps the database to this order.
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

/** For the record that a path names. */
export const requireNamed = (db: Database, companyId: string, table: keyof typeof named, id: string): void => {
  if (!db.get(`SELECT 1 FROM ${table} WHERE id = ? AND companyId = ?`, [id, companyId])) throw notFound(named[table]);
};

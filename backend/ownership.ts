import type { Database } from './database';
import { invalid, notFound } from './errors';

type Owned =
  | 'accountGroups'
  | 'accounts'
  | 'branches'
  | 'contacts'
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

/** For the party that a path names. */
export const requireParty = (db: Database, companyId: string, id: string): void => {
  if (!db.get('SELECT id FROM parties WHERE id = ? AND companyId = ?', [id, companyId])) throw notFound('This party');
};

import type { Database } from './database';
import { invalid } from './errors';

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
    `SELECT count(*) AS found FROM ${table} WHERE companyId = ? AND id IN (SELECT value FROM json_each(?))`,
    [companyId, JSON.stringify([...wanted])],
  )!;
  if (found < wanted.size) throw invalid(refusal);
};

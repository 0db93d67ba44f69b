import type { Database } from '../database';

/**
 * Marks a voucher as reconciled on the accounts in `agreed`, whose parties have confirmed that it matches their own
 * books. Once all its parties have confirmed it, it is reconciled on its other accounts too.
 */
export const reconcile = (db: Database, voucherId: string, agreed: string[]): void => {
  db.run(
    `WITH parties AS (
       SELECT a.id, a.id IN (SELECT value FROM json_each(:agreed)) AS hasAgreed
       FROM postings p JOIN accounts a ON a.id = p.accountId WHERE p.voucherId = :voucherId AND a.partyId IS NOT NULL
     )
     UPDATE postings SET reconciled = coalesce(
       (SELECT hasAgreed FROM parties WHERE id = accountId), (SELECT min(hasAgreed) FROM parties), 0)
     WHERE voucherId = :voucherId`,
    { voucherId, agreed: JSON.stringify(agreed) },
  );
};

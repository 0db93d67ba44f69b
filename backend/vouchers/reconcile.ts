import type { Database } from '../database';

/**
 * Each party confirms for itself that a voucher agrees with its own books. When all have, the voucher is reconciled on
 * the other accounts too. `agreed` are the accounts of the parties that have confirmed.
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

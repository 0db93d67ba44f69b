import type { Database } from '../database';

/**
 * Each party finds for itself whether a voucher agrees with its own books. Once all of them have, the voucher is reconciled,
 * and with it what it does to other accounts. `agreed` are the accounts of those who have.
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

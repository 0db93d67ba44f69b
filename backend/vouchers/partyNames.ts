import { uniq } from 'es-toolkit';

import type { Database } from '../database';
import type { Booking } from './book';

/**
 * The names by which a search finds a voucher, one on each line: the party as billed, and the current names of all
 * parties whose accounts the voucher is booked on. Receipts, payments and journals need not name a party themselves.
 */
export const partyNamesOf = (db: Database, { party, postings }: Booking): string => {
  const moved = db.all<{ name: string }>(
    'SELECT name FROM accounts WHERE partyId IS NOT NULL AND id IN (SELECT value FROM json_each(?))',
    [JSON.stringify(postings.map(({ accountId }) => accountId))],
  );
  return uniq([party?.name ?? '', ...moved.map(({ name }) => name)])
    .filter(Boolean)
    .join('\n');
};

/** Adds a party's new name to its vouchers, so that a search for either name finds them. */
export const addPartyName = (db: Database, partyId: string, name: string): void => {
  db.run(
    `UPDATE vouchers SET partyName = partyName || char(10) || :name
     WHERE id IN (SELECT p.voucherId FROM accounts a JOIN postings p ON p.accountId = a.id WHERE a.partyId = :partyId)
       AND NOT instr(char(10) || partyName || char(10), char(10) || :name || char(10))`,
    { partyId, name },
  );
};

import { uniq } from 'es-toolkit';

import type { Database } from '../database';
import type { Booking } from './book';

interface References {
  supplierInvoiceNo?: string | null;
  transaction?: { transactionRefNo?: string };
}

/**
 * What a search finds a voucher by, besides its own number, one on each line: the party as billed, the current names of
 * all parties whose accounts the voucher is booked on, and the numbers of the supplier's bill and of the cheque or
 * transfer. Receipts, payments and journals need not name a party themselves.
 */
export const searchedTextsOf = (db: Database, { party, postings, record }: Booking): string => {
  const moved = db.all<{ name: string }>(
    'SELECT name FROM accounts WHERE partyId IS NOT NULL AND id IN (SELECT value FROM json_each(?))',
    [JSON.stringify(postings.map(({ accountId }) => accountId))],
  );
  const { supplierInvoiceNo, transaction } = record as References;
  return uniq([party?.name, ...moved.map(({ name }) => name), supplierInvoiceNo, transaction?.transactionRefNo])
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

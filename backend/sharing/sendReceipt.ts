import type { Database } from '../database';
import { shareWith } from './shares';

/**
 * What is saved with "Send Receipt" stands in the party's app, as if it had been shared with the party's own number. A party
 * without one gets nothing.
 */
export const sendReceipt = (db: Database, companyId: string, voucherId: string, partyId: string): void => {
  const owner = db.get<{ id: string; name: string; phone: string; email: string }>(
    `SELECT c.id, c.name, c.phone, c.email FROM parties p JOIN contacts c ON c.id = p.primaryContactId
     WHERE p.id = ? AND c.phoneKey <> ''`,
    [partyId],
  );
  if (owner) shareWith(db, [{ companyId, contentType: 'Voucher', voucherId }], [owner]);
};

const phonesOf = (party: string) =>
  `SELECT c.phoneKey FROM partyContacts k JOIN contacts c ON c.id = k.contactId WHERE k.partyId = ${party}`;

/** A voucher that now belongs to another party is no business of the people behind the former one. */
export const takeBackReceipt = (db: Database, voucherId: string, former: string, partyId: string): void => {
  db.run(
    `DELETE FROM shares WHERE voucherId = :voucherId
       AND recipientPhoneKey IN (${phonesOf(':former')} EXCEPT ${phonesOf(':partyId')})`,
    { voucherId, former, partyId },
  );
};

import type { Database } from '../database';
import { invalid } from '../errors';
import type { Recipient } from './fields';
import { shareWith } from './shares';

/**
 * Shares a voucher that was saved with "Send Receipt" with the party's primary contact. If the company has disabled
 * that share since, saving a correction does not enable it again.
 */
export const sendReceipt = (db: Database, companyId: string, voucherId: string, partyId: string): void => {
  const owner = db.get<Recipient & { phoneKey: string }>(
    `SELECT c.id, c.name, c.phone, c.email, c.phoneKey FROM parties p JOIN contacts c ON c.id = p.primaryContactId
     WHERE p.id = ? AND c.phoneKey <> ''`,
    [partyId],
  );
  if (!owner) throw invalid('This party has no mobile number. Please add one, or save without "Send Receipt"');
  const { phoneKey, ...recipient } = owner;
  const isSent = db.get('SELECT 1 FROM shares WHERE voucherId = ? AND recipientPhoneKey = ?', [voucherId, phoneKey]);
  if (!isSent) shareWith(db, [{ companyId, contentType: 'Voucher', voucherId }], [recipient]);
};

/**
 * When a voucher moves to another party, those to whom it was sent as a voucher of the former party lose access. Contacts
 * of the new party keep it: some customers have a second business, and ask for the bill in its name. Both parties may have
 * a contact of their own for the same person, so the new party's contact gets the share, as an unread one.
 */
export const takeBackReceipt = (db: Database, voucherId: string): void => {
  const isOfFormerParty = `s.voucherId = :voucherId
    AND s.partyAccountId NOT IN (SELECT accountId FROM postings WHERE voucherId = :voucherId)`;
  db.run(
    `UPDATE shares AS s
     SET partyAccountId = a.id, isRead = FALSE, recipient = json_set(s.recipient, '$.id', c.id, '$.name', c.name)
     FROM postings t JOIN accounts a ON a.id = t.accountId
       JOIN partyContacts k ON k.partyId = a.partyId JOIN contacts c ON c.id = k.contactId
     WHERE ${isOfFormerParty} AND t.voucherId = :voucherId AND c.phoneKey = s.recipientPhoneKey AND c.phoneKey <> ''`,
    { voucherId },
  );
  db.run(`DELETE FROM shares AS s WHERE ${isOfFormerParty}`, { voucherId });
};

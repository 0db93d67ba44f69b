import type { Database } from '../database';
import { forbidden, notFound } from '../errors';
import { findPartyContact } from '../resources/signIn';
import { findShare, type ShareRow } from './shares';

// Who may open a share: the person it was sent to. A link without a recipient opens for the contacts of the party whose
// voucher or statement it is. `:phone` is the number with which the reader has signed in.

/** SQL for "the reader is a contact of the party". */
export const isContactOf = (party: string) => `EXISTS (
  SELECT 1 FROM contacts c JOIN partyContacts k ON k.contactId = c.id WHERE c.phoneKey = :phone AND k.partyId = ${party})`;

/** SQL for the parties that the share `s` concerns: those on the voucher, or the one whose statement it is. */
export const partiesOfShare = `(
  SELECT partyId FROM accounts WHERE id = s.accountId AND partyId IS NOT NULL
  UNION ALL
  SELECT a.partyId FROM postings t CROSS JOIN accounts a ON a.id = t.accountId
  WHERE t.voucherId = s.voucherId AND a.partyId IS NOT NULL)`;

/** SQL for "the reader is a contact of a party that the share `s` concerns". */
export const isAboutReader = `EXISTS (
  SELECT 1 FROM contacts c JOIN partyContacts k ON k.contactId = c.id
  WHERE c.phoneKey = :phone AND k.partyId IN ${partiesOfShare})`;

/** SQL for shares `m` of the same voucher or statement as the link `s`. Add a condition on their recipient. */
const sentByName = `FROM shares m
  WHERE (m.voucherId = s.voucherId OR m.accountId = s.accountId) AND m.deletedAt IS NULL`;

/**
 * A link without a recipient opens for the party's contacts, and for everybody who was sent the same voucher or
 * statement by name.
 */
const isForReader = `(s.recipientPhoneKey = :phone OR s.recipient IS NULL AND (
  ${isAboutReader} OR EXISTS (SELECT 1 ${sentByName} AND m.recipientPhoneKey = :phone)))`;

/**
 * SQL for "the share `s` is open to the reader". A link is closed to readers whose own access has been disabled. Others
 * can still use it. The `+` makes SQLite search by voucher or account, because a reader may have thousands of shares.
 */
const isOpen = `(s.accessEnabled AND coalesce(
  (SELECT max(m.accessEnabled) ${sentByName} AND +m.recipientPhoneKey = :phone), TRUE))`;

/** Whether anybody can open the link. */
export const hasReaders = (db: Database, id: string): boolean =>
  db.get(
    `SELECT 1 FROM shares s WHERE s.id = ? AND (EXISTS (
       SELECT 1 ${sentByName} AND m.accessEnabled AND m.recipientPhoneKey IS NOT NULL) OR EXISTS (
       SELECT 1 FROM partyContacts k JOIN contacts c ON c.id = k.contactId
       WHERE k.partyId IN ${partiesOfShare} AND length(c.phoneKey) = 10))`,
    [id],
  ) !== undefined;

const REFUSED = 'This was not shared with your mobile number';
const SWITCHED_OFF = 'Access to this has been switched off';

export const requireShare = (db: Database, phone: string, id: string): ShareRow => {
  const row = findShare(db, id);
  const forReader = db.get<{ isOpen: number }>(
    `SELECT ${isOpen} AS isOpen FROM shares s WHERE s.id = :id AND ${isForReader}`,
    { id, phone },
  );
  if (!forReader) {
    // Signs readers out after their number has been changed, so that they can sign in with the new one.
    findPartyContact(db, phone);
    throw forbidden(REFUSED);
  }
  if (!forReader.isOpen) throw forbidden(SWITCHED_OFF);
  return row;
};

/** Requires that the voucher, or a statement of its party, is shared with the reader. Returns the company's id. */
export const requireVoucher = (db: Database, phone: string, voucherId: string): string => {
  const shares = db.all<{ companyId: string; isOpen: number }>(
    `SELECT s.companyId, ${isOpen} AS isOpen FROM shares s
     WHERE s.deletedAt IS NULL AND ${isForReader} AND s.id IN (
       SELECT id FROM shares WHERE voucherId = :voucherId
       UNION ALL
       SELECT o.id FROM postings t JOIN accounts a ON a.id = t.accountId JOIN shares o ON o.accountId = a.id
       WHERE t.voucherId = :voucherId AND a.partyId IS NOT NULL)`,
    { voucherId, phone },
  );
  const share = shares.find(({ isOpen }) => isOpen);
  if (!share && !db.get('SELECT 1 FROM vouchers WHERE id = ?', [voucherId])) throw notFound('This voucher');
  if (!share) throw forbidden(shares.length ? SWITCHED_OFF : REFUSED);
  return share.companyId;
};

interface Confirmation {
  accountId: string;
  hasAgreed: number;
  /** Whether the reader is a contact of this party. Only contacts may confirm, not everybody who was sent a copy. */
  isReaders: number;
}

/** Whether each party of a voucher has confirmed that it agrees with the party's own books. */
export const listConfirmations = (db: Database, phone: string, voucherId: string): Confirmation[] =>
  db.all(
    `SELECT t.accountId, t.reconciled AS hasAgreed, ${isContactOf('a.partyId')} AS isReaders
     FROM postings t JOIN accounts a ON a.id = t.accountId WHERE t.voucherId = :voucherId AND a.partyId IS NOT NULL`,
    { voucherId, phone },
  );

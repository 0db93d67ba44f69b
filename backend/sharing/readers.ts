import type { Database } from '../database';
import { forbidden, notFound } from '../errors';
import { findShare, type ShareRow } from './shares';

// Who may read what: whoever something was sent to reads just that, and the people behind a party read what its links
// lead to. `:phone` is the number with which the reader has signed in.

/** SQL for "the reader is one of the people behind the party". */
export const isBehind = (party: string) => `EXISTS (
  SELECT 1 FROM contacts c JOIN partyContacts k ON k.contactId = c.id WHERE c.phoneKey = :phone AND k.partyId = ${party})`;

/** SQL for the parties that the share `s` is about: whoever the voucher is booked on, or whose statement it is. */
export const partiesOfShare = `(
  SELECT partyId FROM accounts WHERE id = s.accountId AND partyId IS NOT NULL
  UNION ALL
  SELECT a.partyId FROM postings t CROSS JOIN accounts a ON a.id = t.accountId
  WHERE t.voucherId = s.voucherId AND a.partyId IS NOT NULL)`;

/** SQL for "the reader is behind a party that the share `s` is about". */
export const isAboutReader = `EXISTS (
  SELECT 1 FROM contacts c JOIN partyContacts k ON k.contactId = c.id
  WHERE c.phoneKey = :phone AND k.partyId IN ${partiesOfShare})`;

/** SQL for the people `m` who have been sent by name what the link `s` leads to. */
const sentByName = `SELECT 1 FROM shares m
  WHERE (m.voucherId = s.voucherId OR m.accountId = s.accountId) AND m.deletedAt IS NULL AND m.accessEnabled`;

/** A link without a named recipient opens for everybody behind the party, and for whoever has been sent the same. */
const isForReader = `(s.recipientPhoneKey = :phone OR s.recipient IS NULL AND (
  ${isAboutReader} OR EXISTS (${sentByName} AND m.recipientPhoneKey = :phone)))`;

/** Whether a link opens for anybody. */
export const hasReaders = (db: Database, id: string): boolean =>
  db.get(
    `SELECT 1 FROM shares s WHERE s.id = ? AND (EXISTS (${sentByName} AND m.recipientPhoneKey IS NOT NULL) OR EXISTS (
       SELECT 1 FROM partyContacts k JOIN contacts c ON c.id = k.contactId
       WHERE k.partyId IN ${partiesOfShare} AND length(c.phoneKey) = 10))`,
    [id],
  ) !== undefined;

const REFUSED = 'This was not shared with your mobile number';
const SWITCHED_OFF = 'Access to this has been switched off';

export const requireShare = (db: Database, phone: string, id: string): ShareRow => {
  const row = findShare(db, id);
  if (!db.get(`SELECT 1 FROM shares s WHERE s.id = :id AND ${isForReader}`, { id, phone })) throw forbidden(REFUSED);
  if (!row.accessEnabled) throw forbidden(SWITCHED_OFF);
  return row;
};

/** A voucher opens when it, or a statement of its party, is shared with the reader. Answers whose voucher it is. */
export const requireVoucher = (db: Database, phone: string, voucherId: string): string => {
  const shares = db.all<{ companyId: string; accessEnabled: number }>(
    `SELECT s.companyId, s.accessEnabled FROM shares s
     WHERE s.deletedAt IS NULL AND ${isForReader} AND s.id IN (
       SELECT id FROM shares WHERE voucherId = :voucherId
       UNION ALL
       SELECT o.id FROM postings t JOIN accounts a ON a.id = t.accountId JOIN shares o ON o.accountId = a.id
       WHERE t.voucherId = :voucherId AND a.partyId IS NOT NULL)`,
    { voucherId, phone },
  );
  const share = shares.find(({ accessEnabled }) => accessEnabled);
  if (!share && !db.get('SELECT 1 FROM vouchers WHERE id = ?', [voucherId])) throw notFound('This voucher');
  if (!share) throw forbidden(shares.length ? SWITCHED_OFF : REFUSED);
  return share.companyId;
};

interface Verdict {
  accountId: string;
  hasAgreed: number;
  /** What a party agrees with is for its own people to say, not for everybody who has been sent a copy. */
  isReaders: number;
}

/** Whether each party of a voucher has found it to agree with its own books. */
export const listVerdicts = (db: Database, phone: string, voucherId: string): Verdict[] =>
  db.all(
    `SELECT t.accountId, t.reconciled AS hasAgreed, ${isBehind('a.partyId')} AS isReaders
     FROM postings t JOIN accounts a ON a.id = t.accountId WHERE t.voucherId = :voucherId AND a.partyId IS NOT NULL`,
    { voucherId, phone },
  );

import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { newId, newInstant } from '../ids';
import { phoneKey } from '../resources/contacts';
import type { Recipient } from './fields';

export interface ShareRow {
  id: string;
  companyId: string;
  contentType: 'Voucher' | 'PartyStatement' | 'Catalogue';
  voucherId: string | null;
  accountId: string | null;
  branchId: string | null;
  recipient: string | null;
  recipientPhoneKey: string | null;
  urlKey: string;
  name: string;
  settings: string | null;
  accessEnabled: number;
  isRead: number;
  viewCount: number;
  createdAt: string;
  voucherNo: string | null;
  voucherType: string | null;
}

/** SQL to which callers add conditions on the shares `s` and an order. */
export const selectShares = `
  SELECT s.*, v.voucherNo, v.type AS voucherType FROM shares s LEFT JOIN vouchers v ON v.id = s.voucherId
  WHERE s.deletedAt IS NULL`;

const paths = { Voucher: 'shared-voucher', PartyStatement: 'shared-party-statement', Catalogue: 'catalogue' };

const addressOf = (origin: string, { id, contentType, urlKey }: ShareRow) =>
  `${origin}/view/${paths[contentType]}/${contentType === 'Catalogue' ? urlKey : id}`;

export const toShare = (origin: string, row: ShareRow) => ({
  id: row.id,
  _id: row.id,
  iCompanyId: row.companyId,
  url: addressOf(origin, row),
  viewCount: row.viewCount,
  accessEnabled: Boolean(row.accessEnabled),
  ...(row.recipient && { toContactDetail: JSON.parse(row.recipient) }),
  contentType: row.contentType,
  read: Boolean(row.isRead),
  createdAt: row.createdAt,
  ...(row.voucherId && {
    metaData: { voucherNo: row.voucherNo, voucherType: row.voucherType },
    filterData: { voucherId: row.voucherId },
  }),
});

/** Adds the message with which the user sends a new link. */
export const withMessage = <Share extends { url: string }>(
  db: Database,
  companyId: string,
  what: string,
  share: Share,
) => {
  const { name } = db.get<{ name: string }>('SELECT name FROM companies WHERE id = ?', [companyId])!;
  return { ...share, message: `${name} has shared ${what} with you: ${share.url}` };
};

export const findShare = (db: Database, id: string, companyId?: string): ShareRow => {
  const row = db.get<ShareRow>(`${selectShares} AND s.id = :id AND (:companyId IS NULL OR s.companyId = :companyId)`, {
    id,
    companyId,
  });
  if (!row) throw notFound('What was shared');
  return row;
};

export interface NewShare {
  companyId: string;
  contentType: ShareRow['contentType'];
  voucherId?: string;
  accountId?: string;
  branchId?: string;
  name?: string;
  settings?: string;
  partyAccountId?: string | null;
}

/** Returns the id of the new share. Without a recipient it is a link that several people can use. */
export const addShare = (db: Database, share: NewShare, recipient?: Recipient): string => {
  const id = newId();
  db.insert('shares', {
    ...share,
    id,
    urlKey: newId(),
    ...(recipient && {
      recipient: JSON.stringify(recipient),
      recipientPhoneKey: keyOf(db, share.companyId, recipient),
    }),
    createdAt: newInstant(),
  });
  return id;
};

/**
 * The phone number with which a recipient signs in to the party app. If only the email address was given, it is the
 * contact's number.
 */
const keyOf = (db: Database, companyId: string, { id, phone }: Recipient) =>
  phone
    ? phoneKey(phone)
    : db.get<{ phoneKey: string }>('SELECT phoneKey FROM contacts WHERE id = ? AND companyId = ?', [id, companyId])
        ?.phoneKey || null;

/**
 * Shares vouchers or statements with people, who can then read them in the party app. Returns the ids of the shares.
 * Nobody gets a second share of the same voucher or statement: the first one is enabled again and marked as unread. The
 * user can then disable it with a single switch.
 */
export const shareWith = (db: Database, shares: NewShare[], recipients: Recipient[]): string[] => {
  const readers = recipients.map((recipient) => {
    const key = keyOf(db, shares[0].companyId, recipient);
    if (key?.length !== 10) throw invalid(`${recipient.name || 'This contact'} has no mobile number to read this with`);
    return { recipient, key };
  });
  return shares.flatMap((share) => {
    const known = listRecipients(db, share);
    const partyAccountId = findPartyAccountOf(db, share.voucherId);
    return readers.map(({ recipient, key }) => {
      const before = known.find((one) => isSamePerson([one.key, one.recipient.email], [key, recipient.email]));
      if (!before) {
        const id = addShare(db, { ...share, partyAccountId }, recipient);
        known.push({ id, recipient, key });
        return id;
      }
      before.recipient = merge(before.recipient, recipient);
      db.update(
        'shares',
        {
          accessEnabled: true,
          isRead: false,
          createdAt: newInstant(),
          recipient: JSON.stringify(before.recipient),
          recipientPhoneKey: before.key ?? key,
          partyAccountId,
        },
        { id: before.id },
      );
      return before.id;
    });
  });
};

/** The account of the voucher's party. Null if the voucher is booked on the accounts of several parties or of none. */
const findPartyAccountOf = (db: Database, voucherId = ''): string | null => {
  const accounts = db.all<{ id: string }>(
    `SELECT a.id FROM postings t JOIN accounts a ON a.id = t.accountId
     WHERE t.voucherId = ? AND a.partyId IS NOT NULL`,
    [voucherId],
  );
  return accounts.length === 1 ? accounts[0].id : null;
};

/**
 * The people with whom a voucher or statement has been shared. Searches by its id, because a company may have many
 * shares.
 */
const listRecipients = (db: Database, { contentType, voucherId, accountId }: NewShare) =>
  db
    .all<{ id: string; recipient: string; key: string | null }>(
      `SELECT id, recipient, recipientPhoneKey AS key FROM shares
       WHERE ${voucherId ? 'voucherId' : 'accountId'} = ? AND contentType = ? AND deletedAt IS NULL
         AND recipient IS NOT NULL ORDER BY createdAt`,
      [voucherId ?? accountId, contentType],
    )
    .map((row) => ({ ...row, recipient: JSON.parse(row.recipient) as Recipient }));

const compare = (one: string | null, other: string | null) =>
  one && other ? one.toLowerCase() === other.toLowerCase() : undefined;

/**
 * Compares phone number and email address, of which one may be missing. Colleagues may have one of them in common, but
 * not both.
 */
const isSamePerson = ([phone, email]: [string | null, string], [otherPhone, otherEmail]: [string | null, string]) => {
  const matches = [compare(phone, otherPhone), compare(email, otherEmail)];
  return matches.includes(true) && !matches.includes(false);
};

/** A typed phone number comes without the id and name of a contact. They are added once the contact is known. */
const merge = (known: Recipient, { id, name, phone, email }: Recipient): Recipient => ({
  ...(known.id || !id ? { id: known.id, name: known.name } : { id, name }),
  phone: known.phone || phone,
  email: known.email || email,
});

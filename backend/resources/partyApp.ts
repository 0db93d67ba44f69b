import { omit } from 'es-toolkit';
import { z } from 'zod';

import type { Database } from '../database';
import { forbidden, notFound } from '../errors';
import { ok, type Resource } from '../routes';
import { findShare, selectShares, type ShareRow, toShare } from '../sharing/shares';
import { flag, parse, period, text } from '../validation';
import { readVoucher } from '../vouchers/readVoucher';
import { ALL_IN_PROGRESS } from '../voucherTypes';
import { readStatement } from './accountStatement';

const verdicts = z
  .array(
    z.object({ voucherId: z.coerce.string(), reconcileDetail: z.object({ note: text('Note', 2000), status: flag }) }),
  )
  .min(1, 'Please choose a voucher')
  .max(100, 'Please choose fewer vouchers');

/** SQL for "one of the people behind the party has this number". */
const isKnownTo = (party: string) => `EXISTS (
  SELECT 1 FROM contacts c JOIN partyContacts k ON k.contactId = c.id WHERE c.phoneKey = :phone AND k.partyId = ${party})`;

/** SQL for the parties that a share is about: whoever the voucher is booked on, or whose statement it is. */
const partiesOf = (share: string) => `(
  SELECT a.partyId FROM accounts a WHERE a.partyId IS NOT NULL AND (a.id = ${share}.accountId
    OR a.id IN (SELECT accountId FROM postings WHERE voucherId = ${share}.voucherId)))`;

/** A link without a named recipient opens for everybody behind the party. */
const isFor = `(s.recipientPhoneKey IS NULL OR s.recipientPhoneKey = :phone)`;

const SWITCHED_OFF = 'Access to this has been switched off';

/** What the customers and suppliers of companies see in their own app. */
export const partyApp: Resource = ({ party }, { db }) => {
  const countLook = countLooks(db);
  const open = (phone: string, id: string) => {
    const share = requireShare(db, phone, id);
    countLook(phone, id);
    return share;
  };

  party.get('/contacts/i-companies', ({ phone }) =>
    db
      .all<{ partyId: string; partyName: string }>(
        `SELECT o.id, o.name, b.address, b.city, b.state, 'active' AS status, p.id AS partyId, p.name AS partyName,
           (SELECT count(*) FROM shares s WHERE s.companyId = o.id AND s.recipientPhoneKey = :phone AND NOT s.isRead
              AND s.deletedAt IS NULL AND p.id IN ${partiesOf('s')}) AS unReadCount
         FROM parties p JOIN companies o ON o.id = p.companyId JOIN branches b ON b.id = o.primaryBranchId
         WHERE ${isKnownTo('p.id')} ORDER BY o.name COLLATE NOCASE, p.name COLLATE NOCASE`,
        { phone },
      )
      .map(({ partyId, partyName, ...company }) => ({ ...company, party: { id: partyId, name: partyName } })),
  );

  party.get('/contacts/i-companies/:companyId/parties/:partyId/share-statuses', ({ phone, params, origin }) => {
    const { companyId, partyId } = params;
    if (!db.get(`SELECT 1 FROM parties p WHERE p.id = :partyId AND ${isKnownTo('p.id')}`, { partyId, phone })) {
      throw forbidden();
    }
    return db
      .all<ShareRow>(
        `${selectShares} AND s.companyId = :companyId AND s.recipientPhoneKey = :phone
           AND :partyId IN ${partiesOf('s')} ORDER BY s.createdAt DESC`,
        { companyId, phone, partyId },
      )
      .map((row) => toShare(origin, row));
  });

  party.put('/contacts/share-statuses/:id/read-flag', ({ phone, params: { id }, body }) => {
    const { read: isRead } = parse(z.object({ read: flag }), body);
    db.update('shares', { isRead }, { id: requireShare(db, phone, id).id });
    return ok;
  });

  party.get('/share-statuses/voucher/share-status/:id', ({ phone, params: { id } }) => {
    const { companyId, voucherId } = open(phone, id);
    if (!voucherId) throw notFound('This voucher');
    return readForParty(db, phone, companyId, voucherId);
  });

  party.get('/vouchers/:id', ({ phone, params: { id } }) => readForParty(db, phone, requireVoucher(db, phone, id), id));

  party.get('/share-statuses/party-statement/share-status/:id', ({ phone, params: { id }, query }) => {
    const { companyId, accountId } = open(phone, id);
    if (!accountId) throw notFound('This statement');
    const request = { companyId, accountId, ...parse(period, query), include: ALL_IN_PROGRESS };
    const { totalPages: _, statement, ...balances } = readStatement(db, request, '1', Number.MAX_SAFE_INTEGER);
    return { ...balances, statement: statement.map((entry) => omit(entry, ['transactions'])) };
  });

  party.post('/contacts/vouchers/reconcile', ({ phone, body }) =>
    parse(verdicts, body).map(({ voucherId, reconcileDetail: { status } }) => {
      requireVoucher(db, phone, voucherId);
      db.update('vouchers', { reconciled: status }, { id: voucherId });
      return { voucherId, status };
    }),
  );
};

/**
 * A voucher without what the company keeps to itself: its notes, what the goods cost it, and who else a journal is
 * about.
 */
const readForParty = (db: Database, phone: string, companyId: string, id: string) => {
  const { internalNotes, itemList, accountList, transactions, ...saved } = readVoucher(db, companyId, id);
  const voucher = omit(saved, ['balance', 'isBalanceDebit']);
  return {
    ...voucher,
    transactions: withoutOthers(db, phone, transactions),
    ...(accountList && { accountList: withoutOthers(db, phone, accountList) }),
    ...(internalNotes !== undefined && { internalNotes: Array.isArray(internalNotes) ? [] : '' }),
    ...(itemList && {
      itemList: itemList.map((line) =>
        omit(line, ['unitPurchasePrice', 'wholesaleMarkup', 'retailMarkup', 'rateCode', 'partyDesignCode']),
      ),
    }),
  };
};

const OTHER_PARTY = 'Another party';

/** The lines of other customers and suppliers keep their amounts alone, with which the voucher balances. */
const withoutOthers = <Line extends { refAccountId: string }>(db: Database, phone: string, lines: Line[]) =>
  lines.map((line) => {
    const isOthers = db.get(
      `SELECT 1 FROM accounts a WHERE a.id = :id AND a.partyId IS NOT NULL AND NOT ${isKnownTo('a.partyId')}`,
      { id: line.refAccountId, phone },
    );
    return isOthers
      ? { ...line, refAccountId: '', refAccountName: OTHER_PARTY, name: OTHER_PARTY, description: '' }
      : line;
  });

/** Refuses people who are not behind the party, and what was sent to another one of them. */
const requireShare = (db: Database, phone: string, id: string): ShareRow => {
  const row = findShare(db, id);
  const isReader = db.get(
    `SELECT 1 FROM shares s WHERE s.id = :id AND ${isFor}
       AND EXISTS (SELECT 1 FROM parties p WHERE p.id IN ${partiesOf('s')} AND ${isKnownTo('p.id')})`,
    { id, phone },
  );
  if (!isReader) throw forbidden('This was not shared with your mobile number');
  if (!row.accessEnabled) throw forbidden(SWITCHED_OFF);
  return row;
};

const LOOK = 60_000;

/** Counts who opens a share. The app asks more than once for what it shows: that is one look. */
const countLooks = (db: Database) => {
  const latest = new Map<string, number>();
  return (phone: string, id: string) => {
    const key = `${phone} ${id}`;
    const isNew = Date.now() - (latest.get(key) ?? 0) > LOOK;
    if (latest.size > 10_000) latest.clear();
    latest.set(key, Date.now());
    if (isNew) db.run('UPDATE shares SET viewCount = viewCount + 1 WHERE id = ?', [id]);
  };
};

/** A voucher opens when it, or a statement that lists it, is shared with the caller. Answers whose voucher it is. */
const requireVoucher = (db: Database, phone: string, voucherId: string): string => {
  const shares = db.all<{ companyId: string; accessEnabled: number }>(
    `SELECT s.companyId, s.accessEnabled FROM shares s
     WHERE s.deletedAt IS NULL AND ${isFor}
       AND (s.voucherId = :voucherId OR s.accountId IN (SELECT accountId FROM postings WHERE voucherId = :voucherId))
       AND EXISTS (SELECT 1 FROM parties p WHERE p.id IN ${partiesOf('s')} AND ${isKnownTo('p.id')})`,
    { voucherId, phone },
  );
  const share = shares.find(({ accessEnabled }) => accessEnabled);
  if (!share) throw forbidden(shares.length ? SWITCHED_OFF : 'This was not shared with your mobile number');
  return share.companyId;
};

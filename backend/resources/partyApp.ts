import { z } from 'zod';

import type { Database } from '../database';
import { forbidden, invalid, notFound } from '../errors';
import { inRupees } from '../money';
import { ok, type Resource } from '../routes';
import {
  isAboutReader,
  isContactOf,
  listConfirmations,
  partiesOfShare,
  requireShare,
  requireVoucher,
} from '../sharing/readers';
import { readStatementFor, readVoucherFor } from '../sharing/sentVoucher';
import { selectShares, type ShareRow, toShare } from '../sharing/shares';
import { flag, money, parse, period, text } from '../validation';
import { findVoucher } from '../vouchers/readVoucher';
import { reconcile } from '../vouchers/reconcile';
import { ALL_IN_PROGRESS } from '../voucherTypes';
import { findPartyContact } from './signIn';

const confirmation = z.object({
  note: text('Note', 2000),
  status: flag,
  /** The total that the party has seen. It may have changed since. */
  billFinalAmount: money('Final amount').optional(),
});

const confirmations = z
  .array(z.object({ voucherId: z.coerce.string(), reconcileDetail: confirmation }))
  .min(1, 'Please choose a voucher')
  .max(100, 'Please choose fewer vouchers');

/** The parties that have the reader as a contact, each with its number of unread shares. */
const partiesOfReader = `
  SELECT p.companyId, p.id AS partyId, p.name AS partyName, (
    SELECT count(*) FROM shares s WHERE s.recipientPhoneKey = :phone AND s.companyId = p.companyId AND NOT s.isRead
      AND s.accessEnabled AND s.deletedAt IS NULL AND p.id IN ${partiesOfShare}) AS unReadCount
  FROM parties p WHERE ${isContactOf('p.id')}`;

/** SQL condition for vouchers and statements that were shared with a reader who is not a contact of their party. */
const isOfNoParty = `s.contentType <> 'Catalogue' AND NOT ${isAboutReader}`;

/** Lists these shares by company. Instead of a party, they have the company's id and the reader's own name. */
const sentToReader = `
  SELECT s.companyId, s.companyId AS partyId, coalesce(
    (SELECT c.name FROM contacts c WHERE c.phoneKey = :phone AND c.companyId = s.companyId AND c.name <> ''), :phone
  ) AS partyName, sum(s.accessEnabled AND NOT s.isRead) AS unReadCount
  FROM shares s WHERE s.recipientPhoneKey = :phone AND s.deletedAt IS NULL AND ${isOfNoParty} GROUP BY s.companyId`;

/**
 * The newest public link to the party's statement that has been opened. Left out if the statement was also shared with
 * this reader directly.
 */
const statementRead = `
  SELECT * FROM (
    ${selectShares} AND s.recipient IS NULL AND s.accessEnabled AND s.viewCount > 0
      AND s.accountId = (SELECT id FROM accounts WHERE partyId = :partyId)
      AND NOT EXISTS (
        SELECT 1 FROM shares m WHERE m.accountId = s.accountId AND m.recipientPhoneKey = :phone AND m.deletedAt IS NULL)
    ORDER BY s.createdAt DESC LIMIT 1)`;

/** What customers and suppliers see in the party app. */
export const partyApp: Resource = ({ party }, { db }) => {
  const countView = viewCounter(db);
  const open = (phone: string, id: string) => {
    const share = requireShare(db, phone, id);
    countView(phone, share);
    return share;
  };

  party.get('/contacts/i-companies', ({ phone }) => {
    // Signs readers out after their number has been changed. The app has no other way to sign in with the new one.
    findPartyContact(db, phone);
    return db
      .all<{ partyId: string; partyName: string }>(
        `SELECT o.id, o.name, b.address, b.city, b.state, 'active' AS status, x.partyId, x.partyName, x.unReadCount
         FROM (${partiesOfReader} UNION ALL ${sentToReader}) x
           JOIN companies o ON o.id = x.companyId JOIN branches b ON b.id = o.primaryBranchId
         ORDER BY o.name COLLATE NOCASE, x.partyName COLLATE NOCASE`,
        { phone },
      )
      .map(({ partyId, partyName, ...company }) => ({ ...company, party: { id: partyId, name: partyName } }));
  });

  party.get('/contacts/i-companies/:companyId/parties/:partyId/share-statuses', ({ phone, params, origin }) => {
    const { companyId, partyId } = params;
    const isSentOnly = partyId === companyId;
    if (!isSentOnly && !db.get(`SELECT 1 WHERE ${isContactOf(':partyId')}`, { partyId, phone })) throw forbidden();
    return db
      .all<ShareRow>(
        `${selectShares} AND s.companyId = :companyId AND s.recipientPhoneKey = :phone
           AND ${isSentOnly ? isOfNoParty : `:partyId IN ${partiesOfShare}`}
         UNION ALL ${statementRead} ORDER BY createdAt DESC`,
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
    return readVoucherFor(db, phone, companyId, voucherId);
  });

  party.get('/vouchers/:id', ({ phone, params: { id } }) => {
    const companyId = requireVoucher(db, phone, id);
    countView(phone, { voucherId: id });
    return readVoucherFor(db, phone, companyId, id);
  });

  party.get('/share-statuses/party-statement/share-status/:id', ({ phone, params: { id }, query }) => {
    const { companyId, accountId } = open(phone, id);
    if (!accountId) throw notFound('This statement');
    const request = { companyId, accountId, ...parse(period, query), include: ALL_IN_PROGRESS };
    return { business: findSender(db, phone, request), ...readStatementFor(db, request, query.page || '1') };
  });

  party.post('/contacts/vouchers/reconcile', ({ phone, body }) =>
    parse(confirmations, body).map(({ voucherId, reconcileDetail: { status, billFinalAmount: seen } }) => {
      const companyId = requireVoucher(db, phone, voucherId);
      const parties = listConfirmations(db, phone, voucherId);
      if (!parties.some(({ isReaders }) => isReaders)) {
        throw forbidden('Only the party of this voucher can reconcile it');
      }
      const { voucherNo, total } = findVoucher(db, companyId, voucherId);
      if (status && seen !== undefined && seen !== total) {
        throw invalid(`${voucherNo} has been changed and comes to ${inRupees(total)} now. Please check it again`);
      }
      const agreed = parties.filter(({ isReaders, hasAgreed }) => (isReaders ? status : hasAgreed));
      reconcile(
        db,
        voucherId,
        agreed.map(({ accountId }) => accountId),
      );
      return { voucherId, status };
    }),
  );
};

/** The company and party of a shared statement, named as in the reader's list of companies. */
const findSender = (
  db: Database,
  phone: string,
  { companyId, accountId }: { companyId: string; accountId: string },
) => {
  const { partyId, partyName, ...company } = db.get<{ id: string; name: string; partyId: string; partyName: string }>(
    `SELECT o.id, o.name, coalesce(p.id, o.id) AS partyId, coalesce(p.name, '') AS partyName
     FROM companies o JOIN accounts a ON a.id = :accountId LEFT JOIN parties p ON p.id = a.partyId AND ${isContactOf('p.id')}
     WHERE o.id = :companyId`,
    { companyId, accountId, phone },
  )!;
  return { ...company, party: { id: partyId, name: partyName } };
};

const VIEW_INTERVAL = 60_000;

/**
 * Marks a share as read and counts the view. The reader may have both a public link and a share of their own for the
 * same voucher or statement. Both are updated, because the company may look at either. Requests within a minute are one
 * view, because the app sends several.
 */
const viewCounter = (db: Database) => {
  const latest = new Map<string, number>();
  return (phone: string, { id, voucherId, accountId }: Partial<Pick<ShareRow, 'id' | 'voucherId' | 'accountId'>>) => {
    const key = `${phone} ${voucherId ?? accountId}`;
    const isNew = Date.now() - (latest.get(key) ?? 0) > VIEW_INTERVAL;
    if (latest.size > 10_000) latest.clear();
    latest.set(key, Date.now());
    db.run(
      `UPDATE shares SET isRead = 1, viewCount = max(viewCount + :isNew, 1) WHERE id IN (
         SELECT :id UNION SELECT id FROM shares WHERE recipientPhoneKey = :phone
           AND (voucherId = :voucherId OR accountId = :accountId))`,
      { id, phone, voucherId, accountId, isNew },
    );
  };
};

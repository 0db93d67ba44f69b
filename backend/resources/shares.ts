import { z } from 'zod';

import type { Database } from '../database';
import { invalid } from '../errors';
import { requireRecord } from '../ownership';
import { readPage } from '../paging';
import { ok, type Resource } from '../routes';
import { shareRequest } from '../sharing/fields';
import { hasReaders } from '../sharing/readers';
import {
  addShare,
  findShare,
  type NewShare,
  selectShares,
  type ShareRow,
  shareWith,
  toShare,
  withMessage,
} from '../sharing/shares';
import { chosen, flag, parse } from '../validation';
import { findVoucher } from '../vouchers/readVoucher';
import { voucherTypes } from '../voucherTypes';

const voucherShare = shareRequest.extend({
  voucherIds: chosen(z.coerce.string(), 'vouchers', 100, 'Please choose a voucher'),
});
const access = z.object({ accessEnabled: flag });

/** The most shares that one request may create. Each voucher is shared with each chosen person. */
const MOST_SHARES = 1000;

/** Vouchers and statements that the company has shared, by public link or with single people. */
export const shares: Resource = ({ company }, { db }) => {
  const share = (contents: NewShare[], { shareData, generateLink }: z.output<typeof shareRequest>): ShareRow[] => {
    if (!generateLink && !shareData.length) throw invalid('Please choose a contact');
    if (contents.length * shareData.length > MOST_SHARES) throw invalid('Please choose fewer vouchers or contacts');
    const ids = generateLink ? contents.map((content) => addLink(db, content)) : shareWith(db, contents, shareData);
    return ids.map((id) => findShare(db, id));
  };

  company.post('~/vouchers/share', ({ companyId, body, origin }) => {
    const { voucherIds, ...request } = parse(voucherShare, body);
    const contents = voucherIds.map((id): NewShare => {
      const voucher = findVoucher(db, companyId, id);
      return { companyId, contentType: 'Voucher', voucherId: voucher.id };
    });
    return share(contents, request).map((row) => {
      const title = voucherTypes.find(({ value }) => value === row.voucherType)?.title;
      const what = `${title} ${row.voucherNo}`;
      return request.generateLink ? withMessage(db, companyId, what, toShare(origin, row)) : toShare(origin, row);
    });
  });

  company.post('~/accounts/:accountId/statement/share', ({ companyId, params: { accountId }, body, origin }) => {
    requireRecord(db, companyId, 'accounts', accountId);
    const request = parse(shareRequest, body);
    const [row] = share([{ companyId, contentType: 'PartyStatement', accountId }], request);
    return request.generateLink ? withMessage(db, companyId, 'your account statement', toShare(origin, row)) : ok;
  });

  company.get('~/vouchers/:voucherId/share-status', ({ companyId, params: { voucherId }, origin }) =>
    db
      .all<ShareRow>(
        `${selectShares} AND s.companyId = :companyId AND s.voucherId = :voucherId AND s.contentType = 'Voucher'
           AND s.recipient IS NOT NULL ORDER BY s.createdAt DESC`,
        { companyId, voucherId },
      )
      .map((row) => toShare(origin, row)),
  );

  company.get('~/accounts/:accountId/statement/share-status', ({ companyId, params: { accountId }, origin }) =>
    db
      .all<ShareRow>(
        `${selectShares} AND s.companyId = :companyId AND s.accountId = :accountId AND s.recipient IS NOT NULL
         ORDER BY s.createdAt DESC`,
        { companyId, accountId },
      )
      .map((row) => toShare(origin, row)),
  );

  // Oldest first, because the app takes the last one for the newest.
  for (const [table, column] of [
    ['vouchers', 'voucherId'],
    ['accounts', 'accountId'],
  ] as const) {
    company.get(`~/${table}/:id/share-status/public/page/:page`, ({ companyId, params: { id, page }, origin }) => {
      requireRecord(db, companyId, table, id);
      const { data, ...counts } = readPage<ShareRow>(
        db,
        page,
        `${selectShares} AND s.companyId = :companyId AND s.${column} = :id AND s.recipient IS NULL ORDER BY s.createdAt`,
        { companyId, id },
      );
      return { data: data.map((row) => toShare(origin, row)), ...counts };
    });
  }

  company.put('~/status/:id/access', ({ companyId, params: { id }, body }) => {
    const { accessEnabled } = parse(access, body);
    const { voucherId, accountId, contentType, recipient } = findShare(db, id, companyId);
    db.update('shares', { accessEnabled }, { id });
    // The app shows only the newest link, so a user who closes it wants the older ones closed too.
    if (!accessEnabled && recipient === null && contentType !== 'Catalogue') {
      db.run(
        `UPDATE shares SET accessEnabled = 0
         WHERE ${voucherId ? 'voucherId' : 'accountId'} = ? AND contentType = ? AND recipient IS NULL`,
        [voucherId ?? accountId, contentType],
      );
    }
    return ok;
  });
};

/**
 * Refuses a link that nobody could open. Only contacts of the party can open it, and people with whom the same voucher
 * or statement was shared directly.
 */
const addLink = (db: Database, content: NewShare): string => {
  const id = addShare(db, content);
  if (!hasReaders(db, id)) {
    throw invalid('Nobody could open this link: no party with a contact belongs to it. Please share it with a number');
  }
  return id;
};

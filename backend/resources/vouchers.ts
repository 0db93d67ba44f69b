import { pick } from 'es-toolkit';
import { z } from 'zod';

import type { Database } from '../database';
import { notFound } from '../errors';
import { newId } from '../ids';
import { toRupees } from '../money';
import { requireOwnRecords } from '../ownership';
import { readPage } from '../paging';
import { ok, type Resource } from '../routes';
import { chosen, flag, idsOf, parse, period } from '../validation';
import { readIssuer } from '../vouchers/paper/issuer';
import {
  findVoucher,
  listLines,
  readSummary,
  readVoucher,
  selectSummaries,
  toVoucher,
  type VoucherRow,
  withFilterFields,
} from '../vouchers/readVoucher';
import { createVoucher, deleteVoucher, updateVoucher } from '../vouchers/saveVoucher';
import { searchVouchers } from '../vouchers/searchVouchers';
import { everyType, voucherTypes } from '../voucherTypes';
import { keepPdf } from './files';

/** The fields that list rows show. The rest is loaded when a voucher is opened. */
const listed = [
  '_id',
  'id',
  'voucherNo',
  'type',
  'subType',
  'status',
  'billFinalAmount',
  'dueAmount',
  'paidAmount',
  'debitTotalAmount',
  'narration',
  'paymentMethod',
  'createdAt',
  'issueDate',
  'party',
  'transactions',
  'iBranchId',
  'branch',
  'readLockEnabled',
  'updateLockEnabled',
  'shippingAddress',
  'couponDiscount',
  'verifiedBy',
  'internalNotes',
  'sendReceipt',
] as const;

/**
 * An empty filter matches everything. Receipts, payments and journals have no party of their own, so they match every
 * party whose account they debit or credit. All columns that are filtered here are in the index `vouchersInLists`, which
 * is faster to read than the vouchers.
 */
const selectFiltered = `
  SELECT v.rowid AS row FROM vouchers v
  WHERE v.companyId = :companyId AND v.type = :type AND v.issueDate BETWEEN :startDate AND :endDate
    AND (:branches = '[]' OR v.branchId IN (SELECT value FROM json_each(:branches)))
    AND (:parties = '[]' OR v.partyId IN (SELECT value FROM json_each(:parties))
      OR v.partyId IS NULL AND v.rowid IN (
        SELECT b.rowid FROM accounts a JOIN postings t ON t.accountId = a.id JOIN vouchers b ON b.id = t.voucherId
        WHERE a.partyId IN (SELECT value FROM json_each(:parties)) AND t.issueDate BETWEEN :startDate AND :endDate))
    AND (:users = '[]' OR v.preparedBy IN (SELECT value FROM json_each(:users)))
    AND (:status = '' OR v.status = :status)
    AND (:readLocked = '' OR v.readLocked = (:readLocked = 'true'))
    AND (:updateLocked = '' OR v.updateLocked = (:updateLocked = 'true'))
  ORDER BY v.createdAt DESC`;

const selected = chosen(z.string(), 'vouchers', 100);
const lock = { voucherIds: chosen(z.coerce.string(), 'vouchers', 1000) };
const readLock = z.object({ ...lock, readLockEnabled: flag });
const updateLock = z.object({ ...lock, updateLockEnabled: flag });

const findType = (name: 'path' | 'segment', value: string) => {
  const type = voucherTypes.find((candidate) => candidate[name] === value);
  if (!type) throw notFound('This type of voucher');
  return type.value;
};

export const vouchers: Resource = ({ company }, backend) => {
  const { db } = backend;
  const readRow = (companyId: string, row: number) =>
    db.get<VoucherRow>(`${selectSummaries} AND v.rowid = :row`, { companyId, row })!;

  // The vouchers tab offers only what is listed here, so types without vouchers are listed too.
  company.get('~/vouchers/types', ({ companyId, query }) => {
    const rows = db.all<{ type: string; count: number; total: number }>(
      `SELECT type, count(*) AS count, sum(total) AS total FROM vouchers
       WHERE companyId = :companyId AND type IN ${everyType} AND issueDate BETWEEN :startDate AND :endDate
       GROUP BY type`,
      { companyId, ...parse(period, query) },
    );
    return voucherTypes.map(({ value: type, title }, orderBy) => {
      const { count = 0, total = 0 } = rows.find((row) => row.type === type) ?? {};
      return { _id: type, value: title, count, total: toRupees(total), orderBy };
    });
  });

  company.get('~/vouchers/:segment/page/:page', ({ companyId, params: { segment, page }, query }) => {
    const { data, totalPages } = readPage<{ row: number }>(db, page, selectFiltered, {
      companyId,
      type: findType('segment', segment),
      ...parse(period, query),
      branches: JSON.stringify(idsOf(query.branchId)),
      parties: JSON.stringify(idsOf(query.partyId)),
      users: JSON.stringify(idsOf(query.preparedBy)),
      status: query.paidStatus ?? '',
      readLocked: query.readLockEnabled ?? '',
      updateLocked: query.updateLockEnabled ?? '',
    });
    return { data: data.map(({ row }) => pick(toVoucher(db, readRow(companyId, row)), listed)), totalPages };
  });

  // Without lines, because the app uses this only to show what a receipt has settled.
  company.get('~/vouchers/selected/page/1', ({ companyId, query }) => {
    const ids = parse(selected, idsOf(query.voucherIds));
    return { data: ids.map((id) => readSummary(db, companyId, id)), totalPages: 1 };
  });

  company.get('~/vouchers/search3', ({ companyId, query: { searchString = '', voucherType = '' } }) =>
    searchVouchers(db, companyId, searchString, voucherType),
  );

  company.get('~/vouchers/:id', ({ companyId, params: { id } }) => readVoucher(db, companyId, id));

  company.get('~/vouchers/:id/line-items', ({ companyId, params: { id } }) =>
    withFilterFields(db, listLines(findVoucher(db, companyId, id))),
  );

  company.get('~/vouchers/:id/pdf', {
    prepare: async ({ companyId, params: { id }, origin }, whenDone) => {
      const voucher = readVoucher(db, companyId, id);
      const paper = await backend.pdfWorkers.draw(
        { companyId, whenDone },
        'voucher',
        voucher,
        readIssuer(backend, voucher),
      );
      return () => keepPdf(backend, { companyId, origin, name: `${voucher.voucherNo}.pdf` }, paper);
    },
  });

  company.create(
    '~/i-branches/:branchId/vouchers/:type',
    ({ companyId, userId, params: { branchId, type }, query, body, idempotency }) => {
      // Two phones that begin a sale in the same millisecond send the same `payloadId`. Their keys always differ.
      const payloadId = query.payloadId && [query.payloadId, idempotency.key].join('');
      return createVoucher(db, { companyId, userId, branchId, type: findType('path', type), body, payloadId });
    },
    ({ companyId }, id) => readVoucher(db, companyId, id),
  );

  company.put(
    '~/i-branches/:branchId/vouchers/:id/:segment',
    ({ companyId, params: { branchId, id }, query: { replaces }, body, headers }) => {
      const savedWith = headers['idempotency-key']?.toString() ?? newId();
      updateVoucher(db, companyId, id, branchId, body, { savedWith, replaces });
      return readVoucher(db, companyId, id);
    },
  );

  company.delete('~/vouchers/:id', ({ companyId, params: { id } }) => {
    deleteVoucher(db, companyId, id);
    return ok;
  });

  company.post('~/vouchers/read-lock', ({ companyId, body }) => {
    const { voucherIds, readLockEnabled } = parse(readLock, body);
    setLock(db, companyId, voucherIds, { readLocked: readLockEnabled });
    return ok;
  });

  company.post('~/vouchers/update-lock', ({ companyId, body }) => {
    const { voucherIds, updateLockEnabled } = parse(updateLock, body);
    setLock(db, companyId, voucherIds, { updateLocked: updateLockEnabled });
    return ok;
  });
};

const setLock = (
  db: Database,
  companyId: string,
  ids: string[],
  columns: { readLocked: boolean } | { updateLocked: boolean },
) => {
  requireOwnRecords(db, companyId, 'vouchers', ids, 'Please choose the vouchers again');
  for (const id of ids) db.update('vouchers', columns, { id });
};

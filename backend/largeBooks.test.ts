import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { sortBy } from 'es-toolkit';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { Database, type Row } from './database';
import { ApiError } from './errors';
import { readSides, voucherFilter } from './ledger';
import { addUser } from './resources/signIn';
import { addLargeCompany } from './sample/largeCompany';
import { removeFolder } from './testing';
import { deleteVoucher, updateVoucher } from './vouchers/saveVoucher';
import { searchVouchers } from './vouchers/searchVouchers';

const dataDir = mkdtempSync(join(tmpdir(), 'pavora-'));
let db: Database;
let companyId: string;
afterAll(() => {
  db.close();
  removeFolder(dataDir);
});

const steps = { changed: 0, deleted: 0, refused: 0 };

/** Creates three years of vouchers, then edits many of them, moves them to another day or branch, or deletes them. */
beforeAll(() => {
  db = new Database(dataDir);
  const { id: userId } = addUser(db, '9000000001');
  companyId = addLargeCompany(db, userId, 'secret', { vouchers: 600, parties: 10, items: 10 });
  const branches = db.all<{ id: string }>('SELECT id FROM branches');
  const vouchers = db.all<{ id: string; type: string; issueDate: string; record: string }>('SELECT * FROM vouchers');
  const sale = vouchers.findLast(({ type }) => type === 'sales')!;
  const attempt = (name: 'changed' | 'deleted', work: () => void) => {
    try {
      db.transaction(work);
      steps[name] += 1;
    } catch (failure) {
      if (!(failure instanceof ApiError)) throw failure;
      steps.refused += 1;
    }
  };
  vouchers.forEach(({ id, type, record }, index) => {
    const { issueDate } = vouchers[(index * 37) % vouchers.length];
    const another = vouchers[(index * 11) % vouchers.length];
    const { id: branchId } = branches[index % 2];
    if (index % 3 === 0) attempt('changed', () => updateVoucher(db, companyId, id, branchId, { issueDate }));
    if (index % 5 === 0 && another.type === type) {
      const { itemList: _, ...body } = JSON.parse(another.record);
      attempt('changed', () => updateVoucher(db, companyId, id, branchId, { ...JSON.parse(record), ...body }));
    }
    if (index % 7 === 0) db.update('postings', { reconciled: true }, { voucherId: id });
    if (type.endsWith('estimation') && index % 2) db.update('vouchers', { convertedTo: sale.id }, { id });
  });
  vouchers.forEach(({ id }, index) => {
    if (index % 4 === 0 || id === sale.id) attempt('deleted', () => deleteVoucher(db, companyId, id));
  });
});

/**
 * Adds up all rows of `source` again. Returns the stored running sums that differ from the result, and rows that have
 * no sum or differ from their voucher.
 */
const compare = (sums: string, months: string, source: string, keys: string[], figures: string[]): Row[] => {
  const isSame = (row: string) => keys.map((key) => `${row}.${key} = s.${key}`).join(' AND ');
  const differs = (row: string, condition: string) =>
    figures
      .map(
        (name) =>
          `abs(${row}.${name} - (SELECT total(${name}) FROM ${source} r WHERE ${isSame('r')} ${condition})) > 1e-6`,
      )
      .join(' OR ');
  return [
    ...db.all(`SELECT * FROM ${sums} s WHERE ${differs('s', '')}`),
    ...db.all(
      `SELECT * FROM ${sums} s JOIN ${months} m ON m.sumId = s.id WHERE ${differs('m', 'AND r.month <= m.month')}`,
    ),
    ...db.all(`SELECT * FROM ${source} r WHERE NOT EXISTS (
      SELECT 1 FROM ${sums} s JOIN ${months} m ON m.sumId = s.id WHERE ${isSame('r')} AND m.month = r.month)`),
    ...db.all(`SELECT * FROM ${source} r JOIN vouchers v ON v.id = r.voucherId
      WHERE (r.countsAs, r.branchId, r.issueDate, r.createdAt) IS NOT (v.countsAs, v.branchId, v.issueDate, v.createdAt)`),
  ];
};

test('the running sums match the postings after vouchers have been changed and deleted', () => {
  expect(steps.changed).toBeGreaterThan(150);
  expect(steps.deleted).toBeGreaterThan(80);
  const keys = ['accountId', 'countsAs', 'branchId', 'reconciled'];
  expect(compare('accountSums', 'accountMonths', 'postings', keys, ['debit', 'credit'])).toEqual([]);
  const ofItems = ['itemId', 'countsAs', 'branchId'];
  expect(compare('itemSums', 'itemMonths', 'voucherLines', ofItems, ['quantity', 'amount'])).toEqual([]);
});

test.each([
  ['without estimations and challans', {}],
  ['with estimations', { include: 'estimation' }],
  ['sales only', { type: 'sales' }],
  ['only what is not reconciled', { onlyUnreconciled: true, include: 'estimation,challan' }],
])('the sums before each voucher match the postings before it: %s', (_, choice) => {
  const counted = voucherFilter(choice);
  const vouchers = db.all<{ issueDate: string; createdAt: string }>('SELECT * FROM vouchers WHERE companyId = ?', [
    companyId,
  ]);
  const accounts = db.all<{ id: string }>('SELECT DISTINCT accountId AS id FROM postings');
  for (const [index, { issueDate, createdAt }] of vouchers.entries()) {
    const accountId = accounts[index % accounts.length].id;
    const bare = db.get(
      `SELECT coalesce(sum(p.debit), 0) AS debit, coalesce(sum(p.credit), 0) AS credit
       FROM postings p JOIN vouchers v ON v.id = p.voucherId
       WHERE accountId = :accountId AND (v.issueDate || v.createdAt) < (:issueDate || :createdAt)
         AND v.convertedTo IS NULL AND instr(:types, '"' || v.type || '"')
         AND NOT (:onlyUnreconciled AND p.reconciled)`,
      { ...counted, accountId, issueDate, createdAt },
    );
    expect(readSides(db, accountId, counted, issueDate, createdAt)).toEqual(bare);
  }
});

test.each(['', 'SA', 'sa-1', 'PU-22', '7', 'a', 'Kaveri', 'traders 1', 'rs', '-', '"', 'zx', 'nobody'])(
  'a search for "%s" finds the newest 100 vouchers that contain it, with exact matches first',
  (text) => {
    const search = (type: string) => searchVouchers(db, companyId, text, type).map(({ id }) => id);
    const holding = db
      .all<Record<'id' | 'type' | 'voucherNo' | 'partyName', string>>('SELECT * FROM vouchers ORDER BY createdAt DESC')
      .map(({ id, type, voucherNo, partyName }) => {
        const names = [voucherNo, voucherNo.split('-')[1], partyName].map((name) => name.toLowerCase());
        const places = names.map((name) => name.indexOf(text.toLowerCase()));
        const isEqual = text !== '' && names.includes(text.toLowerCase());
        return { id, type, isHeld: Math.max(...places) >= 0, isEqual, begins: places.includes(0) };
      })
      .filter(({ isHeld }) => isHeld);
    const idsOf = (vouchers: typeof holding) => {
      const newest = vouchers.filter(({ isEqual }, position) => isEqual || position < 100);
      return sortBy(newest, [({ isEqual }) => !isEqual, ({ begins }) => !begins])
        .slice(0, 100)
        .map(({ id }) => id);
    };
    expect(search('')).toEqual(idsOf(holding));
    expect(search('purchase')).toEqual(idsOf(holding.filter(({ type }) => type === 'purchase')));
  },
);

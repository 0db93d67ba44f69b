import { isEqual } from 'es-toolkit';

import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { newId, newInstant } from '../ids';
import { requireOwnRecords } from '../ownership';
import { sendReceipt, takeBackReceipt } from '../sharing/sendReceipt';
import { bookkeeping, type VoucherType, voucherTypes } from '../voucherTypes';
import { book, type Booking, type Posting } from './book';
import { searchedTextsOf } from './searchedTexts';
import { reconcile } from './reconcile';
import { requireFittingBill, requireFittingNote } from './returns';
import { findReferring, listSettled, refreshDues } from './settlements';

interface NewVoucher {
  companyId: string;
  userId: string;
  branchId: string;
  type: VoucherType;
  body: unknown;
  /** The app repeats a request with the same `payloadId`, so that the voucher is created only once. */
  payloadId?: string;
  /** Is "linked_sestimation" for a sale that was converted from estimations. */
  subType?: string;
  /** When the voucher was entered. Now by default. */
  createdAt?: string;
}

interface SavedVoucher {
  issueDate: string;
  branchId: string;
  branchState: string;
  branchGstBusinessType: string;
  type: VoucherType;
  voucherNo: string;
  partyId: string | null;
  total: number;
  updateLocked: number;
  record: string;
}

/**
 * Returns the id of the new voucher. If an earlier request with the same `payloadId` has created it already, returns
 * that id.
 */
export const createVoucher = (db: Database, voucher: NewVoucher): string => {
  const { companyId, userId, branchId, type, body, payloadId, subType = '', createdAt } = voucher;
  const made =
    payloadId &&
    db.get<{ id: string }>('SELECT id FROM vouchers WHERE companyId = ? AND payloadId = ?', [companyId, payloadId]);
  if (made) return made.id;

  requireOwnRecords(db, companyId, 'branches', [branchId], 'Please choose the branch again');
  const booking = book(db, companyId, type, gstBusinessTypeOf(db, branchId), body as object);
  const id = newId();
  const number = nextNumber(db, companyId, type);
  const { prefix } = voucherTypes.find(({ value }) => value === type)!;
  db.insert('vouchers', {
    id,
    companyId,
    branchId,
    type,
    number,
    voucherNo: `${prefix}-${number}`,
    initialIssueDate: booking.record.issueDate,
    due: 0,
    preparedBy: userId,
    payloadId: payloadId || null,
    subType,
    createdAt: createdAt ?? newInstant(),
    ...toColumns(db, booking),
  });
  writeToBooks(db, id, type, booking);
  if (booking.returnedBillId) requireFittingNote(db, id, booking.returnedBillId);
  if (booking.party && booking.record.notifyParty) sendReceipt(db, companyId, id, booking.party.refId);
  return id;
};

interface Correction {
  /** The request's Idempotency-Key, or a new id. It tells the app whether the last correction was its own. */
  savedWith?: string;
  /** `savedWith` of the version that the user was editing. Empty if that version had never been corrected. */
  replaces?: string;
  /** Set for a note that is only booked again because its bill has changed. It then keeps its `savedWith`. */
  isRebooked?: boolean;
}

/** Fields that are missing in the body keep their values. */
export const updateVoucher = (
  db: Database,
  companyId: string,
  id: string,
  branchId: string,
  body: unknown,
  { savedWith, replaces, isRebooked }: Correction = {},
): void => {
  const saved = findUnlocked(db, companyId, id);
  const { type, voucherNo, total, partyId } = saved;
  const record = JSON.parse(saved.record);
  // If another phone has corrected the voucher since the user opened it, saving would undo that correction.
  const { savedWith: newest = '' } = record;
  if (replaces !== undefined && replaces !== newest && phoneOf(newest) !== phoneOf(savedWith)) {
    throw invalid(`${voucherNo} has been changed on another phone meanwhile. Go back to see it`);
  }
  requireOwnRecords(db, companyId, 'branches', [branchId], 'Please choose the branch again');
  const gstBusinessType = saved.branchId === branchId ? saved.branchGstBusinessType : gstBusinessTypeOf(db, branchId);
  const booking = book(db, companyId, type, gstBusinessType, body as object, record);
  const referring = findReferring(db, companyId, id);
  if (referring && booking.party?.refId !== partyId) {
    throw invalid(`${referring} refers to ${voucherNo}, so that its party has to stay`);
  }
  const bill = findConversion(db, id);
  if (bill && !isSameDeal(booking, book(db, companyId, type, gstBusinessType, {}, record))) {
    throw invalid(
      `${voucherNo} has been converted to ${bill}. Change ${bill} instead, or delete it to change ${voucherNo}`,
    );
  }
  const settled = listSettled(db, id);
  const sides = listPartySides(db, id);
  for (const table of ['postings', 'voucherLines']) db.run(`DELETE FROM ${table} WHERE voucherId = ?`, [id]);
  db.run('DELETE FROM settlements WHERE receiptId = ?', [id]);
  const change = { ...booking, record: { ...booking.record, savedWith: isRebooked ? newest : savedWith } };
  db.update('vouchers', { branchId, ...toColumns(db, change) }, { id });
  writeToBooks(db, id, type, booking);
  // Parties confirm the total of a voucher and the amounts on their accounts. If these have not changed, for example
  // because only the narration was corrected, the confirmations stay.
  const agreed = sides.filter(({ reconciled }) => reconciled).map(({ accountId }) => accountId);
  const asked = sides.map((side) => ({ ...side, reconciled: 0 }));
  if (agreed.length && booking.total === total && isEqual(asked, listPartySides(db, id))) reconcile(db, id, agreed);
  refreshDues(db, settled);
  if (!booking.returnedBillId) requireFittingBill(db, id, saved);
  else if (!isRebooked) requireFittingNote(db, id, booking.returnedBillId);
  if (type === 'purchase' && gstBusinessType !== saved.branchGstBusinessType) {
    for (const note of listNotes(db, id))
      updateVoucher(db, companyId, note.id, note.branchId, {}, { isRebooked: true });
  }
  takeBackReceipt(db, id);
  const { party } = booking;
  if (party && booking.record.notifyParty) sendReceipt(db, companyId, id, party.refId);
};

/** The number of the bill that an estimation or challan was converted to. */
const findConversion = (db: Database, id: string): string | undefined =>
  db.get<{ voucherNo: string }>(
    'SELECT voucherNo FROM vouchers WHERE id = (SELECT convertedTo FROM vouchers WHERE id = ?)',
    [id],
  )?.voucherNo;

/** Whether two versions of a voucher have the same party, total and goods. */
const isSameDeal = (one: Booking, other: Booking): boolean =>
  one.party?.refId === other.party?.refId && one.total === other.total && isEqual(one.stockLines, other.stockLines);

/** All corrections that one phone makes to a voucher have the same key, except for the counter at its end. */
const phoneOf = (key?: string) => key?.replace(/\.\d+$/, '');

export const deleteVoucher = (db: Database, companyId: string, id: string): void => {
  const { voucherNo } = findUnlocked(db, companyId, id);
  const referring = findReferring(db, companyId, id);
  if (referring) throw invalid(`${referring} refers to ${voucherNo}. Delete or change ${referring} first`);
  const settled = listSettled(db, id);
  const sources = db.all<{ id: string }>('SELECT id FROM vouchers WHERE convertedTo = ?', [id]);
  db.run('DELETE FROM vouchers WHERE id = ?', [id]);
  // The vouchers that this one settled are due again, and estimations that were converted into it are open again.
  refreshDues(db, [...settled, ...sources.map((source) => source.id)]);
};

/** The branch's current GST business type. Saved vouchers keep the one that they were booked with. */
const gstBusinessTypeOf = (db: Database, branchId: string): string =>
  db.get<{ gstBusinessType: string }>('SELECT gstBusinessType FROM branches WHERE id = ?', [branchId])!.gstBusinessType;

/** The notes of a bill. They have to be booked with the same GST business type as the bill. */
const listNotes = (db: Database, billId: string) =>
  db.all<{ id: string; branchId: string }>('SELECT id, branchId FROM notes WHERE billId = ?', [billId]);

/** The amounts that a voucher books on its parties' accounts, and whether each party has confirmed them. */
const listPartySides = (db: Database, id: string) =>
  db.all<{ accountId: string; debit: number; credit: number; reconciled: number }>(
    `SELECT a.id AS accountId, p.debit, p.credit, p.reconciled FROM postings p JOIN accounts a ON a.id = p.accountId
     WHERE p.voucherId = ? AND a.partyId IS NOT NULL ORDER BY a.id`,
    [id],
  );

const findUnlocked = (db: Database, companyId: string, id: string): SavedVoucher => {
  const voucher = db.get<SavedVoucher>('SELECT * FROM vouchers WHERE id = ? AND companyId = ?', [id, companyId]);
  if (!voucher) throw notFound('This voucher');
  if (voucher.updateLocked) throw invalid(`${voucher.voucherNo} is locked. Unlock it to change it`);
  return voucher;
};

const nextNumber = (db: Database, companyId: string, type: VoucherType): number =>
  db.get<{ last: number }>(
    `INSERT INTO voucherNumbers (companyId, type, last) VALUES (?, ?, 1)
     ON CONFLICT (companyId, type) DO UPDATE SET last = last + 1 RETURNING last`,
    [companyId, type],
  )!.last;

const toColumns = (db: Database, booking: Booking) => {
  const { record, total, party, settlements, postings } = booking;
  return {
    // The whole total, as a debit or credit like the second posting. The posting itself may be smaller, because a
    // receipt can be from several parties.
    ...sidesOf({ ...postings[1], amount: Math.sign(postings[1].amount) * total }),
    issueDate: record.issueDate,
    partyId: party?.refId ?? null,
    partyName: searchedTextsOf(db, booking),
    total,
    // Receipts and payments count as paid. For other vouchers, `refreshDues` calculates the paid amount.
    paid: settlements ? total : 0,
    record: JSON.stringify(record),
  };
};

const sidesOf = ({ amount }: Posting) => ({ debit: Math.max(amount, 0), credit: Math.max(-amount, 0) });

/**
 * Postings and lines have copies of these columns, so that reports can filter them without reading the vouchers. They
 * are read only once per voucher, because that is slow if its record is long.
 */
const selectCopied = 'SELECT countsAs, branchId, issueDate, createdAt FROM vouchers WHERE id = ?';

/** Writes the voucher's postings, stock lines and settlements, and updates what is due. */
const writeToBooks = (db: Database, id: string, type: VoucherType, booking: Booking): void => {
  const { postings, settlements = [], stockLines = [] } = booking;
  const copied = db.get(selectCopied, [id])!;
  db.insertAll(
    'postings',
    postings.map((posting, position) => {
      const { accountId } = posting;
      return { voucherId: id, position, accountId, ...sidesOf(posting), reconciled: 0, ...copied };
    }),
  );
  db.insertAll(
    'voucherLines',
    stockLines.map((line, position) => ({ voucherId: id, position, ...line, ...copied })),
  );
  // Items on vouchers cannot be deleted. If another user has deleted one while this voucher was being written, it is
  // restored.
  db.run(
    `UPDATE items SET deletedAt = NULL
     WHERE deletedAt NOT NULL AND id IN (SELECT itemId FROM voucherLines WHERE voucherId = ?)`,
    [id],
  );
  db.insertAll(
    'settlements',
    settlements.map((settlement, position) => ({ receiptId: id, position, ...settlement })),
  );
  const owed = settlements.map(({ voucherId }) => voucherId);
  refreshDues(db, bookkeeping[type].family === 'items' ? [id] : owed, id);
};

import { countBy, memoize, pick } from 'es-toolkit';

import type { Database } from '../database';
import { invalid, notFound } from '../errors';
import { financialYear } from '../financialYear';
import { readOpening, readSides, voucherFilter } from '../ledger';
import { toRupees } from '../money';
import { justAfter } from '../months';
import { ALL_IN_PROGRESS, bookkeeping, type VoucherType } from '../voucherTypes';
import type { ItemsVoucher, MoneyVoucher, VoucherLine } from './fields';

/** The stored fields of a voucher of any type. */
type VoucherRecord = Partial<ItemsVoucher & MoneyVoucher & { debitTotalAmount: number; savedWith: string }>;

export interface VoucherRow {
  id: string;
  companyId: string;
  branchId: string;
  type: VoucherType;
  subType: string;
  number: number;
  voucherNo: string;
  issueDate: string;
  initialIssueDate: string;
  partyId: string | null;
  status: 'paid' | 'unpaid' | 'converted' | null;
  total: number;
  paid: number;
  due: number;
  readLocked: number;
  updateLocked: number;
  reconciled: number;
  preparedBy: string;
  convertedTo: string | null;
  record: string;
  createdAt: string;
  branch: string;
  preparedByName: string;
}

interface LegRow {
  refAccountId: string;
  refAccountName: string;
  refPath: string;
  debit: number;
  credit: number;
}

const selectWith = (record: string) => `
  SELECT v.id, v.companyId, v.branchId, v.type, v.subType, v.number, v.voucherNo, v.issueDate, v.initialIssueDate, v.partyId,
    v.status, v.total, v.paid, v.due, v.readLocked, v.updateLocked, v.preparedBy, v.convertedTo, v.createdAt,
    ${record} AS record,
    (SELECT min(reconciled) FROM postings WHERE voucherId = v.id) AS reconciled,
    (SELECT name FROM users WHERE id = v.preparedBy) AS preparedByName,
    (SELECT json_object('id', id, 'name', name, 'state', v.branchState, 'gstBusinessType', v.branchGstBusinessType)
      FROM branches WHERE id = v.branchId) AS branch
  FROM vouchers v WHERE v.companyId = :companyId`;

/** SQL to which callers add conditions on the vouchers `v` and an order. */
export const selectVouchers = selectWith('v.record');

/**
 * Like `selectVouchers`, but without the lines, because a bill may have thousands. For reading many vouchers at once.
 */
export const selectSummaries = selectWith("json_remove(v.record, '$.itemList', '$.exclusiveDiscountSummary')");

export const findVoucher = (db: Database, companyId: string, id: string): VoucherRow => {
  const row = db.get<VoucherRow>(`${selectVouchers} AND v.id = :id`, { companyId, id });
  if (!row) throw notFound('This voucher');
  return row;
};

/** Bytes. A single voucher is always shorter than this. */
const LONGEST = 5 * 1024 * 1024;

/** Refuses to open vouchers that are too long together, because reading them would block all other requests. */
export const requireShort = (db: Database, ids: string[]): void => {
  const { length } = db.get<{ length: number }>(
    'SELECT total(octet_length(record)) AS length FROM vouchers WHERE id IN (SELECT value FROM json_each(?))',
    [JSON.stringify(ids)],
  )!;
  if (length > LONGEST) throw invalid('These vouchers are too long to be opened together. Please choose fewer');
};

export const readVoucher = (db: Database, companyId: string, id: string) => {
  const row = findVoucher(db, companyId, id);
  const { voucherList, ...voucher } = toVoucher(db, row);
  return {
    ...voucher,
    ...(voucherList && { voucherList: withSettled(db, companyId, voucherList) }),
    ...(Array.isArray(voucher.salesDiscounts) && {
      salesDiscounts: withGroupNames(db, companyId, voucher.salesDiscounts),
    }),
    ...(['sales', 'purchase'].includes(row.type) && {
      itemList: withFilterFields(db, voucher.itemList),
      returns: listReturns(db, id),
    }),
    ...readBalanceAfter(db, row, voucher.transactions),
  };
};

/** A voucher without its lines. */
export const readSummary = (db: Database, companyId: string, id: string) => {
  const row = db.get<VoucherRow>(`${selectSummaries} AND v.id = :id`, { companyId, id });
  if (!row) throw notFound('This voucher');
  const { groupWiseItemCount: _, ...summary } = toVoucher(db, row);
  return { ...summary, ...readBalanceAfter(db, row, summary.transactions) };
};

/** Adds details of each settled voucher, such as the amount that is still due. Reads each voucher only once. */
const withSettled = (db: Database, companyId: string, settlements: MoneyVoucher['voucherList']) => {
  const read = memoize((id: string) =>
    toOpenVoucher(db.get<OpenVoucherRow>(`${selectOpenVouchers} AND v.id = :id`, { companyId, id })!),
  );
  return settlements.map((settlement) => ({ ...read(settlement.refVoucherId), ...settlement }));
};

/** Adds the names of the item groups, which the app does not send with the terms. */
const withGroupNames = (db: Database, companyId: string, terms: unknown[]) =>
  (terms as { itemgroupId?: string }[]).map((each) => {
    const group = db.get<{ name: string }>('SELECT name FROM itemGroups WHERE id = ? AND companyId = ?', [
      each.itemgroupId ?? '',
      companyId,
    ]);
    return { ...each, ...(group && { itemGroupName: group.name }) };
  });

/** Adds the fields by which the app filters the lines of a bill when goods are returned. */
export const withFilterFields = (db: Database, lines: VoucherLine[] = []) => {
  const items = db.all<{ id: number; isBasicType: number; partyId: string }>(
    `SELECT id, isBasicType, coalesce(partyId, '') AS partyId FROM items
     WHERE id IN (SELECT value FROM json_each(?))`,
    [JSON.stringify(lines.map(({ itemId }) => itemId))],
  );
  const kinds = new Map(items.map(({ id, isBasicType, partyId }) => [id, { isBasicType: isBasicType === 1, partyId }]));
  return lines.map((line) => ({ ...line, ...kinds.get(line.itemId) }));
};

const returned = ['addedWith', 'party', 'otherCharges', 'otherChargesAfterTax', 'tax', 'billTaxAmount'] as const;

/** The notes that return goods of a bill. */
const listReturns = (db: Database, billId: string) =>
  db.all<VoucherRow>('SELECT * FROM notes WHERE billId = ? ORDER BY number', [billId]).map((note) => ({
    ...pick(JSON.parse(note.record) as VoucherRecord, returned),
    id: note.id,
    voucherNo: note.voucherNo,
    billFinalAmount: toRupees(note.total),
    itemList: listLines(note),
  }));

/** A voucher as the API returns it: the fields that the app sent, and those that the backend adds. */
export const toVoucher = (db: Database, row: VoucherRow) => {
  const record: VoucherRecord = JSON.parse(row.record);
  const branch = JSON.parse(row.branch);
  const transactions = listLegs(db, row.id);
  const { debitAmount: debit, creditAmount: credit } = transactions[1];
  return {
    ...record,
    ...(record.itemList && { itemList: record.itemList.map(toLine) }),
    id: row.id,
    _id: row.id,
    iCompanyId: row.companyId,
    type: row.type,
    subType: row.subType || (record.subType ?? ''),
    voucherNo: row.voucherNo,
    ...(row.status && { status: row.status }),
    createdAt: row.createdAt,
    initialIssueDate: row.initialIssueDate,
    iBranchId: row.branchId,
    branch,
    branchGSTBusinessType: branch.gstBusinessType,
    billFinalAmount: toRupees(row.total),
    dueAmount: toRupees(row.due),
    paidAmount: toRupees(row.paid),
    sendReceipt: record.notifyParty,
    savedWith: record.savedWith ?? '',
    preparedBy: [{ id: row.preparedBy, name: row.preparedByName }],
    readLockEnabled: Boolean(row.readLocked),
    updateLockEnabled: Boolean(row.updateLocked),
    reconcileByParty: { status: Boolean(row.reconciled) },
    transactions,
    isDebit: debit > 0,
    debit,
    credit,
    refVoucherNoIncrementer: row.number,
    voucherNoAutoMode: true,
    groupWiseItemCount: countBy(record.itemList ?? [], ({ itemGroupId }) => String(itemGroupId ?? '')),
    expenseList: [],
    isHidden: false,
    isTaxFree: false,
    mutualReconcile: false,
    reconcilationInProgress: false,
  };
};

export const listLines = ({ record }: VoucherRow) => {
  const { itemList = [] }: VoucherRecord = JSON.parse(record);
  return itemList.map(toLine);
};

const toLine = (line: VoucherLine) => ({ ...line, id: line.itemId });

/** The accounts that a voucher is booked on: its own first, the party's second. */
export const listLegs = (db: Database, voucherId: string) =>
  db
    .all<LegRow>(
      `SELECT a.id AS refAccountId, a.name AS refAccountName, g.path AS refPath, p.debit, p.credit
       FROM postings p JOIN accounts a ON a.id = p.accountId JOIN accountGroups g ON g.id = a.groupId
       WHERE p.voucherId = ? ORDER BY p.position`,
      [voucherId],
    )
    .map(({ debit, credit, ...leg }) => ({ ...leg, debitAmount: toRupees(debit), creditAmount: toRupees(credit) }));

export interface OpenVoucherRow extends Pick<VoucherRow, 'id' | 'voucherNo' | 'type' | 'issueDate' | 'total' | 'due'> {
  address: string | null;
}

/**
 * SQL that reads only a few columns, because a party may have hundreds of open vouchers. Callers add conditions and an
 * order.
 */
export const selectOpenVouchers = `
  SELECT v.id, v.voucherNo, v.type, v.issueDate, v.total, v.due, v.record ->> '$.party.address' AS address
  FROM vouchers v WHERE v.companyId = :companyId`;

/** A voucher as the app shows it among those that a receipt or payment can settle. */
export const toOpenVoucher = ({ id, voucherNo, type, issueDate, total, due, address }: OpenVoucherRow) => {
  const { isDebit } = bookkeeping[type];
  return {
    id,
    voucherNo,
    type,
    issueDate,
    isDebit,
    debit: isDebit ? toRupees(total) : 0,
    credit: isDebit ? 0 : toRupees(total),
    dueAmount: toRupees(due),
    party: { address: address ?? '' },
  };
};

/** The balance of the party's account right after the voucher. */
const readBalanceAfter = (
  db: Database,
  { issueDate, createdAt }: VoucherRow,
  [, { refAccountId }]: ReturnType<typeof listLegs>,
) => {
  const counted = voucherFilter({ include: ALL_IN_PROGRESS });
  const { debit, credit } = readSides(db, refAccountId, counted, issueDate, justAfter(createdAt));
  const balance = readOpening(db, refAccountId, counted, financialYear(new Date(issueDate))) + debit - credit;
  return { balance: toRupees(Math.abs(balance)), isBalanceDebit: balance >= 0 };
};

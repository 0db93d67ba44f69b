import { isSameState } from '../../src/utils/states';
import type { Database, Row } from '../database';
import { invalid } from '../errors';
import { inRupees, withDecimals } from '../money';

interface Excess {
  voucherNo: string;
  name: string;
  /** The unit of the item's stock, in which both quantities are counted. */
  unit: string | null;
  /** Only set if the item is on several lines of the bill, to tell the user which one is meant. */
  price: number | null;
  billed: number;
  returned: number;
}

/**
 * Finds a line of a bill of which more has been returned than was billed. The lines of a note have the same numbers as
 * the bill's lines that they return. CROSS JOIN makes SQLite start with the bill, because searching the lines of all
 * vouchers would be slow.
 */
const selectExcess = `
  WITH bills AS (
    SELECT id, record, 1 AS isBilled FROM vouchers WHERE id = :billId
    UNION ALL
    SELECT id, record, 0 FROM notes WHERE billId = :billId
  ), lines AS MATERIALIZED (
    SELECT l.itemId, line.value ->> 'indexNo' AS indexNo,
      iif(isBilled, CAST(line.value ->> 'unitPrice' AS REAL), NULL) AS price,
      iif(isBilled, l.quantity, 0) AS billed, iif(isBilled, 0, l.quantity) AS returned
    FROM bills
    CROSS JOIN json_each(bills.record, '$.itemList') line
    CROSS JOIN voucherLines l ON l.voucherId = bills.id AND l.position = line.key
  ), counts AS (
    SELECT itemId, max(price) AS price, sum(billed) AS billed, sum(returned) AS returned
    FROM lines GROUP BY itemId, indexNo
  )
  SELECT (SELECT voucherNo FROM vouchers WHERE id = :billId) AS voucherNo, i.name, i.record ->> 'unit' AS unit,
    iif((SELECT count(price) FROM lines WHERE itemId = i.id) > 1, price, NULL) AS price, billed, returned
  FROM counts JOIN items i ON i.id = itemId
  WHERE returned > billed + 0.000001 LIMIT 1`;

interface Refunds {
  voucherNo: string;
  total: number;
  givenBack: number;
  notes: string;
}

const selectRefunds = `
  SELECT bill.voucherNo, bill.total, sum(note.total) AS givenBack, group_concat(note.voucherNo, ', ') AS notes
  FROM notes note JOIN vouchers bill ON bill.id = note.billId
  WHERE note.billId = :billId
  GROUP BY bill.id`;

/** Paise. Amounts are rounded at several steps, so notes may exceed their bill by this much. */
const ROUNDING = 100;

/** Refuses notes that together return more of a line, or more money, than was billed. */
const requireReturnable = (db: Database, billId: string): void => {
  requireReturnableLines(db, billId);
  const refunds = db.get<Refunds>(selectRefunds, { billId });
  if (!refunds) return;
  const { voucherNo, total, givenBack, notes } = refunds;
  if (givenBack > total + ROUNDING) {
    throw invalid(
      `${voucherNo} comes to ${inRupees(total)}, but ${inRupees(givenBack)} would be given back with ${notes}`,
    );
  }
};

const requireReturnableLines = (db: Database, billId: string): void => {
  const excess = db.get<Excess>(selectExcess, { billId });
  if (!excess) return;
  const { voucherNo, name, unit, price, billed, returned } = excess;
  const count = (quantity: number) => Number(quantity.toFixed(6));
  const counted = (quantity: number) => `${count(quantity)} ${unit ?? ''}`.trimEnd();
  // The user has removed a line whose goods were returned. Other lines of the bill may still have the same item.
  if (!billed) {
    throw invalid(`${voucherNo} has to keep its line of ${name}, as ${counted(returned)} of it are returned`);
  }
  const line = `${counted(billed)} of ${name}` + (price === null ? '' : ` at Rs. ${withDecimals(price)}`);
  throw invalid(`${voucherNo} has ${line}, but ${count(returned)} would be returned`);
};

/** SQL for the date in India. */
const dayOf = (instant: string) => `date(${instant}, '+330 minutes')`;

/** Goods cannot be returned before they were billed, nor with the GST of another state. */
const isBefore = `${dayOf('note.issueDate')} < ${dayOf('bill.issueDate')}`;
const isElsewhere = 'note.branchId <> bill.branchId AND note.branchState <> bill.branchState';

interface MisplacedNote {
  noteNo: string;
  noteState: string;
  billNo: string;
  billState: string;
}

const findNote = (db: Database, condition: string, parameters: Row) =>
  db.get<MisplacedNote>(
    `SELECT note.voucherNo AS noteNo, note.branchState AS noteState, bill.voucherNo AS billNo, bill.branchState AS billState
     FROM notes note JOIN vouchers bill ON bill.id = note.billId
     WHERE ${condition} ORDER BY note.issueDate LIMIT 1`,
    parameters,
  );

/** Refuses a note that does not fit its bill. The note must already be in the database. */
export const requireFittingNote = (db: Database, noteId: string, billId: string): void => {
  requireReturnable(db, billId);
  const early = findNote(db, `note.id = :noteId AND ${isBefore}`, { noteId });
  if (early) throw invalid(`Goods of ${early.billNo} cannot be returned before its issue date`);
  const distant = findNote(db, `note.id = :noteId AND ${isElsewhere}`, { noteId });
  // Older versions stored the Hindi names of states as they were typed.
  if (distant && !isSameState(distant.noteState, distant.billState)) {
    throw invalid(`Goods of ${distant.billNo} have to be returned at a branch in the state in which it was billed`);
  }
};

/**
 * Refuses a correction of a bill that does not fit its notes. Old notes may have an earlier date or another state than
 * their bill. They only block corrections that move the bill to a later date or to another state.
 */
export const requireFittingBill = (
  db: Database,
  billId: string,
  { issueDate, branchState }: { issueDate: string; branchState: string },
): void => {
  requireReturnable(db, billId);
  const isLater = `${dayOf('bill.issueDate')} > ${dayOf(':issueDate')}`;
  const early = findNote(db, `note.billId = :billId AND ${isBefore} AND ${isLater}`, { billId, issueDate });
  if (early) throw invalid(`${early.billNo} cannot be dated after ${early.noteNo}, which returns goods of it`);
  const isMoved = 'bill.branchState <> :branchState';
  const distant = findNote(db, `note.billId = :billId AND ${isElsewhere} AND ${isMoved}`, { billId, branchState });
  if (distant) {
    const { billNo, billState, noteNo, noteState } = distant;
    throw invalid(`${billNo} cannot move to ${billState}, as ${noteNo} returns goods of it in ${noteState}`);
  }
};

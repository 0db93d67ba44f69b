import type { Database } from '../database';
import { invalid } from '../errors';
import { inRupees, withDecimals } from '../money';

interface Excess {
  voucherNo: string;
  name: string;
  /** In which the item is kept, and the quantities are counted. */
  unit: string | null;
  /** Absent when the item as a whole is meant. */
  price: number | null;
  billed: number;
  returned: number;
}

/**
 * An item may stand on several lines, which are told apart by their price. The joins are read in their order, from the bill
 * to its lines: the lines of all other vouchers are many.
 */
const selectExcess = `
  WITH bills AS (
    SELECT id, record, 1 AS isBilled FROM vouchers WHERE id = :billId
    UNION ALL
    SELECT id, record, 0 FROM vouchers
    WHERE type IN ('credit_note', 'debit_note') AND record ->> 'refVoucherId' = :billId
  ), lines AS MATERIALIZED (
    SELECT l.itemId, CAST(line.value ->> 'unitPrice' AS REAL) AS price, line.value ->> 'unit' AS unit,
      iif(isBilled, l.quantity, 0) AS billed, iif(isBilled, 0, l.quantity) AS returned
    FROM bills
    CROSS JOIN json_each(bills.record, '$.itemList') line
    CROSS JOIN voucherLines l ON l.voucherId = bills.id AND l.position = line.key
  ), counts AS (
    SELECT itemId, NULL AS price, sum(billed) AS billed, sum(returned) AS returned FROM lines GROUP BY itemId
    UNION ALL
    SELECT itemId, price, sum(billed), sum(returned) FROM lines GROUP BY itemId, price, unit HAVING sum(billed) > 0
  )
  SELECT (SELECT voucherNo FROM vouchers WHERE id = :billId) AS voucherNo, i.name, i.record ->> 'unit' AS unit,
    price, billed, returned
  FROM counts JOIN items i ON i.id = itemId
  WHERE returned > billed + 0.000001 LIMIT 1`;

interface Refunds {
  voucherNo: string;
  total: number;
  givenBack: number;
}

/** Each note rounds its own steps, which may come to some paise. */
const selectRefunds = `
  SELECT bill.voucherNo, bill.total, sum(note.total) AS givenBack
  FROM vouchers note JOIN vouchers bill ON bill.id = note.record ->> 'refVoucherId'
  WHERE note.type IN ('credit_note', 'debit_note') AND note.record ->> 'refVoucherId' = :billId
  GROUP BY bill.id HAVING givenBack > bill.total + 100`;

/** Refuses whatever leaves more of a line returned than was billed, or more money given back, over all notes of the bill. */
export const requireReturnable = (db: Database, billId: string): void => {
  requireReturnableLines(db, billId);
  const refunds = db.get<Refunds>(selectRefunds, { billId });
  if (!refunds) return;
  const { voucherNo, total, givenBack } = refunds;
  throw invalid(`${voucherNo} comes to ${inRupees(total)}, but ${inRupees(givenBack)} would be given back`);
};

const requireReturnableLines = (db: Database, billId: string): void => {
  const excess = db.get<Excess>(selectExcess, { billId });
  if (!excess) return;
  const { voucherNo, name, unit, price, billed, returned } = excess;
  const count = (quantity: number) => Number(quantity.toFixed(6));
  const line = [`${count(billed)}`, unit, 'of', name, price !== null && `at Rs. ${withDecimals(price)}`];
  throw invalid(`${voucherNo} has ${line.filter(Boolean).join(' ')}, but ${count(returned)} would be returned`);
};

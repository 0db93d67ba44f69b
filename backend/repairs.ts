import { stateNameOf } from '../src/utils/states';
import { halvesOf, toPaise, toRupees } from './money';
import { spreadTax } from './vouchers/taxInCost';
import { bought } from './voucherTypes';

// Schema steps that convert the data of older versions, where SQL alone cannot.

interface Rows {
  all<Result>(sql: string, parameters?: readonly (string | number)[]): Result[];
  run(sql: string, parameters: readonly (string | number)[]): number;
}

interface TaxedVoucher {
  id: string;
  branchState: string;
  partyState: string;
  tax: string;
}

const stateColumns = [
  ['branches', 'state'],
  ['formerAddresses', 'state'],
  ['parties', 'state'],
  ['shippingAddresses', 'state'],
  ['vouchers', 'branchState'],
] as const;

/** Older versions stored states as the user typed them, such as "MAHARASHTRA" or "Maharashtra". */
export const normaliseStates = (db: Rows): void => {
  // Older versions took two spellings for two states, and stored the tax as IGST instead of CGST and SGST.
  const between = db.all<TaxedVoucher>(
    `SELECT id, branchState, record ->> '$.party.state' AS partyState, record -> '$.tax' AS tax FROM vouchers
     WHERE partyState <> branchState AND tax IS NOT NULL`,
  );
  for (const { id, branchState, partyState, tax } of between) {
    if (stateNameOf(partyState) !== stateNameOf(branchState)) continue;
    const rows = (JSON.parse(tax) as { tax: number }[]).map((row) => {
      const [cgst, sgst] = halvesOf(toPaise(row.tax)).map(toRupees);
      return { ...row, igst: 0, cgst, sgst };
    });
    db.run("UPDATE vouchers SET record = json_set(record, '$.tax', json(?)) WHERE id = ?", [JSON.stringify(rows), id]);
  }

  const rename = (table: string, state: string, assignment: string) => {
    for (const { typed } of db.all<{ typed: string }>(`SELECT DISTINCT ${state} AS typed FROM ${table}`)) {
      const name = stateNameOf(typed);
      if (typed && name !== typed) {
        db.run(`UPDATE OR REPLACE ${table} SET ${assignment} WHERE ${state} = ?`, [name, typed]);
      }
    }
  };
  for (const [table, column] of stateColumns) rename(table, column, `${column} = ?`);
  for (const path of ['$.party.state', '$.shippingAddress.state']) {
    rename('vouchers', `record ->> '${path}'`, `record = json_set(record, '${path}', ?)`);
  }
};

interface Purchase {
  id: string;
  tax: number;
  isReturn: number;
  lines: string;
  gstAccountId: string;
}

/**
 * Older versions booked the GST on purchases as if every business could claim it back. For businesses that cannot,
 * moves it into the cost of the goods.
 */
export const bookTaxAsCost = (db: Rows): void => {
  const purchases = db.all<Purchase>(
    `SELECT v.id, v.record ->> '$.billTaxAmount' AS tax, v.type = 'debit_note' AS isReturn,
       v.record -> '$.itemList' AS lines, a.id AS gstAccountId
     FROM vouchers v JOIN accounts a ON a.companyId = v.companyId AND a.role = 'gst'
       LEFT JOIN vouchers bill ON bill.id = v.record ->> 'refVoucherId'
     WHERE v.type IN ${bought} AND tax <> 0
       AND coalesce(bill.branchGstBusinessType, v.branchGstBusinessType) <> 'regular'`,
  );
  for (const { id, tax, isReturn, lines, gstAccountId } of purchases) {
    const paise = toPaise(tax);
    const debit = (amount: number, leg: string, value: string | number) =>
      db.run(
        `UPDATE postings SET debit = max(debit - credit + ?1, 0), credit = max(credit - debit - ?1, 0)
         WHERE voucherId = ?2 AND ${leg} = ?3`,
        [amount, id, value],
      );
    debit(isReturn ? -paise : paise, 'position', 0);
    debit(isReturn ? paise : -paise, 'accountId', gstAccountId);
    db.run('DELETE FROM postings WHERE voucherId = ? AND accountId = ? AND debit = credit', [id, gstAccountId]);

    const amounts = db.all<{ amount: number }>(
      'SELECT amount FROM voucherLines WHERE voucherId = ? ORDER BY position',
      [id],
    );
    const taxes = spreadTax(
      JSON.parse(lines),
      amounts.map(({ amount }) => amount),
      paise,
    );
    for (const [position, part] of taxes.entries()) {
      db.run('UPDATE voucherLines SET amount = amount + ? WHERE voucherId = ? AND position = ?', [part, id, position]);
    }
  }
};

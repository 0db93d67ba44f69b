import { amountsBilled } from '../../src/vouchers/model/calculation/discountsInLines';
import type { VoucherLineItem } from '../../src/vouchers/model/calculation/types';
import { unitFactor } from '../../src/vouchers/model/calculation/unitConverter';
import type { Database } from '../database';
import { toPaise } from '../money';
import { requireOwnRecords } from '../ownership';
import type { ItemsVoucher } from './fields';
import { spreadTax } from './taxInCost';
import { termsOf } from './terms';

export interface StockLine {
  itemId: number;
  quantity: number;
  /** The price of the goods in paise, including tax that the business does not get back. */
  amount: number;
}

/**
 * The quantities that a voucher adds to or takes from the stock, in each item's own unit. Items kept in pieces may be
 * sold by the dozen.
 */
export const toStockLines = (
  db: Database,
  companyId: string,
  voucher: ItemsVoucher,
  taxInCost: number,
): StockLine[] => {
  const { itemList } = voucher;
  const itemIds = itemList.map(({ itemId }) => itemId);
  requireOwnRecords(db, companyId, 'items', itemIds, 'Please choose the items again');
  const amounts = amountsBilled(itemList as VoucherLineItem[], termsOf(voucher)).map(toPaise);
  const kept = db.all<{ id: number; unit: string }>(
    "SELECT id, record ->> 'unit' AS unit FROM items WHERE id IN (SELECT value FROM json_each(?))",
    [JSON.stringify(itemIds)],
  );
  const taxes = spreadTax(itemList, amounts, taxInCost);
  const units = new Map(kept.map(({ id, unit }) => [id, unit]));
  return itemList.map(({ itemId, qty, unit }, index) => ({
    itemId,
    quantity: Number(qty ?? 0) * unitFactor(unit ?? '', units.get(itemId)!),
    amount: amounts[index] + taxes[index],
  }));
};

/** Converts an item's quantities on all vouchers when the unit of its stock changes. */
export const recountInUnit = (db: Database, itemId: number, from: string, to: string): void => {
  const factor = unitFactor(from, to);
  if (factor !== 1) db.run('UPDATE voucherLines SET quantity = quantity * ? WHERE itemId = ?', [factor, itemId]);
};

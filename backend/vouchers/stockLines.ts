import type { Database } from '../database';
import { toPaise } from '../money';
import { requireOwn } from '../ownership';
import type { VoucherLine } from './fields';

export interface StockLine {
  itemId: number;
  quantity: number;
  amount: number;
}

/** An item kept in pieces may be sold by the dozen. */
const pieces: Record<string, number> = { pcs: 1, doz: 12, gro: 144 };

/** What the lines of a voucher move, counted in the unit in which the item is kept. */
export const toStockLines = (db: Database, companyId: string, lines: VoucherLine[]): StockLine[] => {
  const itemIds = lines.map(({ itemId }) => itemId);
  requireOwn(db, companyId, 'items', itemIds, 'Please choose the items again');
  return lines.map(({ itemId, qty, unit, lineAmount = 0 }) => {
    const item = db.get<{ unit: string }>("SELECT record ->> 'unit' AS unit FROM items WHERE id = ?", [itemId])!;
    const factor = pieces[unit ?? ''] / pieces[item.unit];
    return { itemId, quantity: Number(qty ?? 0) * (factor || 1), amount: toPaise(lineAmount) };
  });
};

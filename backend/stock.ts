import type { Database } from './database';
import { type Counted, isCountedInStock } from './ledger';
import { monthUpTo } from './months';
import { bookkeeping, isInward, type VoucherType } from './voucherTypes';

export interface Stock {
  quantity: number;
  /** In paise. */
  value: number;
}

interface Moved {
  countsAs: VoucherType | 'opening';
  quantity: number;
  amount: number;
}

/** From the running sums, as `readSides` does it for accounts. */
const movedBefore = `
  SELECT 'opening' AS countsAs, o.quantity, o.amount FROM openingStock o
  WHERE o.itemId = :itemId AND (:branches = '[]' OR o.branchId IN (SELECT value FROM json_each(:branches)))
  UNION ALL
  SELECT s.countsAs, m.quantity, m.amount FROM itemSums s CROSS JOIN itemMonths m ON m.sumId = s.id
    AND m.month = (SELECT max(month) FROM itemMonths WHERE sumId = s.id AND month <= :month)
  WHERE s.itemId = :itemId AND ${isCountedInStock('s')}
  UNION ALL
  SELECT l.countsAs, -l.quantity, -l.amount FROM voucherLines l
  WHERE l.itemId = :itemId AND (l.issueDate, l.createdAt) >= (:before, :createdAt) AND l.issueDate < :monthEnd
    AND ${isCountedInStock('l')}`;

/**
 * What lay in stock before an instant. It is valued at what the goods had cost on average: sales take out quantities, but
 * their prices say nothing about the worth of what is left.
 */
export const readStockBefore = (
  db: Database,
  itemId: number,
  { types, branches }: Counted,
  before: string,
  createdAt = '',
): Stock => {
  const parameters = { itemId, types, branches, ...monthUpTo(before, createdAt) };
  const stock = { quantity: 0, value: 0 };
  const bought = { quantity: 0, amount: 0 };
  for (const { countsAs, quantity, amount } of db.all<Moved>(movedBefore, parameters)) {
    const side = countsAs === 'opening' || isInward(countsAs) ? 1 : -1;
    stock.quantity += side * quantity;
    if (countsAs === 'opening' || bookkeeping[countsAs].accountType!.startsWith('purchase')) {
      bought.quantity += side * quantity;
      bought.amount += side * amount;
    }
  }
  stock.quantity = withoutDrift(stock.quantity);
  stock.value = bought.quantity > 0 ? Math.round((stock.quantity * bought.amount) / bought.quantity) : 0;
  return stock;
};

/** Sums of fractions end in a speck that is nobody's goods. */
export const withoutDrift = (quantity: number): number => Math.round(quantity * 1e6) / 1e6;

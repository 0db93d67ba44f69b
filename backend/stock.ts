import { sumBy } from 'es-toolkit';

import type { Database } from './database';
import { financialYear } from './financialYear';
import { isCountedInStock, type VoucherFilter } from './ledger';
import { monthUpTo } from './months';
import { bought, inwards } from './voucherTypes';

export interface Stock {
  quantity: number;
  /** In paise. */
  value: number;
}

export interface ItemStock {
  id: number;
  name: string;
  /** In paise. */
  value: number;
}

/**
 * SQL for the purchases of an item, without returns, until the end of the financial year. It ends with the month
 * `:yearEnd`. The purchases of all branches count, because one branch may sell what another has bought.
 */
const purchases = `itemSums s CROSS JOIN itemMonths m ON m.sumId = s.id
  WHERE s.itemId = stocks.itemId AND s.countsAs IN ${bought} AND s.countsAs IN ${inwards}
    AND s.countsAs IN (SELECT value FROM json_each(:types)) AND m.month <= :yearEnd`;

/**
 * SQL for what an item costs, in paise, that was sold before any purchase of it was entered: the average of the first
 * month in which it was bought. Further purchases don't change this cost, and those after the financial year don't
 * change that year's result. If all that was bought has been returned, the average until then counts.
 */
const firstPaid = `(
  SELECT sum(m.amount) / sum(m.quantity) FROM ${purchases} AND m.amount > 0
  GROUP BY m.month ORDER BY max(m.month, :month), m.month DESC LIMIT 1)`;

/** SQL for the average price of an item, in paise, in the financial year in which its purchases were dearest. */
const dearest = `(
  SELECT max(price) FROM (
    SELECT sum(amount) / sum(quantity) AS price FROM openingStock WHERE itemId = stocks.itemId
    UNION ALL
    SELECT sum(amount) / sum(quantity) FROM (
      SELECT strftime('%Y', m.month || '-01', '-3 months') AS year,
        m.quantity - lag(m.quantity, 1, 0) OVER months AS quantity, m.amount - lag(m.amount, 1, 0) OVER months AS amount
      FROM ${purchases} WINDOW months AS (PARTITION BY s.id ORDER BY m.month))
    GROUP BY year))`;

/** SQL for the average price, in paise, at which an item was sold until the end of the financial year. */
const sellingPrice = `(
  SELECT sum(m.amount) / sum(m.quantity) FROM itemSums s CROSS JOIN itemMonths m ON m.sumId = s.id
    AND m.month = (SELECT max(month) FROM itemMonths WHERE sumId = s.id AND month <= :yearEnd)
  WHERE s.itemId = stocks.itemId AND s.countsAs NOT IN ${bought} AND s.countsAs NOT IN ${inwards}
    AND s.countsAs IN (SELECT value FROM json_each(:types)))`;

/**
 * SQL condition for items of which more was sold than bought, and which cost more than twice what they sell for. They
 * are bought by the box and sold by the piece, or bought as "Spare Parts, 1 pcs, Rs. 1000". They cost only what was
 * paid for them. Otherwise each missing piece would cost as much as a box.
 *
 * All months of a financial year are treated alike, and one year of such purchases is enough for the later ones. If
 * this changed from one month to the next, the second would bear the cost of everything that was missing before.
 */
const isBoughtInBulk = `quantity < 0 AND ${dearest} > 2 * ${sellingPrice}`;

/**
 * SQL condition for services. They can't be in stock, so what is paid for them is a cost at once. Items with an opening
 * stock are goods, even if they are in a group of services, such as spare parts among repairs.
 */
const isService = `(
  SELECT g.hsn LIKE '99%' FROM items i JOIN itemGroups g ON g.id = i.itemGroupId WHERE i.id = stocks.itemId
) AND NOT EXISTS (SELECT 1 FROM openingStock WHERE itemId = stocks.itemId AND amount > 0)`;

const stockUpTo = (before: string, createdAt?: string) => {
  const moment = monthUpTo(before, createdAt);
  return { ...moment, yearEnd: financialYear(new Date(moment.month)).endDate.slice(0, 7) };
};

/**
 * SQL for the stock of some items before the time `:before`, in rows named `valued`. Like `readSides`, it reads monthly
 * sums instead of adding up all vouchers. Items are valued at their average cost: a sale reduces the quantity, but its
 * price does not matter. Without MATERIALIZED, SQLite would calculate each value several times.
 */
const stockOf = (items: string) => `
  WITH moved AS (
    SELECT itemId, 'opening' AS countsAs, quantity, amount FROM openingStock o
    WHERE itemId IN (${items}) AND (:branches = '[]' OR o.branchId IN (SELECT value FROM json_each(:branches)))
    UNION ALL
    SELECT s.itemId, s.countsAs, m.quantity, m.amount FROM itemSums s CROSS JOIN itemMonths m ON m.sumId = s.id
      AND m.month = (SELECT max(month) FROM itemMonths WHERE sumId = s.id AND month <= :month)
    WHERE s.itemId IN (${items}) AND ${isCountedInStock('s')}
    UNION ALL
    SELECT l.itemId, l.countsAs, -l.quantity, -l.amount FROM voucherLines l
    WHERE l.itemId IN (${items}) AND (l.issueDate, l.createdAt) >= (:before, :createdAt) AND l.issueDate < :monthEnd
      AND ${isCountedInStock('l')}
  ), signed AS (
    SELECT *, iif(countsAs = 'opening' OR countsAs IN ${inwards}, 1, -1) AS side,
      countsAs = 'opening' OR countsAs IN ${bought} AS isBought
    FROM moved
  ), stocks AS (
    SELECT itemId, round(total(side * quantity), 6) AS quantity,
      round(total(isBought * side * quantity), 6) AS boughtQuantity, total(isBought * side * amount) AS cost
    FROM signed GROUP BY itemId
  ), valued AS MATERIALIZED (
    SELECT itemId, quantity, CASE
      WHEN ${isService} OR ${isBoughtInBulk} THEN 0
      WHEN boughtQuantity > 0 THEN round(quantity * cost / boughtQuantity)
      ELSE round(quantity * ifnull(${firstPaid}, 0))
    END AS value
    FROM stocks
  )`;

const stockOfItem = `${stockOf(':itemId')} SELECT total(quantity) AS quantity, total(value) AS value FROM valued`;
const stockOfCompany = `${stockOf('SELECT id FROM items WHERE companyId = :companyId AND deletedAt IS NULL')}
  SELECT i.id, i.name, v.value FROM valued v JOIN items i ON i.id = v.itemId WHERE v.value <> 0
  ORDER BY abs(v.value) DESC, i.id`;

/** Vouchers dated exactly `before` count if they were created before `createdAt`. */
export const readStockBefore = (
  db: Database,
  itemId: number,
  { types, branches }: VoucherFilter,
  before: string,
  createdAt?: string,
): Stock => db.get<Stock>(stockOfItem, { itemId, types, branches, ...stockUpTo(before, createdAt) })!;

/** What a company has in stock, the most valuable items first. */
export const readStocksBefore = (
  db: Database,
  companyId: string,
  { types, branches }: VoucherFilter,
  before: string,
): ItemStock[] => db.all<ItemStock>(stockOfCompany, { companyId, types, branches, ...stockUpTo(before) });

/** Value of a company's whole stock, in paise. */
export const readWorthBefore = (...question: Parameters<typeof readStocksBefore>): number =>
  sumBy(readStocksBefore(...question), ({ value }) => value);

/** Removes the rounding error that adding up fractions leaves. */
export const withoutDrift = (quantity: number): number => Math.round(quantity * 1e6) / 1e6;

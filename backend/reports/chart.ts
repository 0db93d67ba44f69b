import { sumBy } from 'es-toolkit';

import type { Database } from '../database';
import { isRevenueOrExpense, readNets, readSides, type Sides, voucherFilter } from '../ledger';
import { justAfter } from '../months';
import { type ItemStock, readStocksBefore, readWorthBefore } from '../stock';

export interface ReportRequest {
  companyId: string;
  startDate: string;
  endDate: string;
  /** Counts estimations or challans too: "estimation", "challan" or "estimation,challan". */
  include?: string;
  /** Reads only revenues and expenses. This is faster, because most accounts belong to parties. */
  onlyResults?: boolean;
  /** Counts the closing stock as revenue and as an asset. A trial balance has only the opening stock. */
  withClosingStock?: boolean;
}

/** Amounts are in paise. An account has either a debit or a credit balance, a group has the sums of both. */
export interface ChartAccount extends Sides {
  id: string;
  name: string;
}

export interface ChartGroup extends Sides {
  id: string;
  name: string;
  path: string;
  groups: ChartGroup[];
  accounts: ChartAccount[];
}

interface Chart {
  /** The groups at the top level. Empty ones are left out. */
  groups: ChartGroup[];
  /** Credit less debit of all opening balances. It is 0 once the user has entered them completely and correctly. */
  openingBalanceDiff: number;
}

interface AccountRow {
  id: string;
  name: string;
  path: string;
  openingDebit: number;
  balanceDate: string;
}

type GroupRow = Pick<ChartGroup, 'id' | 'name' | 'path'>;

/**
 * The path of the group with the results of earlier periods. These belong to the owner, so they are shown as
 * liabilities.
 */
export const EARLIER_RESULTS = 'reserves-and-surplus';

export const CLOSING_STOCK = 'closing-stock';

const LISTED_ITEMS = 50;

/**
 * All groups and accounts with their balances at the end of the period. Revenues and expenses start at 0 in each
 * period. Their earlier amounts are listed under EARLIER_RESULTS, in groups of the same names.
 */
export const readChart = (db: Database, request: ReportRequest): Chart => {
  const { companyId, startDate, endDate, include, onlyResults = false, withClosingStock = false } = request;
  const rows = db.all<GroupRow>('SELECT id, name, path FROM accountGroups WHERE companyId = ? ORDER BY rowid', [
    companyId,
  ]);
  const earlier = rows
    .filter(({ path }) => isRevenueOrExpense(path))
    .map(({ id, name, path }) => ({ id: `${id}earlier`, name, path: `${EARLIER_RESULTS}/${path}` }));
  const top = { id: EARLIER_RESULTS, name: 'Reserves & Surplus', path: EARLIER_RESULTS };
  const groups = new Map<string, ChartGroup>(
    [...rows, top, ...earlier].map((row) => [row.path, { ...row, groups: [], accounts: [], ...toSides(0) }]),
  );
  const enter = (path: string, { id, name }: AccountRow, amount: number) => {
    if (amount) groups.get(path)!.accounts.push({ id, name, ...toSides(amount) });
  };

  const accounts = db.all<AccountRow>(
    `SELECT a.id, a.name, a.openingDebit, a.balanceDate, g.path FROM accounts a JOIN accountGroups g ON g.id = a.groupId
     WHERE a.companyId = :companyId AND NOT (:onlyResults AND a.partyId IS NOT NULL)
     ORDER BY a.isDefault DESC, a.name COLLATE NOCASE, a.rowid`,
    { companyId, onlyResults },
  );
  const counted = voucherFilter({ include });
  const end = justAfter(endDate);
  const nets = onlyResults ? undefined : readNets(db, companyId, counted, end);
  for (const account of accounts) {
    const { id, path, openingDebit, balanceDate } = account;
    if (isRevenueOrExpense(path)) {
      // A company that starts in mid-year enters that year's earlier revenues and expenses as opening balances.
      const isOpenedNow = startDate <= balanceDate && balanceDate <= endDate;
      const before = readNet(db, id, counted, startDate) + (isOpenedNow ? 0 : openingDebit);
      enter(path, account, readNet(db, id, counted, end) + openingDebit - before);
      enter(`${EARLIER_RESULTS}/${path}`, account, before);
    } else if (nets) {
      enter(path, account, openingDebit + (nets.get(id) ?? 0));
    }
  }

  // Stock has no account, but it is an asset of the company, and its change is part of the profit.
  const enterStock = (path: string, name: string, worth: number, accounts: ChartAccount[] = []) =>
    groups.set(path, { id: path, name, path, groups: [], accounts, ...toSides(worth) });
  const opened = readWorthBefore(db, companyId, { ...counted, types: '[]' }, startDate);
  const before = readWorthBefore(db, companyId, counted, startDate);
  enterStock('direct-expenses/opening-stock', 'Opening Stock', before);
  enterStock(`${EARLIER_RESULTS}/${CLOSING_STOCK}`, 'Change in Stock', opened - before);
  if (withClosingStock) {
    // Its items are listed, so that an owner who reads a wrong profit finds the purchase that was mistyped.
    const left = readStocksBefore(db, companyId, counted, end);
    enterStock(`direct-revenues/${CLOSING_STOCK}`, 'Closing Stock', 0, listItems(left, -1));
    enterStock(CLOSING_STOCK, 'Closing Stock', 0, listItems(left));
  }
  return {
    groups: nestGroups([...groups.values()]),
    openingBalanceDiff: -sumBy(accounts, ({ openingDebit }) => openingDebit) - opened,
  };
};

/** Lists the items with the most valuable stock like accounts, and adds up the others. */
const listItems = (items: ItemStock[], sign = 1): ChartAccount[] => {
  const others = sumBy(items.slice(LISTED_ITEMS), ({ value }) => value);
  return [...items.slice(0, LISTED_ITEMS), { id: 'others', name: 'Other Items', value: others }]
    .filter(({ value }) => value)
    .map(({ id, name, value }) => ({ id: String(id), name, ...toSides(sign * value) }));
};

const toSides = (amount: number): Sides => ({ debit: Math.max(amount, 0), credit: Math.max(-amount, 0) });

const readNet = (...question: Parameters<typeof readSides>): number => {
  const { debit, credit } = readSides(...question);
  return debit - credit;
};

/** Adds each group and its amounts to its parent group, starting with the deepest ones. Leaves out empty groups. */
const nestGroups = (groups: ChartGroup[]): ChartGroup[] => {
  const byPath = new Map(groups.map((group) => [group.path, group]));
  const top: ChartGroup[] = [];
  const depth = ({ path }: ChartGroup) => path.split('/').length;
  for (const group of groups.toSorted((one, other) => depth(other) - depth(one))) {
    const parts = [...group.groups, ...group.accounts];
    if (!parts.length && !group.debit && !group.credit) continue;
    group.debit += sumBy(parts, ({ debit }) => debit);
    group.credit += sumBy(parts, ({ credit }) => credit);
    (byPath.get(group.path.split('/').slice(0, -1).join('/'))?.groups ?? top).push(group);
  }
  return top;
};

import type { Database } from './database';
import { financialYear } from './financialYear';
import { monthUpTo } from './months';
import { idsOf } from './validation';
import { countedTypes } from './voucherTypes';

/** Which vouchers a query counts, as parameters for `isCounted`. */
export interface VoucherFilter {
  types: string;
  branches: string;
  onlyUnreconciled: boolean;
}

interface Choice {
  /** Comma-separated. Estimations and challans count only if this contains "estimation" or "challan". */
  include?: string;
  /** One type of vouchers, or "all". */
  type?: string;
  branches?: string;
  /** Leaves out vouchers that the party has confirmed in the party app. */
  onlyUnreconciled?: boolean;
}

export const voucherFilter = ({
  include,
  type = 'all',
  branches,
  onlyUnreconciled = false,
}: Choice = {}): VoucherFilter => ({
  types: JSON.stringify(countedTypes(idsOf(include)).filter((counted) => type === 'all' || type === counted)),
  branches: JSON.stringify(idsOf(branches)),
  onlyUnreconciled,
});

/** SQL condition for the rows of `voucherLines` or `itemSums` that match a `VoucherFilter`. */
export const isCountedInStock = (row: string): string => `${row}.countsAs IN (SELECT value FROM json_each(:types))
  AND (:branches = '[]' OR ${row}.branchId IN (SELECT value FROM json_each(:branches)))`;

/** SQL condition for the rows of `postings` or `accountSums` that match a `VoucherFilter`. */
export const isCounted = (row: string): string =>
  `${isCountedInStock(row)} AND NOT (:onlyUnreconciled AND ${row}.reconciled)`;

/** In paise. */
export interface Sides {
  debit: number;
  credit: number;
}

/** SQL for a running total, such as `debit`, at the end of the month `:month`. `s` is a row of `accountSums`. */
const atMonthEnd = (figure: string) =>
  `(SELECT ${figure} FROM accountMonths WHERE sumId = s.id AND month <= :month ORDER BY month DESC LIMIT 1)`;

/**
 * Total debits and credits of an account before the time `before`, without its opening balance. Vouchers dated exactly
 * `before` count if they were created before `createdAt`. Stays fast in large books: it takes the totals at the end of
 * the month and subtracts the postings since `before`.
 */
export const readSides = (
  db: Database,
  accountId: string,
  counted: VoucherFilter,
  before: string,
  createdAt = '',
): Sides =>
  db.get<Sides>(
    `SELECT coalesce(sum(debit), 0) AS debit, coalesce(sum(credit), 0) AS credit FROM (
       SELECT ${atMonthEnd('debit')} AS debit, ${atMonthEnd('credit')} AS credit FROM accountSums s
       WHERE s.accountId = :accountId AND ${isCounted('s')}
       UNION ALL
       SELECT -p.debit, -p.credit FROM postings p
       WHERE p.accountId = :accountId AND (p.issueDate, p.createdAt) >= (:before, :createdAt) AND p.issueDate < :monthEnd
         AND ${isCounted('p')})`,
    { ...counted, accountId, ...monthUpTo(before, createdAt) },
  )!;

/** Whether an account group contains revenues or expenses. Reserves are those of earlier periods. */
export const isRevenueOrExpense = (path: string): boolean => /^(reserves-and-surplus(\/|$)|(in)?direct-)/.test(path);

interface Opening {
  path: string;
  opening: number;
  balanceDate: string;
}

/**
 * Returns the amount from which an account's balance starts: its balance at any time in the period is this amount, plus
 * all debits and minus all credits until then. A credit balance is negative.
 *
 * For most accounts this is the opening balance. It belongs to the main branch, so that the balances of all branches
 * add up to that of the account. Revenues and expenses start from zero in every financial year, as in the reports, so
 * everything before the year in which the period begins is subtracted.
 */
export const readOpening = (
  db: Database,
  accountId: string,
  counted: VoucherFilter,
  { startDate, endDate }: { startDate: string; endDate: string },
): number => {
  const { path, opening, balanceDate } = db.get<Opening>(
    `SELECT iif(:branches = '[]' OR c.primaryBranchId IN (SELECT value FROM json_each(:branches)), a.openingDebit, 0)
       AS opening, a.balanceDate, g.path
     FROM accounts a JOIN accountGroups g ON g.id = a.groupId JOIN companies c ON c.id = a.companyId
     WHERE a.id = :accountId`,
    { accountId, branches: counted.branches },
  )!;
  if (!isRevenueOrExpense(path)) return opening;
  const { startDate: yearStart } = financialYear(new Date(startDate));
  const { debit, credit } = readSides(db, accountId, counted, yearStart);
  const isOpenedNow = yearStart <= balanceDate && balanceDate <= endDate;
  return (isOpenedNow ? opening : 0) - debit + credit;
};

interface Net {
  accountId: string;
  net: number;
}

/**
 * SQL for the postings from `:before` until the end of that month. The monthly sums include them, so they have to be
 * subtracted.
 */
const laterPostings = `FROM vouchers v CROSS JOIN postings p ON p.voucherId = v.id
  WHERE v.companyId = :companyId AND v.issueDate >= :before AND v.issueDate < :monthEnd AND ${isCounted('p')}`;

/** Debits minus credits of all vouchers before the time `before`, by account id. */
export const readNets = (
  db: Database,
  companyId: string,
  counted: VoucherFilter,
  before: string,
): Map<string, number> => {
  const parameters = { ...counted, companyId, ...monthUpTo(before) };
  const sums = db.all<Net>(
    `SELECT a.id AS accountId, (
       SELECT coalesce(sum(${atMonthEnd('debit - credit')}), 0) FROM accountSums s
       WHERE s.accountId = a.id AND ${isCounted('s')}) AS net
     FROM accounts a WHERE a.companyId = :companyId`,
    parameters,
  );
  const nets = new Map(sums.map(({ accountId, net }) => [accountId, net]));
  for (const { accountId, net } of db.all<Net>(
    `SELECT p.accountId, sum(p.debit - p.credit) AS net ${laterPostings} GROUP BY p.accountId`,
    parameters,
  )) {
    nets.set(accountId, nets.get(accountId)! - net);
  }
  return nets;
};

/** Total debits of all accounts before the time `before`. The total credits are the same. */
export const readTurnover = (db: Database, companyId: string, counted: VoucherFilter, before: string): number =>
  db.get<{ turnover: number }>(
    `SELECT (
       SELECT coalesce(sum(${atMonthEnd('debit')}), 0) FROM accounts a CROSS JOIN accountSums s ON s.accountId = a.id
       WHERE a.companyId = :companyId AND ${isCounted('s')}
     ) - (SELECT coalesce(sum(p.debit), 0) ${laterPostings}) AS turnover`,
    { ...counted, companyId, ...monthUpTo(before) },
  )!.turnover;

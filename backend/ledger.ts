import type { Database } from './database';
import { financialYear } from './financialYear';
import { monthUpTo } from './months';
import { idsOf } from './validation';
import { countedTypes } from './voucherTypes';

/** Which vouchers a question counts, as parameters for `isCounted`. */
export interface Counted {
  types: string;
  branches: string;
  onlyUnreconciled: boolean;
}

interface Choice {
  /** "estimation" and "challan" let those count too. */
  include?: string;
  /** One type of vouchers, or "all". */
  type?: string;
  branches?: string;
  /** Leaves out what the party has found to agree with its own books. */
  onlyUnreconciled?: boolean;
}

export const counting = ({ include, type = 'all', branches, onlyUnreconciled = false }: Choice = {}): Counted => ({
  types: JSON.stringify(countedTypes(idsOf(include)).filter((counted) => type === 'all' || type === counted)),
  branches: JSON.stringify(idsOf(branches)),
  onlyUnreconciled,
});

/** SQL for the lines over items, and for the sums of such lines, that count. */
export const isCountedInStock = (row: string): string => `${row}.countsAs IN (SELECT value FROM json_each(:types))
  AND (:branches = '[]' OR ${row}.branchId IN (SELECT value FROM json_each(:branches)))`;

/** The same for postings. */
export const isCounted = (row: string): string =>
  `${isCountedInStock(row)} AND NOT (:onlyUnreconciled AND ${row}.reconciled)`;

/** In paise. */
export interface Sides {
  debit: number;
  credit: number;
}

/** SQL for a figure of the running sums `s` as it was at the end of a month. */
const atMonthEnd = (figure: string) =>
  `(SELECT ${figure} FROM accountMonths WHERE sumId = s.id AND month <= :month ORDER BY month DESC LIMIT 1)`;

/**
 * What an account has been debited and credited with before an instant, without its opening balance. Of the vouchers of
 * that very instant those count that were created before `createdAt`. Nothing older than a month is added up.
 */
export const readSides = (db: Database, accountId: string, counted: Counted, before: string, createdAt = ''): Sides =>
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

/** Whether a group holds revenues or expenses, be it those of the period or earlier ones. */
export const isOfResult = (path: string): boolean => /^(reserves-and-surplus(\/|$)|(in)?direct-)/.test(path);

interface Opening {
  path: string;
  opening: number;
  balanceDate: string;
}

/**
 * What is added to all that an account has been debited and credited with, to give its balance in a period; a credit
 * balance is negative. For most accounts that is their opening balance. It belongs to the first branch: all branches
 * together have to come to what the account does. Revenues and expenses begin anew with the financial year in which the
 * period starts, as they do in the reports, so that what came before is taken off.
 */
export const readOpening = (
  db: Database,
  accountId: string,
  counted: Counted,
  { startDate, endDate }: { startDate: string; endDate: string },
): number => {
  const { path, opening, balanceDate } = db.get<Opening>(
    `SELECT iif(:branches = '[]' OR c.primaryBranchId IN (SELECT value FROM json_each(:branches)), a.openingDebit, 0)
       AS opening, a.balanceDate, g.path
     FROM accounts a JOIN accountGroups g ON g.id = a.groupId JOIN companies c ON c.id = a.companyId
     WHERE a.id = :accountId`,
    { accountId, branches: counted.branches },
  )!;
  if (!isOfResult(path)) return opening;
  const { startDate: yearStart } = financialYear(new Date(startDate));
  const { debit, credit } = readSides(db, accountId, counted, yearStart);
  const isOpenedNow = yearStart <= balanceDate && balanceDate <= endDate;
  return (isOpenedNow ? opening : 0) - debit + credit;
};

interface Net {
  accountId: string;
  net: number;
}

/** SQL for the postings of a company that the running sums hold although they came after the instant. */
const tooLate = `FROM vouchers v CROSS JOIN postings p ON p.voucherId = v.id
  WHERE v.companyId = :companyId AND v.issueDate >= :before AND v.issueDate < :monthEnd AND ${isCounted('p')}`;

/** What each account of a company has been debited with before an instant, less what it has been credited with. */
export const readNets = (db: Database, companyId: string, counted: Counted, before: string): Map<string, number> => {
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
    `SELECT p.accountId, sum(p.debit - p.credit) AS net ${tooLate} GROUP BY p.accountId`,
    parameters,
  )) {
    nets.set(accountId, nets.get(accountId)! - net);
  }
  return nets;
};

/** What all accounts of a company together have been debited with before an instant, and so credited with, too. */
export const readTurnover = (db: Database, companyId: string, counted: Counted, before: string): number =>
  db.get<{ turnover: number }>(
    `SELECT (
       SELECT coalesce(sum(${atMonthEnd('debit')}), 0) FROM accounts a CROSS JOIN accountSums s ON s.accountId = a.id
       WHERE a.companyId = :companyId AND ${isCounted('s')}
     ) - (SELECT coalesce(sum(p.debit), 0) ${tooLate}) AS turnover`,
    { ...counted, companyId, ...monthUpTo(before) },
  )!.turnover;

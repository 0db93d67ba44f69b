import type { Database } from './database';
import { monthOf, startOf } from './months';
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

/**
 * SQL for what has come together on an account before an instant: the whole months from the running sums, and only what
 * was posted in the month that had begun from the postings themselves.
 */
const sumsBefore = `
  SELECT m.debit, m.credit FROM accountSums s CROSS JOIN accountMonths m ON m.sumId = s.id
    AND m.month = (SELECT max(month) FROM accountMonths WHERE sumId = s.id AND month < :month)
  WHERE s.accountId = :accountId AND ${isCounted('s')}
  UNION ALL
  SELECT p.debit, p.credit FROM postings p
  WHERE p.accountId = :accountId AND p.issueDate >= :monthStart AND (p.issueDate, p.createdAt) < (:before, :createdAt)
    AND ${isCounted('p')}`;

/**
 * What an account has been debited and credited with before an instant, without its opening balance. Of the vouchers of
 * that very instant those count that were created before `createdAt`.
 */
export const readSides = (db: Database, accountId: string, counted: Counted, before: string, createdAt = ''): Sides => {
  const month = monthOf(before);
  return db.get<Sides>(
    `SELECT coalesce(sum(debit), 0) AS debit, coalesce(sum(credit), 0) AS credit FROM (${sumsBefore})`,
    { ...counted, accountId, month, monthStart: startOf(month), before, createdAt },
  )!;
};

/** The opening balance of an account; a credit balance is negative. */
export const readOpening = (db: Database, accountId: string): number =>
  db.get<{ openingDebit: number }>('SELECT openingDebit FROM accounts WHERE id = ?', [accountId])!.openingDebit;

/**
 * What each account of a company has been debited with before an instant, less what it has been credited with. Accounts
 * that nothing was posted on may be missing.
 */
export const readNets = (db: Database, companyId: string, counted: Counted, before: string): Map<string, number> => {
  const month = monthOf(before);
  const parameters = { ...counted, companyId, month, monthStart: startOf(month), before };
  const nets = new Map<string, number>();
  const add = ({ accountId, net }: { accountId: string; net: number }) =>
    nets.set(accountId, (nets.get(accountId) ?? 0) + net);
  db.all<Parameters<typeof add>[0]>(
    `SELECT a.id AS accountId, (
       SELECT coalesce(sum(m.debit - m.credit), 0) FROM accountSums s CROSS JOIN accountMonths m ON m.sumId = s.id
         AND m.month = (SELECT max(month) FROM accountMonths WHERE sumId = s.id AND month < :month)
       WHERE s.accountId = a.id AND ${isCounted('s')}) AS net
     FROM accounts a WHERE a.companyId = :companyId`,
    parameters,
  ).forEach(add);
  db.all<Parameters<typeof add>[0]>(
    `SELECT p.accountId, sum(p.debit - p.credit) AS net FROM vouchers v CROSS JOIN postings p ON p.voucherId = v.id
     WHERE v.companyId = :companyId AND v.issueDate >= :monthStart AND v.issueDate < :before AND ${isCounted('p')}
     GROUP BY p.accountId`,
    parameters,
  ).forEach(add);
  return nets;
};

/** What all accounts of a company together have been debited with before an instant, and so credited with, too. */
export const readTurnover = (db: Database, companyId: string, counted: Counted, before: string): number => {
  const month = monthOf(before);
  return db.get<{ turnover: number }>(
    `SELECT (
       SELECT coalesce(sum(m.debit), 0) FROM accounts a CROSS JOIN accountSums s ON s.accountId = a.id
         CROSS JOIN accountMonths m ON m.sumId = s.id
           AND m.month = (SELECT max(month) FROM accountMonths WHERE sumId = s.id AND month < :month)
       WHERE a.companyId = :companyId AND ${isCounted('s')}
     ) + (
       SELECT coalesce(sum(p.debit), 0) FROM vouchers v CROSS JOIN postings p ON p.voucherId = v.id
       WHERE v.companyId = :companyId AND v.issueDate >= :monthStart AND v.issueDate < :before AND ${isCounted('p')}
     ) AS turnover`,
    { ...counted, companyId, month, monthStart: startOf(month), before },
  )!.turnover;
};

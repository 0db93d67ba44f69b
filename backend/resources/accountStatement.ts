import type { Database } from '../database';
import { notFound } from '../errors';
import { toRupees } from '../money';
import { readPage } from '../paging';
import type { Resource } from '../routes';
import { idsOf, parse, period } from '../validation';
import { listLegs } from '../vouchers/readVoucher';

export interface StatementRequest {
  companyId: string;
  accountId: string;
  startDate: string;
  endDate: string;
  /** Leaves out what the party has found to agree with its own books. */
  onlyUnreconciled?: boolean;
  /** "estimation" and "challan" let those count too. */
  include?: string;
  branches?: string;
}

interface EntryRow {
  _id: string;
  voucherNo: string;
  type: string;
  issueDate: string;
  createdAt: string;
  branchName: string;
  debit: number;
  credit: number;
  balance: number;
}

const fromCounted = `
  FROM postings p JOIN countedVouchers v ON v.id = p.voucherId
  WHERE p.accountId = :accountId AND v.issueDate <= :endDate
    AND v.kind IN (SELECT value FROM json_each(:kinds))
    AND (:branches = '[]' OR v.branchId IN (SELECT value FROM json_each(:branches)))
    AND NOT (:onlyUnreconciled AND v.reconciled IS 1)`;

/** The vouchers that count, with what each does to the account and what the account comes to after it. */
const selectEntries = `
  SELECT v.id AS _id, v.voucherNo, v.type, v.issueDate, v.createdAt,
    (SELECT name FROM branches WHERE id = v.branchId) AS branchName, sum(p.debit) AS debit, sum(p.credit) AS credit,
    sum(sum(p.debit - p.credit)) OVER (ORDER BY v.issueDate, v.createdAt) + :openingDebit AS balance
  ${fromCounted} GROUP BY v.id`;

export const accountStatement: Resource = ({ company }, { db }) => {
  company.get('~/accounts/:accountId/statement/page/:page', ({ companyId, params: { accountId, page }, query }) => {
    const { statementType, include, branches } = query;
    const onlyUnreconciled = statementType === 'all-unreconciled';
    const request = { companyId, accountId, ...parse(period, query), onlyUnreconciled, include, branches };
    const { openingBalance, closingBalance, statement, totalPages } = readStatement(db, request, page);
    return {
      data: { openingBalanceSummary: openingBalance, closingBalanceSummary: closingBalance, statement },
      totalPages,
    };
  });
};

/** The balances hold for the whole period, the entries are those of the page, the oldest first. */
export const readStatement = (db: Database, request: StatementRequest, page: string, size?: number) => {
  const { companyId, accountId, startDate, endDate, onlyUnreconciled = false, include, branches } = request;
  const account = db.get<{ openingDebit: number }>('SELECT openingDebit FROM accounts WHERE id = ? AND companyId = ?', [
    accountId,
    companyId,
  ]);
  if (!account) throw notFound('This account');
  const parameters = {
    accountId,
    startDate,
    endDate,
    onlyUnreconciled,
    openingDebit: account.openingDebit,
    kinds: JSON.stringify(['books', ...idsOf(include)]),
    branches: JSON.stringify(idsOf(branches)),
  };

  const sums = db.get<Record<'debitBefore' | 'creditBefore' | 'debit' | 'credit', number>>(
    `SELECT total(debit) FILTER (WHERE issueDate < :startDate) AS debitBefore,
       total(credit) FILTER (WHERE issueDate < :startDate) AS creditBefore,
       total(debit) FILTER (WHERE issueDate >= :startDate) AS debit,
       total(credit) FILTER (WHERE issueDate >= :startDate) AS credit ${fromCounted}`,
    parameters,
  )!;
  const opening = account.openingDebit + sums.debitBefore - sums.creditBefore;
  const { data, totalPages } = readPage<EntryRow>(
    db,
    page,
    `SELECT * FROM (${selectEntries}) WHERE issueDate >= :startDate ORDER BY issueDate, createdAt`,
    parameters,
    size,
  );
  return {
    openingBalance: toSummary(opening, sums.debitBefore, sums.creditBefore),
    closingBalance: toSummary(opening + sums.debit - sums.credit, sums.debit, sums.credit),
    statement: data.map(({ branchName, debit, credit, balance, ...entry }) => ({
      ...entry,
      isDebit: debit > credit,
      debit: toRupees(debit),
      credit: toRupees(credit),
      balance: toRupees(Math.abs(balance)),
      branch: { name: branchName },
      transactions: listLegs(db, entry._id),
    })),
    totalPages,
  };
};

/** The balance goes without a sign. */
const toSummary = (balance: number, debit: number, credit: number) => ({
  balance: toRupees(Math.abs(balance)),
  isBalanceDebit: balance >= 0,
  debit: toRupees(debit),
  credit: toRupees(credit),
});

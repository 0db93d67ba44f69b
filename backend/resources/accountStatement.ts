import type { Database } from '../database';
import { isCounted, readOpening, readSides, type Sides, voucherFilter } from '../ledger';
import { toRupees } from '../money';
import { justAfter } from '../months';
import { requireRecord } from '../ownership';
import { readPage } from '../paging';
import type { Resource } from '../routes';
import { parse, period } from '../validation';
import { listLegs } from '../vouchers/readVoucher';

export interface StatementRequest {
  companyId: string;
  accountId: string;
  startDate: string;
  endDate: string;
  /** Leaves out vouchers that the party has confirmed in the party app. */
  onlyUnreconciled?: boolean;
  /** Comma-separated. Estimations and challans count only if this contains "estimation" or "challan". */
  include?: string;
  branches?: string;
}

interface EntryRow extends Sides {
  _id: string;
  issueDate: string;
  createdAt: string;
}

interface Heading {
  voucherNo: string;
  type: string;
  branchName: string;
}

/** One row per voucher, with its total debits and credits on the account. */
const selectEntries = `
  SELECT voucherId AS _id, issueDate, createdAt, sum(debit) AS debit, sum(credit) AS credit FROM postings p
  WHERE accountId = :accountId AND issueDate BETWEEN :startDate AND :endDate AND ${isCounted('p')}
  GROUP BY issueDate, createdAt, voucherId ORDER BY issueDate, createdAt, voucherId`;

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

/** Lists one page of entries, oldest first. The balances include reconciled vouchers even if these are not listed. */
export const readStatement = (db: Database, request: StatementRequest, page: string) => {
  const { companyId, accountId, startDate, endDate, onlyUnreconciled = false, ...choice } = request;
  requireRecord(db, companyId, 'accounts', accountId);
  const counted = voucherFilter(choice);
  const opening = readOpening(db, accountId, counted, { startDate, endDate });
  const balanceAfter = ({ debit, credit }: Sides) => opening + debit - credit;

  const before = readSides(db, accountId, counted, startDate);
  const upToEnd = readSides(db, accountId, counted, justAfter(endDate));
  const parameters = { ...counted, onlyUnreconciled, accountId, startDate, endDate };
  const { data, totalPages } = readPage<EntryRow>(db, page, selectEntries, parameters);
  const [first] = data;
  let balance = first && balanceAfter(readSides(db, accountId, counted, first.issueDate, first.createdAt));
  return {
    openingBalance: toSummary(balanceAfter(before), before),
    closingBalance: toSummary(balanceAfter(upToEnd), {
      debit: upToEnd.debit - before.debit,
      credit: upToEnd.credit - before.credit,
    }),
    statement: data.map(({ debit, credit, ...entry }) => {
      balance = onlyUnreconciled
        ? // Vouchers that are not listed may lie in between.
          balanceAfter(readSides(db, accountId, counted, entry.issueDate, justAfter(entry.createdAt)))
        : balance + debit - credit;
      const { branchName, ...heading } = readHeading(db, entry._id);
      return {
        ...entry,
        ...heading,
        isDebit: debit > credit,
        debit: toRupees(debit),
        credit: toRupees(credit),
        balance: toRupees(Math.abs(balance)),
        branch: { name: branchName },
        transactions: listLegs(db, entry._id),
      };
    }),
    totalPages,
  };
};

const readHeading = (db: Database, voucherId: string) =>
  db.get<Heading>(
    `SELECT v.voucherNo, v.type, b.name AS branchName FROM vouchers v JOIN branches b ON b.id = v.branchId WHERE v.id = ?`,
    [voucherId],
  )!;

/** The balance is sent without a sign. `isBalanceDebit` tells which side it is on. */
const toSummary = (balance: number, { debit, credit }: Sides) => ({
  balance: toRupees(Math.abs(balance)),
  isBalanceDebit: balance >= 0,
  debit: toRupees(debit),
  credit: toRupees(credit),
});

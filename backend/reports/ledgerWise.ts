import { readSides, readTurnover, voucherFilter } from '../ledger';
import { toRupees } from '../money';
import { justAfter } from '../months';
import { readPage } from '../paging';
import type { Resource } from '../routes';
import { parse, reportPeriod } from '../validation';

interface AccountRow {
  id: string;
  name: string;
  aliasName: string;
  partyId: string | null;
  city: string;
  state: string;
}

/** All accounts with their total debits and credits in the period. */
export const ledgerWise: Resource = ({ company }, { db }) => {
  company.get('~/reports/ledger-wise/page/:page', ({ companyId, params: { page }, query }) => {
    const { startDate, endDate } = parse(reportPeriod, query);
    const counted = voucherFilter({ include: query.include, type: query.type });
    const end = justAfter(endDate);
    const { data, totalPages } = readPage<AccountRow>(
      db,
      page,
      `SELECT a.id, a.name, a.aliasName, a.partyId, p.city, p.state FROM accounts a LEFT JOIN parties p ON p.id = a.partyId
       WHERE a.companyId = :companyId ORDER BY a.isDefault DESC, a.name COLLATE NOCASE, a.rowid`,
      { companyId },
    );
    // Every voucher debits as much as it credits, so the debits and credits of all accounts have the same total.
    const turnover = toRupees(
      readTurnover(db, companyId, counted, end) - readTurnover(db, companyId, counted, startDate),
    );
    return {
      data: {
        transactions: data.map(({ partyId, city, state, ...account }) => {
          const before = readSides(db, account.id, counted, startDate);
          const upToEnd = readSides(db, account.id, counted, end);
          return {
            account,
            ...(partyId && { partyProfile: { city, state } }),
            totalDebit: toRupees(upToEnd.debit - before.debit),
            totalCredit: toRupees(upToEnd.credit - before.credit),
          };
        }),
        totalDebit: turnover,
        totalCredit: turnover,
      },
      totalPages,
    };
  });
};

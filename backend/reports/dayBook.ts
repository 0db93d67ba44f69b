import { voucherFilter } from '../ledger';
import { toRupees } from '../money';
import { readPage } from '../paging';
import type { Resource } from '../routes';
import { parse, reportPeriod } from '../validation';

interface Row {
  _id: string;
  issueDate: string;
  accountName: string;
  type: string;
  voucherNo: string;
  debit: number;
  credit: number;
}

const ofPeriod = `
  FROM vouchers v WHERE v.companyId = :companyId AND v.issueDate BETWEEN :startDate AND :endDate
    AND v.countsAs IN (SELECT value FROM json_each(:types))`;

/** Lists all vouchers of a period by date, each with the name of its party or of the accounts that share its amount. */
export const dayBook: Resource = ({ company }, { db }) => {
  company.get('~/reports/day-book/page/:page', ({ companyId, params: { page }, query }) => {
    const { types } = voucherFilter(query);
    const parameters = { companyId, types, ...parse(reportPeriod, query) };
    const { debit, credit } = db.get<Pick<Row, 'debit' | 'credit'>>(
      `SELECT total(v.debit) AS debit, total(v.credit) AS credit ${ofPeriod}`,
      parameters,
    )!;
    const { data, totalPages } = readPage<Row>(
      db,
      page,
      `SELECT v.id AS _id, v.issueDate, v.type, v.voucherNo, v.debit, v.credit,
         (SELECT group_concat(a.name, ', ') FROM postings p JOIN accounts a ON a.id = p.accountId
          WHERE p.voucherId = v.id
            AND (p.position = 1 OR v.type IN ('receipt', 'payment', 'journal') AND iif(v.debit, p.debit, p.credit)))
         AS accountName
       ${ofPeriod} ORDER BY v.issueDate, v.createdAt`,
      parameters,
    );
    return {
      data: {
        accountStatement: data.map(({ accountName, ...row }) => ({
          ...row,
          party: { accountName },
          debit: toRupees(row.debit),
          credit: toRupees(row.credit),
        })),
        totalDebit: toRupees(debit),
        totalCredit: toRupees(credit),
      },
      totalPages,
    };
  });
};

import { readOpening, readSides, type Sides, voucherFilter } from '../ledger';
import { toRupees } from '../money';
import { justAfter, type Month, monthsOf, nameOf } from '../months';
import { requireRecord } from '../ownership';
import type { Resource } from '../routes';
import { parse, reportPeriod } from '../validation';

interface Activity {
  first: Month | null;
  last: Month;
}

/** The debits, credits and closing balance of an account by month. A credit balance is negative. */
export const accountYear: Resource = ({ company }, { db }) => {
  company.get('~/reports/accounts/:accountId/year-breakup', ({ companyId, params: { accountId }, query }) => {
    requireRecord(db, companyId, 'accounts', accountId);
    const { startDate, endDate } = parse(reportPeriod, query);
    const counted = voucherFilter({ include: query.include });
    const opening = readOpening(db, accountId, counted, { startDate, endDate });
    const upTo = (instant: string) => readSides(db, accountId, counted, instant);
    const balanceOf = ({ debit, credit }: Sides) => toRupees(opening + debit - credit);
    const { first, last } = db.get<Activity>(
      `SELECT min(m.month) AS first, max(m.month) AS last FROM accountSums s JOIN accountMonths m ON m.sumId = s.id
       WHERE s.accountId = ?`,
      [accountId],
    )!;

    const before = upTo(startDate);
    const atEnd = upTo(justAfter(endDate));
    let earlier = before;
    const months = (first ? monthsOf(startDate, endDate, { first, last }) : []).map(({ month, end }) => {
      const sides = upTo(end);
      const { debit, credit } = earlier;
      earlier = sides;
      return {
        id: month,
        month: { name: nameOf(month) },
        debit: toRupees(sides.debit - debit),
        credit: toRupees(sides.credit - credit),
        closingBalance: balanceOf(sides),
      };
    });
    return {
      openingBalance: balanceOf(before),
      closingBalance: balanceOf(atEnd),
      totalDebit: toRupees(atEnd.debit - before.debit),
      totalCredit: toRupees(atEnd.credit - before.credit),
      months,
    };
  });
};

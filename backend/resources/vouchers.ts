import { toRupees } from '../money';
import type { Resource } from '../routes';
import { parse, period } from '../validation';
import { voucherTypes } from '../voucherTypes';

export const vouchers: Resource = ({ company }, { db }) => {
  // The vouchers tab offers only what is listed here, so types without vouchers are listed too.
  company.get('~/vouchers/types', ({ companyId, query }) => {
    const rows = db.all<{ type: string; count: number; total: number }>(
      `SELECT type, count(*) AS count, sum(total) AS total FROM vouchers
       WHERE companyId = :companyId AND issueDate BETWEEN :startDate AND :endDate GROUP BY type`,
      { companyId, ...parse(period, query) },
    );
    return voucherTypes.map(({ value: type, title }, orderBy) => {
      const { count = 0, total = 0 } = rows.find((row) => row.type === type) ?? {};
      return { _id: type, value: title, count, total: toRupees(total), orderBy };
    });
  });
};

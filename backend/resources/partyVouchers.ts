import { sumBy } from 'es-toolkit';

import { notFound } from '../errors';
import { toRupees } from '../money';
import type { Resource } from '../routes';
import { parse, period } from '../validation';
import { findPartyAccount } from '../vouchers/ledgerAccounts';
import { listLines, selectVouchers, type VoucherRow } from '../vouchers/readVoucher';
import { everyType, voucherTypes } from '../voucherTypes';
import { readBalance } from './accounts';

interface Count {
  type: string;
  status: string | null;
  count: number;
  total: number;
}

/** The balance, totals and last prices of one party's vouchers. */
export const partyVouchers: Resource = ({ company }, { db }) => {
  // Returns nothing but the balance, because the app merges the reply into the party that it has loaded.
  company.get('~/businesses/:partyId/current-balance', ({ companyId, params: { partyId } }) => ({
    currentBalance: readBalance(db, companyId, findPartyAccount(db, companyId, partyId)),
  }));

  company.get('~/party/:partyId/vouchers/types', ({ companyId, params: { partyId }, query }) => {
    const counts = db.all<Count>(
      // The plus keeps SQLite from using the index by company instead of the one by party.
      `SELECT type, status, count(*) AS count, sum(total) AS total FROM vouchers
       WHERE +companyId = :companyId AND partyId = :partyId AND type IN ${everyType}
         AND issueDate BETWEEN :startDate AND :endDate
       GROUP BY type, status`,
      { companyId, partyId, ...parse(period, query) },
    );
    return voucherTypes.flatMap(({ value: type, title }, orderBy) => {
      const ofType = counts.filter((row) => row.type === type);
      if (!ofType.length) return [];
      const countOf = (status: string) => ofType.find((row) => row.status === status)?.count ?? 0;
      // Credit and debit notes are used up instead of paid.
      const [finished, unfinished] = type.endsWith('_note') ? ['used', 'unused'] : ['paid', 'unpaid'];
      const hasStatus = ofType.some(({ status }) => status);
      return {
        value: title,
        count: sumBy(ofType, ({ count }) => count),
        total: toRupees(sumBy(ofType, ({ total }) => total)),
        finishedStatusKey: hasStatus ? finished : '',
        finishedStatusCount: countOf('paid'),
        unFinishedStatusKey: hasStatus ? unfinished : '',
        unFinishedStatusCount: countOf('unpaid'),
        orderBy,
      };
    });
  });

  company.get('~/parties/:partyId/items/:itemId/last-line-item/:type', ({ companyId, params }) => {
    const { partyId, itemId, type } = params;
    const last = db.get<VoucherRow>(
      `${selectVouchers} AND v.partyId = :partyId AND v.type = :type
         AND EXISTS (SELECT 1 FROM voucherLines l WHERE l.voucherId = v.id AND l.itemId = :itemId)
       ORDER BY v.issueDate DESC, v.createdAt DESC LIMIT 1`,
      { companyId, partyId, type, itemId: Number(itemId) },
    );
    if (!last) throw notFound('An earlier price for this party');
    return listLines(last).findLast((line) => line.itemId === Number(itemId))!;
  });
};

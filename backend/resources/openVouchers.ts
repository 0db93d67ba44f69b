import { readPage } from '../paging';
import type { Resource } from '../routes';
import { selectVouchers, toOpenVoucher, type VoucherRow } from '../vouchers/readVoucher';
import { bookkeeping, type VoucherType } from '../voucherTypes';

const settleable = Object.keys(bookkeeping).filter((type) => bookkeeping[type as VoucherType].canBeSettled);

const selectOpen = `${selectVouchers}
  AND v.partyId = (SELECT partyId FROM accounts WHERE id = :accountId AND companyId = :companyId)
  AND v.due > 0 AND v.type IN (SELECT value FROM json_each(:settleable))
  ORDER BY v.issueDate, v.createdAt`;

/** What a receipt or payment can settle for an account. */
export const openVouchers: Resource = ({ company }, { db }) => {
  company.get('~/vouchers/accounts/:accountId/against-vouchers/page/:page', ({ companyId, params, query }) => {
    const { accountId, page } = params;
    const parameters = { companyId, accountId, settleable: JSON.stringify(settleable) };
    const size = Math.min(Math.max(Math.trunc(Number(query.hitsPerPage)) || 10, 1), 100);
    const { data, totalPages } = readPage<VoucherRow>(db, page, selectOpen, parameters, size);
    return { data: { statement: data.map(toOpenVoucher) }, totalPages };
  });
};

import { readPage } from '../paging';
import type { Resource } from '../routes';
import { type OpenVoucherRow, selectOpenVouchers, toOpenVoucher } from '../vouchers/readVoucher';
import { bookkeeping, type VoucherType } from '../voucherTypes';

const settleable = JSON.stringify(
  Object.keys(bookkeeping).filter((type) => bookkeeping[type as VoucherType].canBeSettled),
);

const selectOpen = (partyId: string) => `${selectOpenVouchers}
  AND v.partyId = ${partyId} AND v.due > 0 AND v.type IN (SELECT value FROM json_each(:settleable))
  ORDER BY v.issueDate, v.createdAt`;

const openOfParty = selectOpen(':businessId');
const openOfAccount = selectOpen('(SELECT partyId FROM accounts WHERE id = :accountId AND companyId = :companyId)');

/** The vouchers of an account or party that a receipt or payment can settle. */
export const openVouchers: Resource = ({ company }, { db }) => {
  company.get('~/vouchers/accounts/:accountId/against-vouchers/page/:page', ({ companyId, params, query }) => {
    const { accountId, page } = params;
    const size = Math.min(Math.max(Math.trunc(Number(query.hitsPerPage)) || 10, 1), 100);
    const { data, totalPages } = readPage<OpenVoucherRow>(
      db,
      page,
      openOfAccount,
      { companyId, accountId, settleable },
      size,
    );
    return { data: { statement: data.map(toOpenVoucher) }, totalPages };
  });

  company.get('~/vouchers/businesses/:businessId/against-vouchers', ({ companyId, params: { businessId } }) => {
    const rows = db.all<OpenVoucherRow>(openOfParty, { companyId, businessId, settleable });
    return { data: { statement: rows.map(toOpenVoucher) }, totalPages: 1 };
  });
};

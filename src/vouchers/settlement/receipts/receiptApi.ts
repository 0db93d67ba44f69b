import { companyAuthFetch, extractData } from '@/services/http';
import { path } from '@/services/path';
import type { AgainstVoucherRow } from './types';

export interface OpenVouchersReply {
  data: { statement: AgainstVoucherRow[] };
  totalPages: number;
}

export const receiptApi = {
  /** The vouchers of a ledger account that are not fully paid, oldest first. */
  getAgainstVouchersForCompanyAccounts: (
    companyId: string,
    accountId: string,
    page: number,
    hitsPerPage: number,
  ): Promise<OpenVouchersReply> =>
    companyAuthFetch
      .get(
        path`/i-companies/${companyId}/vouchers/accounts/${accountId}/against-vouchers/page/${page}` +
          path`?hitsPerPage=${hitsPerPage}`,
      )
      .then(extractData),

  /** The vouchers of a party that are not fully paid, all in one reply. */
  getAgainstVouchersForCompany: (companyId: string, partyId: string): Promise<OpenVouchersReply> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/vouchers/businesses/${partyId}/against-vouchers`)
      .then(extractData),
};

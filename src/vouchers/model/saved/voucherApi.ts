import { companyAuthFetch, companyAuthFetchStagging, extractData, userAuthFetch } from '@/services/http';
import { joinIds, path } from '@/services/path';
import { inSharingOrder, keyHeaders, keyOf, sentWith } from '@/services/requestKeys';
import type { ShareStatus } from '@/services/shares';
import type { VoucherLineItem } from '../calculation/types';
import type { VoucherListEntry, VoucherSearchResult, VoucherTypeOverview } from './listTypes';
import type { PdfReply } from '../mappers/mapPDFToStore';
import type { ServerVoucher } from '../types';

/** A request contains only one of the two flags: the one to change. */
export interface VoucherLockRequest {
  voucherIds: string[];
  readLockEnabled?: boolean;
  updateLockEnabled?: boolean;
}

export interface VoucherShareRequest {
  voucherIds: string[];
  /** The recipients; empty if only a link is requested. */
  shareData: object[];
  generateLink?: boolean;
}

/** The backend expects a list, but the app always sends a single voucher. */
export type ReconcileRequest = {
  voucherId: string;
  reconcileDetail: { note: string; status: boolean; billFinalAmount?: number };
}[];

interface Page<Row> {
  data: Row[];
  totalPages: number;
}

interface Conversion {
  companyId: string;
  branchId: string;
  /** The `conversionKey` of the type that is converted: see `VoucherTypeConfig`. */
  sourceVoucherType: string;
  /** The `convertedIn` of that type. */
  destinationVoucherType: string;
  data: object;
}

/** Passed as `replaces` to correct a voucher that has just been created: it has had no updates yet. */
export const firstVersion: Pick<ServerVoucher, 'savedWith'> = { savedWith: '' };

/** Locking and unlocking use the same key. If a request arrives after a newer one, the backend then ignores it. */
const ofLock = (lock: string, { voucherIds }: VoucherLockRequest) => sentWith(keyOf(`${lock}-lock ${voucherIds[0]}`));

/** The paths use different names for the same voucher type: see `VoucherTypeConfig`. */
export const voucherApi = {
  getVouchersTypes: (companyId: string, startDate: string, endDate: string): Promise<VoucherTypeOverview[]> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/vouchers/types?startDate=${startDate}&endDate=${endDate}`)
      .then(extractData),
  /** `filterQuery` is appended to the URL as it is, such as "&paidStatus=paid". */
  getVoucherSummaryListForType: (
    typePath: string,
    companyId: string,
    startDate: string,
    endDate: string,
    page: number,
    filterQuery?: string,
  ): Promise<Page<VoucherListEntry>> =>
    companyAuthFetch
      .get(
        path`/i-companies/${companyId}/vouchers/${typePath}/page/${page}?startDate=${startDate}&endDate=${endDate}` +
          (filterQuery ? `&sort=createdAt%20DESC${filterQuery}` : ''),
      )
      .then(extractData),
  searchVouchers: (companyId: string, searchText: string): Promise<VoucherSearchResult[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/vouchers/search3?searchString=${searchText}`).then(extractData),
  searchVouchersByType: (companyId: string, searchText: string, voucherType: string): Promise<VoucherSearchResult[]> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/vouchers/search3?searchString=${searchText}&voucherType=${voucherType}`)
      .then(extractData),
  getVoucherById: (companyId: string, voucherId: string): Promise<ServerVoucher> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/vouchers/${voucherId}`).then(extractData),
  /** The ids are joined by commas. */
  getVoucherByIds: (companyId: string, voucherIds: string): Promise<Page<ServerVoucher>> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/vouchers/selected/page/1?voucherIds=` + joinIds(voucherIds.split(',')))
      .then(extractData),
  getLineItemsOfVoucher: (companyId: string, voucherId: string): Promise<VoucherLineItem[]> =>
    companyAuthFetchStagging.get(path`/i-companies/${companyId}/vouchers/${voucherId}/line-items`).then(extractData),
  getVoucherSharedStatus: (companyId: string, voucherId: string): Promise<ShareStatus[]> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/vouchers/${voucherId}/share-status`).then(extractData),
  convertToPDF: (companyId: string, voucherId: string): Promise<PdfReply> =>
    companyAuthFetch.get(path`/i-companies/${companyId}/vouchers/${voucherId}/pdf`).then(extractData),
  getPurchaseVouchersForCompany: (companyId: string, startDate: string, endDate: string): Promise<unknown> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/vouchers/purchase?startDate=${startDate}&endDate=${endDate}`)
      .then(extractData),
  getSalesVouchersForCompany: (companyId: string, startDate: string, endDate: string): Promise<unknown> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/vouchers/sales?startDate=${startDate}&endDate=${endDate}`)
      .then(extractData),
  voucherDelete: (companyId: string, voucherId: string): Promise<unknown> =>
    companyAuthFetch
      .delete(path`/i-companies/${companyId}/vouchers/${voucherId}`, sentWith(keyOf(voucherId)))
      .then(extractData),
  voucherReadLockEnable: (companyId: string, request: VoucherLockRequest): Promise<unknown> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/vouchers/read-lock`, request, ofLock('read', request))
      .then(extractData),
  voucherUpdateLockEnable: (companyId: string, request: VoucherLockRequest): Promise<unknown> =>
    companyAuthFetch
      .post(path`/i-companies/${companyId}/vouchers/update-lock`, request, ofLock('update', request))
      .then(extractData),
  shareVoucher: (companyId: string, accountId: string, request: VoucherShareRequest): Promise<ShareStatus[]> =>
    companyAuthFetchStagging
      .post(path`/i-companies/${companyId}/vouchers/share?accountId=${accountId}`, request, inSharingOrder())
      .then(extractData),
  shareRecieptPaymentVoucher: (companyId: string, request: VoucherShareRequest): Promise<ShareStatus[]> =>
    companyAuthFetchStagging
      .post(path`/i-companies/${companyId}/vouchers/share`, request, inSharingOrder())
      .then(extractData),
  enableDiableVoucherAccess: (
    companyId: string,
    statusId: string,
    access: { accessEnabled: boolean },
  ): Promise<unknown> =>
    companyAuthFetchStagging
      .put(path`/i-companies/${companyId}/status/${statusId}/access`, access, inSharingOrder())
      .then(extractData),
  createVoucher: (
    companyId: string,
    branchId: string,
    typePath: string,
    payload: object,
    key: string,
    query?: string,
  ): Promise<ServerVoucher> =>
    companyAuthFetch
      .post(
        path`/i-companies/${companyId}/i-branches/${branchId}/vouchers/${typePath}` + (query ? `?${query}` : ''),
        payload,
        sentWith(key),
      )
      .then(extractData),
  /**
   * The backend refuses the update if another phone has changed the version that it `replaces`. In this path, the
   * voucher's id comes before its type.
   */
  updateVoucher: (
    companyId: string,
    branchId: string,
    typePath: string,
    voucherId: string,
    payload: object,
    replaces?: Pick<ServerVoucher, 'savedWith'>,
    headers = keyHeaders(keyOf(voucherId)),
  ): Promise<ServerVoucher> =>
    companyAuthFetch
      .put(
        path`/i-companies/${companyId}/i-branches/${branchId}/vouchers/${voucherId}/${typePath}` +
          (replaces ? path`?replaces=${replaces.savedWith ?? ''}` : ''),
        payload,
        { headers },
      )
      .then(extractData),
  /** `idsJson` is the JSON text of a list of voucher ids. */
  mergeEstimationVouchers: (companyId: string, branchId: string, idsJson: string): Promise<Partial<ServerVoucher>> =>
    companyAuthFetch
      .get(path`/i-companies/${companyId}/i-branches/${branchId}/vouchers/merge-estimation?ids=${idsJson}`)
      .then(extractData),
  convertEstimationChallanVouchers: (
    { companyId, branchId, sourceVoucherType, destinationVoucherType, data }: Conversion,
    key: string,
  ): Promise<ServerVoucher> =>
    companyAuthFetchStagging
      .post(
        path`/i-companies/${companyId}/i-branches/${branchId}/vouchers/${destinationVoucherType}/` +
          path`${sourceVoucherType}-list`,
        data,
        sentWith(key),
      )
      .then(extractData),

  // The party app sends the following requests for the signed-in user, not for a company.
  getSharedStatusVoucher: (shareStatusId: string): Promise<ServerVoucher> =>
    userAuthFetch.get(path`/share-statuses/voucher/share-status/${shareStatusId}`).then(extractData),
  getVoucherModelById: (voucherId: string): Promise<ServerVoucher> =>
    userAuthFetch.get(path`/vouchers/${voucherId}`).then(extractData),
  updateReadFlagOfShareStatus: (shareStatusId: string, body: { read: true }): Promise<unknown> =>
    userAuthFetch.put(path`/contacts/share-statuses/${shareStatusId}/read-flag`, body).then(extractData),
  updateReconcileStatusOfVoucher: (request: ReconcileRequest): Promise<{ voucherId: string; status: boolean }[]> =>
    userAuthFetch
      .post('/contacts/vouchers/reconcile', request, sentWith(keyOf(`reconcile/${request[0].voucherId}`)))
      .then(extractData),
};

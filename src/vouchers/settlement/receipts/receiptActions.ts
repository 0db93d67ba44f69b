import { ActionTypes } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { companyTask, type Task } from '@/services/task';
import { editAny } from '../../model/drafts/draftEdit';
import { type OpenVouchersReply, receiptApi } from './receiptApi';
import type { AgainstVoucherRow } from './types';

interface OpenVouchers extends PageOptions {
  /** Despite its name, the id of the ledger account, not of the party. */
  businessId: string;
  /** Vouchers per page. */
  hits: number;
}

const { receipt } = ActionTypes;

const countPageRequest = createRequestCounter();

const loadOpenVouchers =
  (
    type: typeof receipt.AMOUNT_AGAINST_VOUCHER | typeof receipt.ACOCUNTS_AMOUNT_AGAINST_VOUCHER,
    { clear = false, loadedBy, onSuccess, onFailure }: PageOptions,
    ask: (companyId: string) => Promise<OpenVouchersReply>,
  ): Task =>
  (dispatch) => {
    const isLatest = countPageRequest();
    return companyTask({
      ask,
      done: (response) => {
        if (isLatest()) dispatch({ type, payload: { response, clear, loadedBy } });
        onSuccess?.();
      },
      failed: onFailure,
    });
  };

/** Loads the vouchers that a receipt or payment can settle, and removes vouchers from the user's selection. */
export const receiptActions = {
  getAgainstVouchersForCompanyAccounts: ({ businessId, hits, page = 1, ...asked }: OpenVouchers) =>
    loadOpenVouchers(receipt.ACOCUNTS_AMOUNT_AGAINST_VOUCHER, asked, (companyId) =>
      receiptApi.getAgainstVouchersForCompanyAccounts(companyId, businessId, page, hits),
    ),

  /** Loads all open vouchers of a party in one reply. */
  getAgainstVouchersForCompany: (
    businessId: string,
    onSuccess?: PageOptions['onSuccess'],
    onFailure?: PageOptions['onFailure'],
    loadedBy?: string,
  ) =>
    loadOpenVouchers(receipt.AMOUNT_AGAINST_VOUCHER, { clear: true, loadedBy, onSuccess, onFailure }, (companyId) =>
      receiptApi.getAgainstVouchersForCompany(companyId, businessId),
    ),

  removeRecordedVoucher: editAny(receipt.REMOVE_RECORDED_VOUCHER, (voucherToRemove: AgainstVoucherRow) => ({
    voucherToRemove,
  })),
  clearRecordedVouchers: editAny(receipt.CLEAR_RECORDED_VOUCHERS),
};

import { ActionTypes } from '@/services/ActionTypes';
import { countRequests } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import type { AppTask } from '@/services/state';
import { companyTask } from '@/services/task';
import { editAny } from '../../model/drafts/draftEdit';
import { receiptApi } from './receiptApi';
import type { AgainstVoucherRow } from './types';

interface OpenVouchers extends PageOptions {
  /** The ledger account, not its party. */
  businessId: string;
  /** How many make a page. */
  hits: number;
}

const { receipt } = ActionTypes;

const countPageRequest = countRequests();

/** What a particular of a receipt or payment settles, until it is stored with the voucher. */
export const receiptActions = {
  getAgainstVouchersForCompanyAccounts:
    ({
      businessId,
      hits,
      page = 1,
      clear = false,
      loadedBy,
      onSuccess,
      onFailure,
    }: OpenVouchers): AppTask<Promise<void>> =>
    (dispatch) => {
      const isLatest = countPageRequest();
      return companyTask({
        ask: (companyId) => receiptApi.getAgainstVouchersForCompanyAccounts(companyId, businessId, page, hits),
        done: (response) => {
          if (isLatest()) {
            dispatch({ type: receipt.ACOCUNTS_AMOUNT_AGAINST_VOUCHER, payload: { response, clear, loadedBy } });
          }
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  removeRecordedVoucher: editAny(receipt.REMOVE_RECORDED_VOUCHER, (voucherToRemove: AgainstVoucherRow) => ({
    voucherToRemove,
  })),
  clearRecordedVouchers: editAny(receipt.CLEAR_RECORDED_VOUCHERS),
};

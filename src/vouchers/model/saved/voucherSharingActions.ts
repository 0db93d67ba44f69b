import { ActionTypes } from '@/services/ActionTypes';
import { genrateErrorMessage } from '@/services/errors';
import { createRequestCounter } from '@/services/latestRequest';
import { requireValue } from '@/services/refusal';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import type { ShareStatus } from '@/services/shares';
import { voucherApi, type VoucherShareRequest } from './voucherApi';

/** Receives the new public link if one was requested, else the request itself. */
type OnShared = (shared: ShareStatus | VoucherShareRequest) => void;

type OnFailure = (message: string) => void;

interface AccessSwitch extends Callbacks {
  companyId: string;
  statusId: string;
  accessEnabled: { accessEnabled: boolean };
}

const { voucher } = ActionTypes;

const countShareListRequest = createRequestCounter();

const share =
  (
    request: VoucherShareRequest,
    ask: (companyId: string) => Promise<ShareStatus[]>,
    onSuccess?: OnShared,
    onFailure?: OnFailure,
  ): Task =>
  (dispatch) =>
    companyTask({
      ask: async (companyId) => {
        const shares = requireValue(await ask(companyId));
        return request.generateLink ? requireValue(shares[0]) : request;
      },
      done: (shared) => {
        dispatch({ type: voucher.SHARING_SUCCESS });
        onSuccess?.(shared);
      },
      failed: (error) => {
        onFailure?.(error);
        dispatch({ type: voucher.SHARING_FAILURE, payload: { error } });
      },
      explain: (failure) => genrateErrorMessage(failure, voucher.SHARING_FAILURE),
    });

export const voucherSharingActions = {
  /** For sales and purchase vouchers and notes. `accountId` is the `refAccountId` of the vouchers. */
  shareVouchers: (accountId: string, request: VoucherShareRequest, onSuccess?: OnShared, onFailure?: OnFailure): Task =>
    share(request, (companyId) => voucherApi.shareVoucher(companyId, accountId, request), onSuccess, onFailure),

  /** For receipts, payments and journals. */
  shareReceiptPaymentVouchers: (request: VoucherShareRequest, onSuccess?: OnShared, onFailure?: OnFailure): Task =>
    share(request, (companyId) => voucherApi.shareRecieptPaymentVoucher(companyId, request), onSuccess, onFailure),

  clearSuccessStatus: (): AppTask => (dispatch) => {
    dispatch({ type: voucher.CLEAR_SHARE_STATUS });
  },

  /** Loads the people with whom a voucher has been shared. */
  getVoucherShareList:
    (voucherId: string, { onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) => {
      const isLatest = countShareListRequest();
      return companyTask({
        // If the voucher has not been shared, the reply is empty. The list is then emptied too, since it may still show
        // the recipients of another voucher.
        ask: async (companyId) => (await voucherApi.getVoucherSharedStatus(companyId, voucherId)) || [],
        done: (shareContacts) => {
          if (isLatest()) dispatch({ type: voucher.FETCH_SHARE_LIST_SUCCESS, payload: { shareContacts } });
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  /** Call this before sharing another voucher or statement, so that the old recipients are not shown. */
  clearShareList: (): AppTask => (dispatch) => {
    countShareListRequest();
    dispatch({ type: voucher.FETCH_SHARE_LIST_SUCCESS, payload: { shareContacts: [] } });
  },

  /** Allows or blocks access through a share of a voucher, statement or catalogue, and updates the list of shares. */
  enableDiableVoucherAccess:
    ({ companyId, statusId, accessEnabled, onSuccess, onFailure }: AccessSwitch): Task =>
    (dispatch, getState) =>
      companyTask({
        ask: () => voucherApi.enableDiableVoucherAccess(companyId, statusId, accessEnabled),
        done: () => {
          const shareContacts = getState().voucher.shareContacts.map((share) =>
            share.id === statusId ? { ...share, ...accessEnabled } : share,
          );
          dispatch({ type: voucher.FETCH_SHARE_LIST_SUCCESS, payload: { shareContacts } });
          onSuccess?.();
        },
        failed: onFailure,
      }),
};

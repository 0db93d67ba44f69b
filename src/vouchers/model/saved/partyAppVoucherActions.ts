import { isAxiosError } from 'axios';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { CurrentBalanceReply } from '@/parties/types';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { checkForErrors } from '@/services/errors';
import { countRequests } from '@/services/latestRequest';
import { present } from '@/services/refusal';
import type { AppDispatch } from '@/services/state';
import { type Callbacks, type Task, userTask } from '@/services/task';
import { openDraftNow } from '../drafts/openDrafts';
import { fillDraft } from './fillDraft';
import { mapVoucherResponse } from '../mappers/mapVoucherResponse';
import type { ServerVoucher } from '../types';
import { summaryOf } from './summaryOf';
import { voucherApi } from './voucherApi';
import { type VoucherTypeKey } from '../voucherConfigurator';

interface SharedVoucher extends Callbacks {
  /** Serves when the voucher was not opened through a share. */
  voucherId?: string;
  sharedStatusId?: string;
  voucherType?: string;
}

interface Loading extends Callbacks {
  ask: () => Promise<ServerVoucher>;
  /** Else the voucher's own. */
  voucherType?: string;
  balanceResp?: CurrentBalanceReply;
}

interface Reconciliation extends Callbacks {
  voucherId: string;
  status: boolean;
  billFinalAmount?: number;
  voucherType: VoucherTypeKey;
}

const { voucher: types } = ActionTypes;

const countLink = countRequests();

/** The voucher is no longer what the party sees: it has been changed, deleted or taken back. */
const isOutdated = (failure: unknown): boolean =>
  isAxiosError(failure) && [403, 404, 422].includes(failure.response?.status ?? 0);

/** The statement below then shows what the voucher was, too, and loads anew. On a bad line it stays as it is. */
const noticeOutdated = <Reply>(dispatch: AppDispatch, reply: Promise<Reply>): Promise<Reply> =>
  reply.catch((failure: unknown) => {
    if (isOutdated(failure)) dispatch({ type: types.VOUCHERS_CHANGED });
    throw failure;
  });

const loadSharedVoucher =
  ({ ask, voucherType: givenType, balanceResp, onSuccess, onFailure }: Loading): Task =>
  (dispatch, getState) => {
    dispatch({ type: types.CLEAR_ALL_VOUCHERS_SUMMARY });
    const own = openDraftNow(getState);
    return userTask({
      ask: async () => {
        const voucherResponse = present(await noticeOutdated(dispatch, ask()));
        const voucherType = (givenType ?? voucherResponse.type).toUpperCase();
        const voucherData = {
          ...mapVoucherResponse({ voucherResponse, voucherType, balanceResp }),
          // Absent for readers who are not the party's own people: they are not asked whether it agrees with its books.
          reconciled: voucherResponse.reconcileByParty?.status,
        };
        return { voucherResponse, voucherType, voucherData };
      },
      done: ({ voucherResponse, voucherType, voucherData }) => {
        dispatch(fillDraft(voucherType, { voucherData, recorded: voucherResponse.voucherList }, own));
        onSuccess?.();
      },
      failed: onFailure,
    });
  };

/** What the party app does with the vouchers that a business has shared with its user. */
export const partyAppVoucherActions = {
  getVoucherDataForPartyApp: ({ voucherId = '', sharedStatusId, voucherType, ...callbacks }: SharedVoucher): Task =>
    loadSharedVoucher(
      sharedStatusId
        ? {
            ...callbacks,
            ask: () => voucherApi.getSharedStatusVoucher(sharedStatusId),
            voucherType,
            balanceResp: { currentBalance: 0 },
          }
        : { ...callbacks, ask: () => voucherApi.getVoucherModelById(voucherId) },
    ),

  /** Follows a link to a shared voucher. Its summary loads it: another voucher may be read now, and stays as it is. */
  getSharedStatusVoucherFromStatusId:
    (sharedStatusId: string, { onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) => {
      const isLatest = countLink();
      return userTask({
        ask: async () => present(await voucherApi.getSharedStatusVoucher(sharedStatusId)),
        done: ({ id, type, voucherNo }) => {
          const mode = AppConstants.VOUCHER_DETAIL_MODE.VIEW;
          const opening = summaryOf(type.toUpperCase(), { mode, voucherNo, selectedVoucherId: id, sharedStatusId });
          if (opening && isLatest()) dispatch(opening);
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  updateReadFlagOfShareStatus:
    (shareStatusId: string): Task =>
    () =>
      userTask({
        ask: () => voucherApi.updateReadFlagOfShareStatus(shareStatusId, { read: true }),
        done: () => undefined,
      }),

  /** Says whether the voucher agrees with the books of the party. */
  updateReconcileStatusOfVoucher:
    ({ voucherId, status, billFinalAmount, voucherType, onSuccess, onFailure }: Reconciliation): Task =>
    (dispatch, getState) => {
      const own = openDraftNow(getState);
      return userTask({
        ask: async () => {
          const reconcileDetail = { note: '', status, billFinalAmount };
          const request = voucherApi.updateReconcileStatusOfVoucher([{ voucherId, reconcileDetail }]);
          const replies = await noticeOutdated(dispatch, request);
          return present(replies[0]);
        },
        done: ({ status: reconciledStatus }) => {
          const type = typeForVoucher(types.UPDATE_RECONCILED_STATUS, voucherType);
          dispatch(own.change({ type, payload: { reconciledStatus } }));
          onSuccess?.();
        },
        failed: onFailure,
        explain: (failure) => (isOutdated(failure) && checkForErrors(failure)) || AppStrings.unableToReconcile,
      });
    },
};

import { isAxiosError } from 'axios';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import type { CurrentBalanceReply } from '@/parties/types';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { checkForErrors } from '@/services/errors';
import { createRequestCounter } from '@/services/latestRequest';
import { requireValue } from '@/services/refusal';
import type { AppDispatch } from '@/services/state';
import { type Callbacks, type Task, userTask } from '@/services/task';
import { getDraftHandle } from '../drafts/openDrafts';
import { fillDraft } from './fillDraft';
import { mapVoucherResponse } from '../mappers/mapVoucherResponse';
import type { ServerVoucher } from '../types';
import { showVoucherSummary } from './showVoucherSummary';
import { voucherApi } from './voucherApi';
import { type VoucherTypeKey } from '../voucherConfigurator';

interface SharedVoucher extends Callbacks {
  /** Only used if there is no `sharedStatusId`. */
  voucherId?: string;
  sharedStatusId?: string;
  voucherType?: string;
}

interface Loading extends Callbacks {
  ask: () => Promise<ServerVoucher>;
  /** If absent, the type of the loaded voucher is used. */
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

const countLink = createRequestCounter();

/** Whether a request failed because the voucher on screen has been changed, deleted or is no longer shared. */
const isOutdated = (failure: unknown): boolean =>
  isAxiosError(failure) && [403, 404, 422].includes(failure.response?.status ?? 0);

/** If the request fails because the voucher is outdated, the statement that lists it is reloaded too. */
const noticeOutdated = <Reply>(dispatch: AppDispatch, reply: Promise<Reply>): Promise<Reply> =>
  reply.catch((failure: unknown) => {
    if (isOutdated(failure)) dispatch({ type: types.VOUCHERS_CHANGED });
    throw failure;
  });

const loadSharedVoucher =
  ({ ask, voucherType: givenType, balanceResp, onSuccess, onFailure }: Loading): Task =>
  (dispatch, getState) => {
    dispatch({ type: types.CLEAR_ALL_VOUCHERS_SUMMARY });
    const draftHandle = getDraftHandle(getState);
    return userTask({
      ask: async () => {
        const voucherResponse = requireValue(await noticeOutdated(dispatch, ask()));
        const voucherType = (givenType ?? voucherResponse.type).toUpperCase();
        const voucherData = {
          ...mapVoucherResponse({ voucherResponse, voucherType, balanceResp }),
          // Absent if the reader does not belong to the party's business. Such readers are not asked to confirm the
          // voucher.
          reconciled: voucherResponse.reconcileByParty?.status,
        };
        return { voucherResponse, voucherType, voucherData };
      },
      done: ({ voucherResponse, voucherType, voucherData }) => {
        dispatch(fillDraft(voucherType, { voucherData, recorded: voucherResponse.voucherList }, draftHandle));
        onSuccess?.();
      },
      failed: onFailure,
    });
  };

/** Actions of the party app on vouchers that a business has shared with the user. */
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

  /**
   * Opens the summary screen of the voucher that a link leads to. That screen loads the voucher itself: storing it here
   * would change the voucher that is on screen now.
   */
  getSharedStatusVoucherFromStatusId:
    (sharedStatusId: string, { onSuccess, onFailure }: Callbacks = {}): Task =>
    (dispatch) => {
      const isLatest = countLink();
      return userTask({
        ask: async () => requireValue(await voucherApi.getSharedStatusVoucher(sharedStatusId)),
        done: ({ id, type, voucherNo }) => {
          const mode = AppConstants.VOUCHER_DETAIL_MODE.VIEW;
          const opening = showVoucherSummary(type.toUpperCase(), {
            mode,
            voucherNo,
            selectedVoucherId: id,
            sharedStatusId,
          });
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

  /** Stores whether the party confirms that the voucher agrees with its books. */
  updateReconcileStatusOfVoucher:
    ({ voucherId, status, billFinalAmount, voucherType, onSuccess, onFailure }: Reconciliation): Task =>
    (dispatch, getState) => {
      const draftHandle = getDraftHandle(getState);
      return userTask({
        ask: async () => {
          const reconcileDetail = { note: '', status, billFinalAmount };
          const request = voucherApi.updateReconcileStatusOfVoucher([{ voucherId, reconcileDetail }]);
          const replies = await noticeOutdated(dispatch, request);
          return requireValue(replies[0]);
        },
        done: ({ status: reconciledStatus }) => {
          const type = typeForVoucher(types.UPDATE_RECONCILED_STATUS, voucherType);
          dispatch(draftHandle.scopeAction({ type, payload: { reconciledStatus } }));
          onSuccess?.();
        },
        failed: onFailure,
        explain: (failure) => (isOutdated(failure) && checkForErrors(failure)) || AppStrings.unableToReconcile,
      });
    },
};

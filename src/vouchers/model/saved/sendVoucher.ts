import { AppStrings } from '@/resources/AppStrings';
import { createOnce } from '@/services/createOnce';
import { checkForErrors } from '@/services/errors';
import { path } from '@/services/path';
import { requireValue } from '@/services/refusal';
import { reloadIfUnanswered } from '@/services/unanswered';
import type { Action } from '@/services/state';
import { companyTask, type Task } from '@/services/task';
import { getDraftHandle } from '../drafts/openDrafts';
import type { ServerVoucher, VoucherDraft } from '../types';
import { isCreditDebitVoucher, isSalesVoucher, type VoucherTypeKey, voucherConfigurator } from '../voucherConfigurator';
import { updateWithConflictCheck } from './editConflicts';
import { firstVersion, voucherApi } from './voucherApi';
import { reloadVoucherLists } from './voucherListActions';

/** The callbacks of every task that saves a voucher. */
export interface SavingCallbacks {
  /** The screen that saves the voucher. However often it sends a new voucher, `createOnce` creates only one. */
  form?: object;
  callback?: (saved?: ServerVoucher) => void;
  failureCallback?: (message: string) => void;
}

/** What a screen passes to save its voucher. */
export interface Saving<Draft> extends SavingCallbacks {
  voucherType: VoucherTypeKey;
  voucherData: Draft;
}

interface Sending<Draft> extends Saving<Draft> {
  /** The id of the saved voucher to update. Absent for a new one. */
  voucherId?: string;
  /** Identifies a new sale, so that even a backend that ignores `Idempotency-Key` creates it only once. */
  payloadId?: string;
  /** Throws a `UserFacingError` with the text for the user if the draft is incomplete. */
  toPayload: (draft: Draft) => object;
  /** The action to dispatch once the voucher has been saved. */
  toAction?: (saved: ServerVoucher) => Action | undefined;
  /** The action to dispatch if no reply came. The voucher may have been saved all the same. */
  unanswered?: Action;
}

interface NewVoucher {
  companyId: string;
  branchId: string;
  voucherType: VoucherTypeKey;
  payload: object;
  payloadId?: string;
}

const createVoucher = createOnce({
  create: ({ companyId, branchId, voucherType, payload, payloadId }: NewVoucher, key) => {
    const { apiKey, value } = voucherConfigurator[voucherType];
    const typePath = isCreditDebitVoucher(voucherType) ? apiKey : value;
    const query = isSalesVoucher(voucherType) && payloadId ? path`payloadId=${payloadId}` : undefined;
    return voucherApi.createVoucher(companyId, branchId, typePath, payload, key, query);
  },
  correct: (made, { companyId, branchId, voucherType, payload }) =>
    voucherApi.updateVoucher(
      companyId,
      branchId,
      voucherConfigurator[voucherType].apiKey,
      made.id,
      payload,
      firstVersion,
    ),
});

/**
 * Creates or updates a voucher at its own branch, whichever branch is selected, then reloads the lists that show it.
 */
export const sendVoucher =
  <Draft extends Pick<VoucherDraft, 'voucherDetails'>>({
    voucherType,
    voucherData,
    voucherId,
    payloadId,
    toPayload,
    toAction,
    unanswered,
    form,
    callback,
    failureCallback,
  }: Sending<Draft>): Task =>
  (dispatch, getState) => {
    const draftHandle = getDraftHandle(getState);
    return companyTask({
      ask: async (companyId) => {
        const payload = toPayload(voucherData);
        const branchId = voucherData.voucherDetails.branch?.id ?? '';
        const { apiKey } = voucherConfigurator[voucherType];
        const saving = voucherId
          ? updateWithConflictCheck(draftHandle, companyId, voucherId, (...seen) =>
              voucherApi.updateVoucher(companyId, branchId, apiKey, voucherId, payload, ...seen),
            )
          : createVoucher({ companyId, branchId, voucherType, payload, payloadId }, form);
        const reload = () => {
          if (unanswered) dispatch(draftHandle.scopeAction(unanswered));
          dispatch(reloadVoucherLists());
        };
        return requireValue(await saving.catch(reloadIfUnanswered(reload)));
      },
      done: (saved) => {
        const action = toAction?.(saved);
        if (action) dispatch(draftHandle.scopeAction(action));
        dispatch(reloadVoucherLists());
        callback?.(saved);
      },
      failed: failureCallback,
      // The error text for an incomplete draft comes from `toPayload`, that for a refused voucher from the backend's
      // reply.
      explain: (failure) =>
        checkForErrors(failure) ||
        (voucherId ? AppStrings.updateVoucherFailureError : AppStrings.createVoucherFailureError),
    });
  };

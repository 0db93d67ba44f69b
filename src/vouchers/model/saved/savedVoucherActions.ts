import { ActionTypes } from '@/services/ActionTypes';
import { AppConstants } from '@/resources/AppConstants';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { checkForErrors, genrateErrorMessage } from '@/services/errors';
import { createRequestCounter } from '@/services/latestRequest';
import { Refusal, requireValue } from '@/services/refusal';
import { reloadIfUnanswered } from '@/services/unanswered';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, selectedCompanyId, type Task } from '@/services/task';
import { clearDraft } from '../drafts/clearDraft';
import { getDraftHandle } from '../drafts/openDrafts';
import { fillDraft } from './fillDraft';
import { loadSavedVoucher, type WantedVoucher } from './loadSavedVoucher';
import { mapPDFToStore } from '../mappers/mapPDFToStore';
import { voucherApi } from './voucherApi';
import { reloadVoucherLists } from './voucherListActions';

interface Completion {
  /** Called with the error text after a failure, and without one after a success. */
  onActionComplete: (failure?: string) => void;
}

const { voucher } = ActionTypes;
const { READ_LOCK, READ_UNLOCK, UPDATE_LOCK, UPDATE_UNLOCK } = AppConstants.VOUCHER_READ_UPDATE_LOCK_ACTIONS;

/** Changes saved vouchers, then reloads the lists that show them. */
const changeVouchers =
  ({ onActionComplete }: Completion, ask: (companyId: string) => Promise<unknown>): Task =>
  (dispatch) =>
    companyTask({
      ask: (companyId) => ask(companyId).catch(reloadIfUnanswered(() => dispatch(reloadVoucherLists()))),
      done: () => {
        // Marks the rows of the lists as outdated. This must come before the callback, which may show a list.
        dispatch(reloadVoucherLists());
        onActionComplete();
      },
      failed: onActionComplete,
      explain: (failure) => checkForErrors(failure) || ErrorTexts.somethingWentWrong,
    });

/** `action` is the name that the menus use for the change. */
const lockChanges = [
  { action: READ_LOCK, send: voucherApi.voucherReadLockEnable, lock: { readLockEnabled: true } },
  { action: READ_UNLOCK, send: voucherApi.voucherReadLockEnable, lock: { readLockEnabled: false } },
  { action: UPDATE_LOCK, send: voucherApi.voucherUpdateLockEnable, lock: { updateLockEnabled: true } },
  { action: UPDATE_UNLOCK, send: voucherApi.voucherUpdateLockEnable, lock: { updateLockEnabled: false } },
];

const countPdfRequest = createRequestCounter();

export const savedVoucherActions = {
  /** Returns the vouchers to the caller and stores nothing. `voucherIds` are joined by commas. */
  getVouchersById: async ({ voucherIds }: { voucherIds: string }) =>
    voucherApi.getVoucherByIds(await selectedCompanyId(), voucherIds),

  /** Loads a voucher into the draft of its type. */
  getVoucherById:
    ({ onSuccess, onFailure, ...wanted }: Callbacks & WantedVoucher): Task =>
    (dispatch, getState) => {
      const { voucherType } = wanted;
      dispatch(clearDraft(voucherType));
      const draftHandle = getDraftHandle(getState);
      return companyTask({
        ask: (companyId) => loadSavedVoucher(companyId, wanted),
        done: (loaded) => {
          dispatch(fillDraft(voucherType, loaded, draftHandle));
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  convertToPDF:
    ({ voucherId, onSuccess, onFailure }: Callbacks & { voucherId: string }): Task =>
    (dispatch) => {
      const isLatest = countPdfRequest();
      return companyTask({
        ask: async (companyId) =>
          requireValue(mapPDFToStore(requireValue(await voucherApi.convertToPDF(companyId, voucherId)))),
        done: (pdfData) => {
          if (isLatest()) dispatch({ type: voucher.CONVERT_TO_PDF, payload: { pdfData } });
          onSuccess?.();
        },
        failed: onFailure,
        explain: (failure) => genrateErrorMessage(failure, voucher.CONVERT_TO_PDF),
      });
    },

  clearPDFData: (): AppTask => (dispatch) => {
    dispatch({ type: voucher.CLEAR_PDF_DATA });
  },

  voucherDeleteAction: ({ voucherId, ...completion }: Completion & { voucherId: string }): Task =>
    changeVouchers(completion, (companyId) => voucherApi.voucherDelete(companyId, voucherId)),

  voucherReadUpdateLockAction: ({
    action,
    voucherIds,
    ...completion
  }: Completion & { action: string; voucherIds: string[] }): Task =>
    changeVouchers(completion, async (companyId) => {
      const change = lockChanges.find((candidate) => candidate.action === action);
      if (!change) throw new Refusal();
      return change.send(companyId, { voucherIds, ...change.lock });
    }),
};

import { vi } from 'vitest';

import { createAppStore } from '@/app/createAppStore';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { AppStrings } from '@/resources/AppStrings';
import { companyAuthFetch, companyAuthFetchStagging } from '@/services/http';
import { localStorageHelper, type StorageKey, StorageKeys } from '@/services/localStorage';
import { newKey } from '@/services/requestKeys';
import type { AppDispatch, AppTask } from '@/services/state';
import { getCurrentDateTime } from '@/utils/dates';
import { clearDraft } from '@/vouchers/model/drafts/clearDraft';
import { constructJournalVoucherPayload } from '@/vouchers/model/payloads/constructJournalVoucherPayload';
import { constructPayload } from '@/vouchers/model/payloads/constructPayload';
import { constructReceiptVoucherPayload } from '@/vouchers/model/payloads/constructReceiptVoucherPayload';
import { addPurchaseSalesVoucherActions } from '@/vouchers/model/drafts/purchaseSalesVoucherActions';
import { voucherActions } from '@/vouchers/model/saved/voucherActions';
import { voucherApi } from '@/vouchers/model/saved/voucherApi';
import { isTypeOfPurchaseOrSale, voucherConfigurator, type VoucherTypeKey } from '@/vouchers/model/voucherConfigurator';

import type { Reply, startBackend } from '../testing';
import { openShop } from './testing';

type Voucher = Reply['body'];

const { savePurchaseSalesVoucher, updatePurchaseSalesVoucher } = addPurchaseSalesVoucherActions;

/**
 * Runs the app's own store, actions and HTTP clients against the backend, in a new company. The backend must be
 * listening.
 */
export const openApp = async (backend: ReturnType<typeof startBackend>) => {
  const shop = await openShop(backend);
  const { company, companyId } = shop;
  for (const { defaults } of [companyAuthFetch, companyAuthFetchStagging]) {
    defaults.baseURL = `${backend.server.listeningOrigin}/api`;
  }
  const stored: Partial<Record<StorageKey, string>> = {
    [StorageKeys.SELECTED_COMPANY_ID]: companyId,
    [StorageKeys.COMPANY_ACCESS_TOKEN]: shop.companyToken,
  };
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockImplementation(async (key) => stored[key] ?? null);

  const store = createAppStore();
  const { getState } = store;
  const dispatch = store.dispatch as AppDispatch;
  const [branch] = (await company('GET', '~/i-branches')).body;

  const edit = (voucherType: VoucherTypeKey, constant: string, payload?: unknown) => {
    dispatch({ type: typeForVoucher(constant, voucherType), payload });
  };

  /** Runs a task as a screen does. Resolves if it succeeds, and rejects with the message that the user would see. */
  const done = (task: (succeed: () => void, fail: (message: string) => void) => AppTask<unknown>) =>
    new Promise<void>((resolve, reject) => {
      dispatch(task(resolve, (message) => reject(new Error(message))));
    });

  const bodyOf = (voucherType: VoucherTypeKey) => {
    const { creditNoteVoucherSummary, journalVoucherReducer, ...drafts } = getState();
    if (voucherType === 'RECEIPT') return constructReceiptVoucherPayload(drafts.receiptVoucherSummary);
    if (voucherType === 'PAYMENT') return constructReceiptVoucherPayload(drafts.paymentsVoucherSummary);
    return voucherType === 'JOURNAL'
      ? constructJournalVoucherPayload(journalVoucherReducer)
      : constructPayload(creditNoteVoucherSummary, voucherType)!;
  };

  const read = async (id: string): Promise<Voucher> => (await company('GET', `~/vouchers/${id}`)).body;

  const newest = async (voucherType: VoucherTypeKey): Promise<Voucher> => {
    const path = `~/vouchers/${voucherConfigurator[voucherType].apiKey}/page/1`;
    const { data } = (await company('GET', `${path}?startDate=2000-01-01&endDate=2100-01-01`)).body;
    return read(data[0].id);
  };

  /** Saves the draft, as a new voucher if there is no id. Returns the voucher as the backend has stored it. */
  const save = async (voucherType: VoucherTypeKey, voucherId?: string): Promise<Voucher> => {
    const { apiKey } = voucherConfigurator[voucherType];
    if (isTypeOfPurchaseOrSale(voucherType)) {
      await done((callback, failureCallback) => {
        const voucherData = getState().purchaseVoucherSummary;
        const saving = { voucherData, voucherType, callback, failureCallback };
        return voucherId ? updatePurchaseSalesVoucher({ ...saving, voucherId }) : savePurchaseSalesVoucher(saving);
      });
    } else if (voucherId) {
      await voucherApi.updateVoucher(companyId, branch.id, apiKey, voucherId, bodyOf(voucherType));
    } else {
      await voucherApi.createVoucher(companyId, branch.id, apiKey, bodyOf(voucherType), newKey());
    }
    return voucherId ? read(voucherId) : newest(voucherType);
  };

  /** Starts a new draft with the same default values as its screen. */
  const begin = async (voucherType: VoucherTypeKey) => {
    dispatch(clearDraft(voucherType));
    const [group] = voucherConfigurator[voucherType].voucherAccount?.slice(-1) ?? [];
    const accountType = group && (await company('GET', `~/accounts/${group}`)).body[0];
    const voucherDetails = {
      voucherNo: AppStrings.autogenerated,
      issueDate: getCurrentDateTime(),
      branch,
      accountType,
    };
    edit(voucherType, ActionTypes.addPurchaseSalesVoucherSummary.ADD_VOUCHER_DETAILS, { voucherDetails });
  };

  const open = (voucherType: VoucherTypeKey, { id: voucherId }: Voucher) =>
    done((onSuccess, onFailure) => voucherActions.getVoucherById({ voucherId, voucherType, onSuccess, onFailure }));

  return { ...shop, branch, dispatch, getState, edit, done, begin, open, save, read, newest };
};

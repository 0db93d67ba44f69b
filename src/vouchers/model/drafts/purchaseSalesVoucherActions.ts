import { isAxiosError } from 'axios';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { itemsApi } from '@/items/itemsApi';
import { partyActions } from '@/parties/partyActions';
import type { Party } from '@/parties/types';
import { AppStrings } from '@/resources/AppStrings';
import { checkForErrors } from '@/services/errors';
import { countRequests } from '@/services/latestRequest';
import { present } from '@/services/refusal';
import type { Action, AppTask } from '@/services/state';
import { type Callbacks, companyTask } from '@/services/task';
import type { CalculationKey } from '../calculation/types';
import { createOnce } from './createOnce';
import { sinceDraftClaim } from './draftClaims';
import { mergeEstimation } from './mergeEstimation';
import { constructEstimationConversionPayload } from '../payloads/constructEstimationConversionPayload';
import {
  constructSalesPurchaseVoucherPayload,
  type SalesPurchaseVoucherPayload,
} from '../payloads/salesPurchaseVoucherPayload';
import { purchaseSalesVoucherEdits } from './purchaseSalesVoucherEdits';
import type { PurchaseSalesVoucherDraft, ServerVoucher } from '../types';
import { voucherApi } from '../saved/voucherApi';
import { type PurchaseSalesVoucherKey, voucherConfigurator } from '../voucherConfigurator';
import { reloadVoucherLists } from '../saved/voucherListActions';

type Task = AppTask<Promise<void>>;

interface Saving {
  voucherData: PurchaseSalesVoucherDraft;
  voucherType: PurchaseSalesVoucherKey;
  callback?: () => void;
  failureCallback?: (message: string) => void;
}

interface Sending extends Saving {
  request: (companyId: string, payload: SalesPurchaseVoucherPayload) => Promise<ServerVoucher>;
  /** What the state has to know of the saved voucher. */
  toAction: (saved: ServerVoucher) => Action | undefined;
  /** For a failure that has nothing to tell. */
  failureText: string;
}

interface PartyChoice {
  partyDetails?: Party;
  voucherType: PurchaseSalesVoucherKey;
  key?: CalculationKey;
  callback?: () => void;
}

interface LastPrice extends Callbacks {
  partyId: string;
  itemId: string | number;
  /** The type's `value`. */
  voucherType: string;
}

const { addPurchaseSalesVoucherSummary: types } = ActionTypes;

const countPriceRequest = countRequests();

/** A draft that cannot be sent yet says itself what it lacks; a refused one is explained by the server. */
const explainWith =
  (fallback: string) =>
  (failure: unknown): string =>
    checkForErrors(failure) || (failure instanceof Error && !isAxiosError(failure) && failure.message) || fallback;

/** Sends the draft as a whole, then loads the lists that show it. */
const send =
  ({ voucherData, voucherType, callback, failureCallback, request, toAction, failureText }: Sending): Task =>
  (dispatch) =>
    companyTask({
      ask: async (companyId) => present(await request(companyId, constructSalesPurchaseVoucherPayload(voucherData))),
      done: (saved) => {
        const action = toAction(saved);
        if (action) dispatch(action);
        dispatch(reloadVoucherLists(voucherType));
        callback?.();
      },
      failed: failureCallback,
      explain: explainWith(failureText),
    });

/** Composes and sends the sales and purchase vouchers of all six types. */
export const addPurchaseSalesVoucherActions = {
  ...purchaseSalesVoucherEdits,

  /** The party's addresses and balance follow later; nobody waits for them. */
  addPartyDetails:
    ({ partyDetails, voucherType, key, callback }: PartyChoice): AppTask =>
    (dispatch, getState) => {
      const id = partyDetails?.id;
      const isStillOpen = sinceDraftClaim(voucherType);
      dispatch({ type: typeForVoucher(types.ADD_PARTY_DETAILS, voucherType), payload: { partyDetails, key } });
      if (id) {
        companyTask({
          ask: () => Promise.all([partyActions.getCurrentBalance(id), partyActions.getPartyDetail(id)]),
          done: ([balanceResp, { shipping }]) => {
            // A saved bill of the same party that was opened meanwhile keeps its party as it was billed.
            if (!isStillOpen() || getState().purchaseVoucherSummary.party?.id !== id) return;
            const type = typeForVoucher(types.ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY, voucherType);
            dispatch({ type, payload: { shipping, balanceResp, key } });
          },
        });
      }
      callback?.();
    },

  /**
   * The screen makes one `payloadId` for a sales voucher and gives it with every attempt, so that a voucher whose reply
   * got lost is not created twice.
   */
  savePurchaseSalesVoucher: ({ payloadId, ...saving }: Saving & { payloadId?: string }): Task =>
    send({
      ...saving,
      request: (companyId, payload) => createOnce(companyId, saving.voucherType, payload, payloadId),
      toAction: () => ({ type: typeForVoucher(types.PURCHASE_VOUCHER_SAVE_SUCCESS, saving.voucherType) }),
      failureText: AppStrings.createVoucherFailureError,
    }),

  /** `updateStore` is for an estimation or challan that was opened from the voucher into which it is linked. */
  updatePurchaseSalesVoucher: ({
    voucherId,
    updateStore = false,
    ...saving
  }: Saving & { voucherId: string; updateStore?: boolean }): Task => {
    const { apiKey } = voucherConfigurator[saving.voucherType];
    const type = typeForVoucher(types.UPDATE_PARENT_VOUCHER, saving.voucherType);
    return send({
      ...saving,
      request: (companyId, payload) =>
        voucherApi.updateVoucher(companyId, payload.iBranchId, apiKey, voucherId, payload),
      toAction: (voucher) => (updateStore ? { type, payload: { voucher } } : undefined),
      failureText: AppStrings.updateVoucherFailureError,
    });
  },

  mergeEstimation,

  /** Turns combined estimations or challans into one voucher of the type that theirs leads to. */
  convertEstimateNChallanVoucher:
    ({
      voucherData,
      voucherType,
      onSuccess,
      onFailure,
    }: Callbacks & Pick<Saving, 'voucherData' | 'voucherType'>): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => {
          const { conversionKey, convertedIn } = voucherConfigurator[voucherType];
          return voucherApi.convertEstimationChallanVouchers({
            companyId,
            branchId: present(voucherData.voucherDetails?.branch?.id || voucherData.iBranchId),
            sourceVoucherType: present(conversionKey),
            destinationVoucherType: present(convertedIn),
            data: constructEstimationConversionPayload(voucherData),
          });
        },
        done: () => {
          dispatch(reloadVoucherLists(voucherType));
          onSuccess?.();
        },
        failed: onFailure,
        explain: (failure) => checkForErrors(failure) || AppStrings.convertVoucherFailureError,
      }),

  /** For what the party last bought or sold the item. */
  getItemsLastPurchaseSalePrice:
    ({ partyId, itemId, voucherType, onSuccess, onFailure }: LastPrice): Task =>
    (dispatch) => {
      const isLatest = countPriceRequest();
      return companyTask({
        ask: (companyId) => itemsApi.getItemsLastPurchaseSalePrice({ companyId, partyId, itemId, voucherType }),
        done: (item) => {
          if (isLatest()) dispatch({ type: types.LAST_SALE_PRICE, payload: { item } });
          onSuccess?.();
        },
        failed: onFailure,
        explain: (failure) => checkForErrors(failure) || AppStrings.errLastSalePurchasePrice,
      });
    },

  clearLastSalePrice: (): AppTask => (dispatch) => {
    countPriceRequest();
    dispatch({ type: types.CLEAR_LAST_SALE_PRICE });
  },
};

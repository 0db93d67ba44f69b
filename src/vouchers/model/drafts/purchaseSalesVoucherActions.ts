import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { partyActions } from '@/parties/partyActions';
import type { Party } from '@/parties/types';
import { AppStrings } from '@/resources/AppStrings';
import { createOnce } from '@/services/createOnce';
import { checkForErrors } from '@/services/errors';
import { createRequestCounter } from '@/services/latestRequest';
import { requireValue } from '@/services/refusal';
import { reloadIfUnanswered } from '@/services/unanswered';
import type { AppTask } from '@/services/state';
import { type Callbacks, companyTask, type FormCallbacks, type Task } from '@/services/task';
import { mergeEstimation } from './mergeEstimation';
import { itemFactsApi } from '../itemFactsApi';
import { getDraftHandle } from './openDrafts';
import { constructEstimationConversionPayload } from '../payloads/constructEstimationConversionPayload';
import { constructSalesPurchaseVoucherPayload } from '../payloads/salesPurchaseVoucherPayload';
import { purchaseSalesVoucherEdits } from './purchaseSalesVoucherEdits';
import type { PurchaseSalesVoucherDraft } from '../types';
import { type Saving, sendVoucher } from '../saved/sendVoucher';
import { firstVersion, voucherApi } from '../saved/voucherApi';
import { getVoucherTypeKeyFromValue, type PurchaseSalesVoucherKey, voucherConfigurator } from '../voucherConfigurator';
import { reloadVoucherLists } from '../saved/voucherListActions';

interface SavingBill extends Saving<PurchaseSalesVoucherDraft> {
  voucherType: PurchaseSalesVoucherKey;
}

interface PartyChoice {
  partyDetails?: Party;
  voucherType: PurchaseSalesVoucherKey;
  callback?: () => void;
}

interface LastPrice extends Callbacks {
  partyId: string;
  itemId: string | number;
  /** The backend's name for the voucher type, such as "sales". */
  voucherType: string;
}

const { addPurchaseSalesVoucherSummary: types } = ActionTypes;

const countPriceRequest = createRequestCounter();

const convert = createOnce({
  create: voucherApi.convertEstimationChallanVouchers,
  correct: (made, { companyId, branchId, destinationVoucherType, data }) =>
    voucherApi.updateVoucher(companyId, branchId, destinationVoucherType, made.id, data, firstVersion),
});

/** Composes and sends the sales and purchase vouchers of all six types. */
export const addPurchaseSalesVoucherActions = {
  ...purchaseSalesVoucherEdits,

  /** Adds the party at once. Its addresses and balance are loaded in the background. */
  addPartyDetails:
    ({ partyDetails, voucherType, callback }: PartyChoice): AppTask =>
    (dispatch, getState) => {
      const id = partyDetails?.id;
      const draftHandle = getDraftHandle(getState);
      dispatch({ type: typeForVoucher(types.ADD_PARTY_DETAILS, voucherType), payload: { partyDetails } });
      if (id) {
        void companyTask({
          ask: () => Promise.all([partyActions.getCurrentBalance(id), partyActions.getPartyDetail(id)]),
          done: ([balanceResp, { shipping }]) => {
            // The user may have chosen another party or opened a saved bill meanwhile, whose party must stay as billed.
            if (draftHandle.read()?.purchaseVoucherSummary.party?.id !== id) return;
            const type = typeForVoucher(types.ADD_SHIPPING_CURRENT_BALANCE_DETAILS_TO_PARTY, voucherType);
            dispatch(draftHandle.scopeAction({ type, payload: { shipping, balanceResp } }));
          },
        });
      }
      callback?.();
    },

  savePurchaseSalesVoucher: (saving: SavingBill & { payloadId?: string }): Task =>
    sendVoucher({
      ...saving,
      toPayload: constructSalesPurchaseVoucherPayload,
      toAction: () => ({ type: typeForVoucher(types.PURCHASE_VOUCHER_SAVE_SUCCESS, saving.voucherType) }),
    }),

  /**
   * Set `updateStore` if the user opened this estimation or challan from the bill that it is linked to. Its copy in
   * that bill is then updated too.
   */
  updatePurchaseSalesVoucher: ({
    updateStore = false,
    ...saving
  }: SavingBill & { voucherId: string; updateStore?: boolean }): Task => {
    const type = typeForVoucher(types.UPDATE_PARENT_VOUCHER, saving.voucherType);
    return sendVoucher({
      ...saving,
      toPayload: constructSalesPurchaseVoucherPayload,
      toAction: (voucher) => (updateStore ? { type, payload: { voucher } } : undefined),
    });
  },

  mergeEstimation,

  /** Converts the combined estimations or challans into one sales or purchase voucher. */
  convertEstimateNChallanVoucher:
    ({ voucherData, form, onSuccess, onFailure }: FormCallbacks & Pick<SavingBill, 'voucherData'>): Task =>
    (dispatch) =>
      companyTask({
        ask: async (companyId) => {
          const data = constructEstimationConversionPayload(voucherData);
          const source = requireValue(getVoucherTypeKeyFromValue(voucherData.vouchersToCombine[0].type));
          const { conversionKey, convertedIn } = voucherConfigurator[source];
          const conversion = {
            companyId,
            branchId: requireValue(voucherData.voucherDetails.branch?.id),
            sourceVoucherType: requireValue(conversionKey),
            destinationVoucherType: requireValue(convertedIn),
            data,
          };
          return convert(conversion, form).catch(reloadIfUnanswered(() => dispatch(reloadVoucherLists())));
        },
        done: () => {
          dispatch(reloadVoucherLists());
          onSuccess?.();
        },
        failed: onFailure,
        explain: (failure) => checkForErrors(failure) || AppStrings.convertVoucherFailureError,
      }),

  /** Loads the price at which the party last bought or sold the item. */
  getItemsLastPurchaseSalePrice:
    ({ partyId, itemId, voucherType, onSuccess, onFailure }: LastPrice): Task =>
    (dispatch) => {
      const isLatest = countPriceRequest();
      return companyTask({
        ask: (companyId) => itemFactsApi.getItemsLastPurchaseSalePrice({ companyId, partyId, itemId, voucherType }),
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

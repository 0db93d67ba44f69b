import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { createRequestCounter } from '@/services/latestRequest';
import type { PageOptions } from '@/services/paging';
import { requireValue } from '@/services/refusal';
import { type Callbacks, companyTask, type Task } from '@/services/task';
import type { Amount, VoucherLineItem } from '../../model/calculation/types';
import { edit, type WithVoucherType } from '../../model/drafts/draftEdit';
import { getDraftHandle } from '../../model/drafts/openDrafts';
import { constructCreditDebitNotePayload } from '../../model/payloads/creditDebitNotePayload';
import { type Saving, sendVoucher } from '../../model/saved/sendVoucher';
import { voucherApi } from '../../model/saved/voucherApi';
import type { CreditDebitNoteVoucherDraft, ReferenceVoucher } from '../../model/types';

type SavingNote = Saving<CreditDebitNoteVoucherDraft>;

interface ReferenceSearch extends PageOptions {
  searchString: string;
  /** The type of the bills to search, not of the note. */
  voucherType: 'sales' | 'purchase';
}

const { addCreditDebitNoteVoucherSummary: types } = ActionTypes;

const countSearchRequest = createRequestCounter();

const idOf = ({ _id, id = '' }: ReferenceVoucher = {}) => _id ?? id;

export const addCreditNoteVoucherActions = {
  addItemToReturnsList: edit(
    types.ADD_ITEM_TO_RETURNS_LIST,
    ({ item }: WithVoucherType & { item: VoucherLineItem }) => ({
      item,
    }),
  ),
  removeItemFromReturnsList: edit(
    types.REMOVE_ITEM_FROM_RETURNS_LIST,
    ({ itemId, serialNo }: WithVoucherType & { itemId?: Amount; serialNo?: Amount }) => ({ itemId, serialNo }),
  ),

  searchVoucherByString:
    ({ searchString, voucherType, loadedBy, onSuccess, onFailure }: ReferenceSearch): Task =>
    (dispatch) => {
      const isLatest = countSearchRequest();
      return companyTask({
        ask: async (companyId) =>
          requireValue(await voucherApi.searchVouchersByType(companyId, searchString, voucherType)),
        done: (purchaseList) => {
          // Despite its name, this action stores the hits for credit notes as well as debit notes.
          if (isLatest()) dispatch({ type: types.GET_VOUCHER_PURCHASE, payload: { purchaseList, loadedBy } });
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  /**
   * Stores the chosen bill at once, then loads the items that can be returned. Choosing the same bill again changes
   * nothing.
   */
  addReferenceVoucher:
    ({ voucherDetails, voucherType }: WithVoucherType & { voucherDetails: ReferenceVoucher }): Task =>
    async (dispatch, getState) => {
      const { referenceVoucher } = getState().creditNoteVoucherSummary;
      if (referenceVoucher?.items && idOf(referenceVoucher) === idOf(voucherDetails))
        return { reply: referenceVoucher };
      dispatch({ type: typeForVoucher(types.ADD_REFERENCE_VOUCHER, voucherType), payload: { voucherDetails } });
      return dispatch(addCreditNoteVoucherActions.getItemsForReferenceVoucher({ voucherType }));
    },

  getItemsForReferenceVoucher:
    ({ voucherType, onSuccess, onFailure }: WithVoucherType & Callbacks): Task =>
    (dispatch, getState) => {
      const draftHandle = getDraftHandle(getState);
      const chosenId = () => idOf(draftHandle.read()?.creditNoteVoucherSummary.referenceVoucher);
      const id = chosenId();
      return companyTask({
        ask: async (companyId) => requireValue(await voucherApi.getVoucherById(companyId, id)),
        done: (voucher) => {
          const type = typeForVoucher(types.GET_ITEMS_FOR_REFERENCE_VOUCHER, voucherType);
          if (chosenId() === id) dispatch(draftHandle.scopeAction({ type, payload: { voucher } }));
          onSuccess?.();
        },
        failed: onFailure,
      });
    },

  saveCreditDebitNoteVoucher: (saving: SavingNote): Task =>
    sendVoucher({ ...saving, toPayload: constructCreditDebitNotePayload }),
  updateCreditDebitNoteVoucher: (saving: SavingNote & { voucherId: string }): Task =>
    sendVoucher({ ...saving, toPayload: constructCreditDebitNotePayload }),
};

import { isAxiosError } from 'axios';
import { ActionTypes } from '@/services/ActionTypes';
import { navigationActions } from '@/navigation/navigationActions';
import { companiesApi } from '@/company/companiesApi';
import type { AppTask } from '@/services/state';
import { createOnce } from '@/services/createOnce';
import { companyTask, type Task } from '@/services/task';
import type { InventoryItem } from './types';
import { newLine } from './newLine';
import type { VoucherItemsState } from './voucherItemsReducer';

interface FieldRefusal {
  error?: { details?: { messages?: VoucherItemsState['createItemsErrors'] } };
}

const { voucherItemsActions: types } = ActionTypes;

/** An item as the form sends it. The form has more fields, which are only passed on to the backend. */
interface QuickItem {
  name: string;
  unitSellPrice?: string;
  hsn: string;
  taxPercentage: string;
  /** The discount of the voucher line, not of the item. */
  discountAmount: string;
  discountUnit: string;
}

const createItem = createOnce({
  create: ({ companyId, item }: { companyId: string; item: QuickItem }, key) =>
    companiesApi.setInventoryItem<InventoryItem>(companyId, item, key),
});

const fieldMessages = (failure: unknown) =>
  isAxiosError<FieldRefusal>(failure) ? failure.response?.data?.error?.details?.messages : undefined;

/** Creates missing items while a voucher is being composed. */
export const addVoucherItemsActions = {
  /** Opens the line editor with the new item, or passes the errors of single fields to the form. */
  saveItemInInventory:
    (item: QuickItem, onFailure?: (message: string) => void, form?: object): Task =>
    (dispatch, getState) =>
      companyTask({
        ask: async (companyId) => {
          try {
            return { created: await createItem({ companyId, item }, form) };
          } catch (failure) {
            const messages = fieldMessages(failure);
            if (!messages) throw failure;
            return { messages };
          }
        },
        done: ({ created, messages }) => {
          if (messages) {
            dispatch({ type: types.CREATE_INVENTORY_ITEM_ERROR, payload: { messages } });
            return;
          }
          dispatch({ type: types.SAVE_ITEM_IN_INVETORY, payload: created });
          const { hsn, taxPercentage, discountAmount: discountValue, discountUnit } = item;
          const line = newLine(
            { ...created, discountValue, discountUnit },
            {
              voucherType: 'SALES',
              group: { id: created.itemGroupId ?? '', hsn, taxPercentage: Number(taxPercentage) },
              salesDiscounts: getState().purchaseVoucherSummary.salesDiscounts,
            },
          );
          dispatch(navigationActions.showEditVoucherSpecificItemsDetails({ item: line, isCreatingNewItem: true }));
        },
        failed: onFailure,
      }),

  clearSaveItemFlag: (): AppTask => (dispatch) => {
    dispatch({ type: types.CLEAR_ITEM_IN_INVETORY });
  },
};

import { ActionTypes } from '@/services/ActionTypes';
import type { Amount, VoucherLineItem } from '../calculation/types';
import { edit, type OfVoucher } from './draftEdit';

const { addCreditDebitNoteVoucherSummary: types } = ActionTypes;

/** Composes credit and debit notes. */
export const addCreditNoteVoucherActions = {
  addItemToReturnsList: edit(types.ADD_ITEM_TO_RETURNS_LIST, ({ item }: OfVoucher & { item: VoucherLineItem }) => ({
    item,
  })),
  removeItemFromReturnsList: edit(
    types.REMOVE_ITEM_FROM_RETURNS_LIST,
    ({ itemId, serialNo }: OfVoucher & { itemId?: Amount; serialNo?: Amount }) => ({ itemId, serialNo }),
  ),
};

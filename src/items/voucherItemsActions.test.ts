import { beforeEach, expect, test, vi } from 'vitest';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, refused } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { purchaseVoucherSummaryReducer } from '@/vouchers/model/drafts/purchaseVoucherSummaryReducer';
import { addVoucherItemsActions } from './voucherItemsActions';

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
});

test('a new item opens the line editor, and errors of its fields go to the form', async () => {
  const item = { name: 'Soap', hsn: '3401', taxPercentage: '18', discountAmount: '5', discountUnit: 'Rs' };
  let reply: unknown = { id: 9, name: 'Soap', unitSellRetailPrice: 40 };
  fakeServer(() => reply);
  const { dispatch, actions } = recordingStore({ purchaseVoucherSummary: purchaseVoucherSummaryReducer });
  await dispatch(addVoucherItemsActions.saveItemInInventory(item));
  reply = refused({ error: { details: { messages: { hsn: ['is unknown'] } } } });
  await dispatch(addVoucherItemsActions.saveItemInInventory(item));
  const line = { id: 9, unitPrice: 40, hsn: '3401', taxPercentage: 18, discountValue: '5', discountUnit: 'Rs' };
  expect(actions).toMatchObject([
    { type: 'SAVE_ITEM_IN_INVETORY', payload: { id: 9 } },
    { type: 'SHOW_VOUCHER_SPECIFIC_EDIT_ITEM_DETAILS', payload: { item: line, isCreatingNewItem: true } },
    { type: 'CREATE_INVENTORY_ITEM_ERROR', payload: { messages: { hsn: ['is unknown'] } } },
  ]);
});

import { beforeEach, expect, test, vi } from 'vitest';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, refused } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { addVoucherItemsActions } from './voucherItemsActions';

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
});

test('a new item opens the line editor; what the server has against its fields goes to the form', async () => {
  let reply: unknown = { id: 9, name: 'Soap' };
  fakeServer(() => reply);
  const { dispatch, actions } = recordingStore({});
  await dispatch(addVoucherItemsActions.saveItemInInventory({ name: 'Soap' }));
  reply = refused({ error: { details: { messages: { hsn: ['is unknown'] } } } });
  await dispatch(addVoucherItemsActions.saveItemInInventory({ name: 'Soap' }));
  expect(actions).toMatchObject([
    { type: 'SAVE_ITEM_IN_INVETORY', payload: { id: 9 } },
    { type: 'SHOW_VOUCHER_SPECIFIC_EDIT_ITEM_DETAILS', payload: { item: { id: 9 }, isCreatingNewItem: true } },
    { type: 'CREATE_INVENTORY_ITEM_ERROR', payload: { messages: { hsn: ['is unknown'] } } },
  ]);
});

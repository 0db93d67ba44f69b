import { expect, test, vi } from 'vitest';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { itemsActions } from './itemsActions';
import { itemsReducer } from './itemsReducer';

test.each(['getItemsListWithFilter', 'getItemGroupListing', 'getItemCollections'] as const)(
  '%s takes a reply without a body as a failure and keeps what it had',
  async (load) => {
    vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
    fakeServer(() => '');
    const { dispatch, getState } = recordingStore({ items: itemsReducer });
    const before = getState().items;
    const [onSuccess, onFailure] = [vi.fn(), vi.fn()];
    await dispatch(itemsActions[load]({ onSuccess, onFailure }));
    expect(onFailure).toHaveBeenCalledOnce();
    expect(onSuccess).not.toHaveBeenCalled();
    expect(getState().items).toBe(before);
  },
);

import { configureStore } from '@reduxjs/toolkit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { companyAuthFetch } from '@/services/http';
import { localStorageHelper } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import { partiesReducer } from './partiesReducer';
import { partyActions } from './partyActions';
import type { PartyRecord } from './types';

/** Requests wait here for the reply that the test gives them. */
let pending: { url: string; reply: (parties: PartyRecord[], totalPages?: number) => void; refuse: () => void }[];

const openStore = () => {
  const store = configureStore({ reducer: { parties: partiesReducer } });
  const names = () => store.getState().parties.partiesListData.partiesList.map(({ name }) => name);
  return { dispatch: store.dispatch as AppDispatch, getState: store.getState, names };
};

beforeEach(() => {
  pending = [];
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
  vi.spyOn(companyAuthFetch, 'get').mockImplementation(
    (url) =>
      new Promise((resolve, reject) => {
        const reply = (data: PartyRecord[], totalPages = 1) => resolve({ data: { data, totalPages } });
        pending.push({ url, reply, refuse: () => reject(new Error('refused')) });
      }),
  );
});
afterEach(() => vi.restoreAllMocks());

test('pages are appended, and a first page takes their place', async () => {
  const { dispatch, getState, names } = openStore();
  const load = async (page: number, clear: boolean, party: PartyRecord) => {
    const loaded = dispatch(partyActions.getPartiesList({ page, clear, loadedBy: 'PartiesListScreen' }));
    await vi.waitFor(() => expect(pending).toHaveLength(1));
    pending.pop()?.reply([party], 2);
    await loaded;
  };
  await load(1, true, { id: 'a', name: 'Asha' });
  // A voucher's party comes without an id of its own.
  await load(2, false, { refId: 'b', name: 'Bina' });
  expect(getState().parties.partiesListData).toEqual({
    partiesList: [
      { id: 'a', name: 'Asha', isSelected: false },
      { id: 'b', name: 'Bina' },
    ],
    totalPages: 2,
    loadedBy: 'PartiesListScreen',
  });
  await load(1, true, { id: 'c', name: 'Chand' });
  expect(names()).toEqual(['Chand']);
});

test('a slow list does not take the place of what was searched for since, but its screen hears of it', async () => {
  const { dispatch, names } = openStore();
  const onSuccess = vi.fn();
  const listed = dispatch(partyActions.getPartiesList({ onSuccess }));
  const searched = dispatch(partyActions.searchParty({ searchText: 'b&c' }));
  await vi.waitFor(() => expect(pending).toHaveLength(2));
  const [list, search] = pending;

  search.reply([{ id: 'b', name: 'B&C' }]);
  await searched;
  list.reply([{ id: 'a', name: 'Asha' }]);
  await listed;

  expect(search.url).toBe('/i-companies/c1/businesses/page/1?searchText=b%26c');
  expect(names()).toEqual(['B&C']);
  expect(onSuccess).toHaveBeenCalledOnce();
});

test('a failed load keeps the list and tells the screen', async () => {
  const { dispatch, names } = openStore();
  const [onSuccess, onFailure] = [vi.fn(), vi.fn()];
  const first = dispatch(partyActions.getPartiesList({}));
  await vi.waitFor(() => expect(pending).toHaveLength(1));
  pending[0].reply([{ id: 'a', name: 'Asha' }]);
  await first;

  const second = dispatch(partyActions.getPartiesList({ onSuccess, onFailure }));
  await vi.waitFor(() => expect(pending).toHaveLength(2));
  pending[1].refuse();
  await second;

  expect(names()).toEqual(['Asha']);
  expect(onFailure).toHaveBeenCalledOnce();
  expect(onSuccess).not.toHaveBeenCalled();
});

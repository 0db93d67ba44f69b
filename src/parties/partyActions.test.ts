import { beforeEach, expect, test, vi } from 'vitest';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, refused } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { partiesReducer } from './partiesReducer';
import { partyActions } from './partyActions';
import type { PartyRecord } from './types';

/** The requests sent so far. Each one waits until the test calls its `reply`. */
let pending: { url: string; reply: (body: unknown) => void }[];

const pageOf = (parties: PartyRecord[], totalPages = 1) => ({ data: parties, totalPages });

const openStore = () => {
  const store = recordingStore({ parties: partiesReducer });
  const names = () => store.getState().parties.partiesListData.partiesList.map(({ name }) => name);
  return { ...store, names };
};

beforeEach(() => {
  pending = [];
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
  fakeServer(({ url }) => new Promise((reply) => pending.push({ url, reply })));
});

test('further pages are appended, and a new first page replaces them all', async () => {
  const { dispatch, getState, names } = openStore();
  const load = async (page: number, clear: boolean, party: PartyRecord) => {
    const loaded = dispatch(partyActions.getPartiesList({ page, clear, loadedBy: 'PartiesListScreen' }));
    await vi.waitFor(() => expect(pending).toHaveLength(1));
    pending.pop()?.reply(pageOf([party], 2));
    await loaded;
  };
  await load(1, true, { id: 'a', name: 'Asha' });
  // The party of a voucher has its id in `refId`.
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

test('a slow list does not replace newer search results, but its screen is told that it has loaded', async () => {
  const { dispatch, names } = openStore();
  const onSuccess = vi.fn();
  const listed = dispatch(partyActions.getPartiesList({ onSuccess }));
  const searched = dispatch(partyActions.searchParty({ searchText: 'b&c' }));
  await vi.waitFor(() => expect(pending).toHaveLength(2));
  const [list, search] = pending;

  search.reply(pageOf([{ id: 'b', name: 'B&C' }]));
  await searched;
  list.reply(pageOf([{ id: 'a', name: 'Asha' }]));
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
  pending[0].reply(pageOf([{ id: 'a', name: 'Asha' }]));
  await first;

  const second = dispatch(partyActions.getPartiesList({ onSuccess, onFailure }));
  await vi.waitFor(() => expect(pending).toHaveLength(2));
  pending[1].reply(refused());
  await second;

  expect(names()).toEqual(['Asha']);
  expect(onFailure).toHaveBeenCalledOnce();
  expect(onSuccess).not.toHaveBeenCalled();
});

test('contacts that come late are not offered for the voucher of another party', async () => {
  const { dispatch, actions } = openStore();
  const loads = ['p1', 'p2'].map((partyId) => dispatch(partyActions.getPartyContactById({ partyId })));
  await vi.waitFor(() => expect(pending).toHaveLength(2));
  const [first, second] = pending;
  second.reply([{ id: 'bina' }]);
  await loads[1];
  first.reply([{ id: 'asha' }]);
  await loads[0];
  expect(actions.map(({ payload }) => payload)).toEqual([[{ id: 'bina' }]]);
});

test('a statement stays when its refresh fails, but not when loading another account fails', async () => {
  const { dispatch, getState } = openStore();
  const load = async (businessId: string, loadedBy: string, reply: unknown) => {
    const period = { startDate: '2026-04-01', endDate: '2027-03-31' };
    const loaded = dispatch(partyActions.getAccountStatementForParty({ ...period, businessId, loadedBy }));
    await vi.waitFor(() => expect(pending).toHaveLength(1));
    pending.pop()?.reply(reply);
    await loaded;
    return getState().parties.statement.list.length;
  };
  const balance = { balance: 0, isBalanceDebit: true, debit: 0, credit: 0 };
  const data = { openingBalanceSummary: balance, closingBalanceSummary: balance, statement: [{ _id: 'v1' }] };
  expect(await load('asha', 'list 1', { data, totalPages: 1 })).toBe(1);
  expect(await load('asha', 'list 1', refused())).toBe(1);
  expect(await load('bina', 'list 2', refused())).toBe(0);
});

test('saved discounts apply at once to the party in the loaded list, from which vouchers take it', async () => {
  const { dispatch, getState } = openStore();
  const terms = (itemgroupId: string, discountValue: string) => ({
    itemgroupId,
    discountValue,
    discountUnit: '%',
    useWholesalePrice: false,
  });
  const listed = dispatch(partyActions.getPartiesList({}));
  await vi.waitFor(() => expect(pending).toHaveLength(1));
  pending.pop()?.reply(pageOf([{ id: 'a', name: 'Asha', salesDiscounts: [terms('g1', '5'), terms('g2', '7')] }]));
  await listed;
  const payload = [terms('g1', '10')];
  const saved = dispatch(partyActions.setPartySalesDiscount({ partyId: 'a', payload }));
  await vi.waitFor(() => expect(pending).toHaveLength(1));
  pending.pop()?.reply(payload);
  await saved;
  const [{ salesDiscounts }] = getState().parties.partiesListData.partiesList;
  expect(salesDiscounts).toEqual([terms('g1', '10'), terms('g2', '7')]);
});

test('an unchanged note is not sent, so that it does not overwrite a change from another phone', async () => {
  const { dispatch } = openStore();
  const onSuccess = vi.fn();
  const note = {
    id: 'n1',
    comment: 'Pays by cheque',
    conversationRefId: 'p1',
    conversationRefModelName: 'Business',
    iUserId: 'u1',
    createdAt: '2026-04-01',
    updatedAt: '2026-04-01',
  };
  const data = { ...note, updatedAt: '2026-04-02' };
  await dispatch(partyActions.updateInternalNotes({ internalNoteId: 'n1', data, filledWith: note, onSuccess }));
  expect(onSuccess).toHaveBeenCalledOnce();
  expect(pending).toEqual([]);
});

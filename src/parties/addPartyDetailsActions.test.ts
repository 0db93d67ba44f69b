import { beforeEach, expect, test, vi } from 'vitest';
import { ActionTypes } from '@/services/ActionTypes';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, noNetwork, refused, type SentRequest } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { addPartyDetailReducer } from './addPartyDetailReducer';
import { addPartyDetailsActions } from './addPartyDetailsActions';
import { newPartyRequest } from './newPartyRequest';
import { partiesReducer } from './partiesReducer';
import type { PartyProfile } from './types';

const {
  saveNewPartyDetails,
  updateAddPartyDetails,
  updatePartyBasicDetails,
  addPartyShippingAddress,
  updateCreditDays,
  updateOpeningBalance,
  updatePartySalesDiscounts,
} = addPartyDetailsActions;

const owner = { id: '', name: 'Ravi Gupta', phone: '9820012345', email: '' };
const names = { name: 'Gupta Stores', aliasName: '', partyType: 'Sales Person' };

const profileOf = (id: string, more: Partial<PartyProfile> = {}): PartyProfile => ({
  id,
  name: `Party ${id}`,
  account: { name: '', balance: 0, balanceDate: '2026-04-01', isDebit: true },
  ...more,
});

const openStore = () =>
  recordingStore({ addPartyDetailReducer, parties: partiesReducer, items: () => ({ itemsGroupListing: [] }) });

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
});

test('creating a party succeeds even when its profile cannot be read, so that nobody enters it twice', async () => {
  const sent = fakeServer(({ method }) => (method === 'post' ? { id: 'p1' } : refused()));
  const { dispatch, getState } = openStore();
  const [onSuccess, onFailure] = [vi.fn(), vi.fn()];

  await dispatch(saveNewPartyDetails(newPartyRequest(names, owner), onSuccess, onFailure));

  expect(sent.map(({ method }) => method)).toEqual(['post', 'get', 'get']);
  expect(sent[0].body).toMatchObject({ businessData: { name: 'Gupta Stores', relationType: 'sales_person' } });
  expect(onSuccess).toHaveBeenCalledOnce();
  expect(onFailure).not.toHaveBeenCalled();
  expect(getState().addPartyDetailReducer).toMatchObject({
    basicData: { id: 'p1', name: 'Gupta Stores' },
    primaryContact: { mobile: '9820012345' },
  });
});

test('after a lost reply, lists reload before they offer to add the party again', async () => {
  fakeServer(() => noNetwork);
  const { dispatch, getState } = recordingStore({ addPartyDetailReducer, parties: partiesReducer });
  const rows = { partiesList: [], totalPages: 1, clear: true, loadedBy: 'search' };
  dispatch({ type: ActionTypes.parties.PARTIES_SEARCH_SUCCESS, payload: rows });
  await dispatch(saveNewPartyDetails(newPartyRequest(names, owner)));
  expect(getState().parties.partiesListData.loadedBy).not.toBe('search');
});

test('saving a party again after a lost reply updates it, but does not rename the contact picked first', async () => {
  const sent = fakeServer(({ url }) => {
    if (url.endsWith('business-profile')) return sent.length === 1 ? noNetwork : { id: 'p1' };
    return profileOf('p1', { primaryContactId: 'k1' });
  });
  const { dispatch } = openStore();
  const form = {};
  const save = (name: string, person: typeof owner) =>
    dispatch(saveNewPartyDetails(newPartyRequest({ ...names, name }, person), undefined, undefined, form));

  await save('Gupta Stores', { ...owner, id: 'k1' });
  await save('Gupta and Sons', owner);
  const changes = sent.filter(({ method }) => method !== 'get').map(({ method, url }) => `${method} ${url}`);
  expect(changes).toEqual([
    'post /i-companies/c1/business-profile',
    'post /i-companies/c1/business-profile',
    'put /i-companies/c1/businesses/p1/name',
    'post /i-companies/c1/businesses/p1/contacts',
  ]);
});

test('a change to a party discards the profile that was loaded before it', async () => {
  fakeServer(() => ({ id: 'a1', address: '12 MG Road' }));
  const { dispatch, getState } = recordingStore({ addPartyDetailReducer, parties: partiesReducer });
  dispatch({ type: ActionTypes.parties.SET_PARTY_DETAIL_SUCCESS, payload: profileOf('p1') });
  await dispatch(addPartyShippingAddress({ partyId: 'p1', data: { address: '12 MG Road' } }));
  expect(getState().parties.partyDetails.id).toBe('');
});

test('late replies about one party do not get into the profile of the next one', async () => {
  const waiting: (() => void)[] = [];
  fakeServer(({ method, url }) => {
    const reply = method === 'get' ? profileOf(url.slice(-1)) : { id: 'a1', address: '12 MG Road' };
    return new Promise((answer) => waiting.push(() => answer(reply)));
  });
  const { dispatch, getState } = openStore();
  const open = async (partyId: string) => {
    const loaded = dispatch(updateAddPartyDetails({ partyId }));
    await vi.waitFor(() => expect(waiting).not.toHaveLength(0));
    return { loaded, answer: waiting.pop() };
  };

  const first = await open('1');
  first.answer?.();
  await first.loaded;
  const onSuccess = vi.fn();
  const saved = dispatch(addPartyShippingAddress({ partyId: '1', data: { address: '12 MG Road' }, onSuccess }));
  await vi.waitFor(() => expect(waiting).toHaveLength(1));
  const answerSave = waiting.pop();
  const outdated = await open('1');
  const second = await open('2');
  second.answer?.();
  await second.loaded;
  outdated.answer?.();
  answerSave?.();
  await Promise.all([outdated.loaded, saved]);

  const { basicData, shippingDetails } = getState().addPartyDetailReducer;
  expect(basicData.name).toBe('Party 2');
  expect(shippingDetails.address).toEqual([]);
  expect(onSuccess).toHaveBeenCalledOnce();
});

test('a new owner gets the id from the backend, so that the next change does not add them again', async () => {
  const sent = fakeServer(({ method, url }) => {
    if (method === 'get') return profileOf('p1');
    return url.endsWith('contacts') ? { id: 'o1' } : { success: true };
  });
  const { dispatch, getState } = openStore();
  await dispatch(updateAddPartyDetails({ partyId: 'p1' }));
  const save = async (contactId: string) => {
    const onSuccess = vi.fn();
    const primaryContactData = { ...owner, id: contactId };
    await dispatch(
      updatePartyBasicDetails({ partyId: 'p1', contactId, basicData: names, primaryContactData, onSuccess }),
    );
    return onSuccess.mock.calls[0][0].id as string;
  };

  expect(await save(await save(''))).toBe('o1');
  expect(sent.filter(({ url }: SentRequest) => url.includes('/contacts')).map(({ method }) => method)).toEqual([
    'post',
    'put',
  ]);
  expect(getState().addPartyDetailReducer).toMatchObject({
    basicData: { name: 'Gupta Stores', partyType: 'Sales Person' },
    primaryContact: { id: 'o1', name: 'Ravi Gupta' },
  });
});

test('the profile shows a saved opening balance and credit days at once, even if it cannot be loaded again', async () => {
  const sent = fakeServer(({ method }) => {
    if (method === 'put') return { success: true };
    return sent.some((request) => request.method === 'put') ? noNetwork : profileOf('p1');
  });
  const { dispatch, getState } = openStore();
  await dispatch(updateAddPartyDetails({ partyId: 'p1' }));
  const data = { balance: '1500', isDebit: false, balanceDate: '2026/12/30' };
  await dispatch(updateOpeningBalance({ partyId: 'p1', data }));
  await dispatch(updateCreditDays({ partyId: 'p1', data: { creditDays: 30 } }));

  expect(getState().addPartyDetailReducer.basicData).toMatchObject({
    openingBalance: '1500',
    balanceType: 'Credit',
    creditDays: 30,
  });
});

test('a late reply does not bring back credit days that have been replaced since', async () => {
  fakeServer(({ method }) => (method === 'put' ? { success: true } : profileOf('p1', { creditDays: 45 })));
  const { dispatch, getState } = openStore();
  await dispatch(updateAddPartyDetails({ partyId: 'p1' }));
  await dispatch(updateCreditDays({ partyId: 'p1', data: { creditDays: 30 } }));
  await vi.waitFor(() => expect(getState().addPartyDetailReducer.basicData.creditDays).toBe(45));
});

test('saved discounts keep their group names, whether the backend sends group ids as numbers or as text', async () => {
  const terms = { discountUnit: '%', discountValue: '5', useWholesalePrice: true };
  const stored = { ...terms, id: 'd1', itemgroupId: '7', itemGroupName: 'Sarees' };
  fakeServer(({ method }) =>
    method === 'get'
      ? profileOf('p1', { salesDiscounts: [stored] })
      : [
          { id: 'd1', itemgroupId: 7 },
          { id: 'd2', itemgroupId: 8 },
        ],
  );
  const { dispatch, getState } = openStore();
  await dispatch(updateAddPartyDetails({ partyId: 'p1' }));
  const data = [
    { ...terms, itemgroupId: '8', groupName: 'Shirts' },
    { ...stored, discountValue: '9', groupName: 'Sarees' },
  ];
  await dispatch(updatePartySalesDiscounts({ partyId: 'p1', data }));

  expect(getState().addPartyDetailReducer.salesDiscount.discounts).toMatchObject([
    { id: 'd1', groupName: 'Sarees', discountValue: '9' },
    { id: 'd2', groupName: 'Shirts', discountValue: '5' },
  ]);
});

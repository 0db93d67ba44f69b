import { beforeEach, expect, test, vi } from 'vitest';
import { companiesReducer } from '@/company/companiesReducer';
import { ActionTypes } from '@/services/ActionTypes';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, refused } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import type { ItemSearch } from './hostedItemSearch';
import { itemSearchActions } from './itemSearchActions';
import { itemsReducer } from './itemsReducer';

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
});

const search = async (options: ItemSearch, credentials: object = { applicationId: 'APP', apiKey: 'key' }) => {
  const hits = [
    { id: 3, name: 'Silk Saree', numericSkuBarcode: 10071 },
    { id: 7, name: 'Shawl', itemCode: 'SILK', numericSkuBarcode: 1007 },
  ];
  const sent = fakeServer(() => ({ hits, nbPages: 3 }));
  const { dispatch, getState } = recordingStore({ items: itemsReducer, companies: companiesReducer });
  dispatch({ type: ActionTypes.companies.GET_ALGOLIA_TOKEN_SUCCESS, payload: credentials });
  const onFailure = vi.fn();
  await dispatch(itemSearchActions.searchItems({ ...options, page: 2, onFailure }));
  return { sent, onFailure, list: getState().items.itemsBasicDetailListData };
};

test.each<[string, ItemSearch, string]>([
  ['a name', { searchText: 'silk' }, 'iCompanyId:c1'],
  ['items of one group', { searchText: 'silk', itemGroupId: 'g1' }, 'iCompanyId:c1 AND itemGroupId:g1'],
  ['basic items', { searchText: 'silk', selectedItemType: 'basic' }, 'iCompanyId:c1 AND isBasicType:true'],
  ['advanced items', { searchText: 'silk', selectedItemType: 'advance' }, 'iCompanyId:c1 AND isBasicType:false'],
  ['items of both types', { searchText: 'silk', selectedItemType: 'all' }, 'iCompanyId:c1'],
  ['a barcode', { searchText: '1007', isBarcode: true }, 'iCompanyId:c1 AND numericSkuBarcode:1007'],
])('searches within the company only: %s', async (_what, options, filters) => {
  const { sent, list } = await search(options);
  expect(sent).toMatchObject([
    { url: expect.stringMatching(/_Item\/query$/), body: { query: options.searchText, page: 1, filters } },
  ]);
  // The item with exactly this code comes first.
  expect(list).toMatchObject({ totalPages: 3, itemsBasicDetailList: [{ id: 7 }, { id: 3 }] });
});

test('a barcode search with anything but digits is not sent', async () => {
  const { sent, list } = await search({ searchText: '1 OR iCompanyId:c2', isBarcode: true });
  expect(sent).toEqual([]);
  expect(list.itemsBasicDetailList).toEqual([]);
});

test('an expired key is renewed and the search repeated', async () => {
  const found = { hits: [{ id: 3, name: 'Silk Saree' }], nbPages: 1 };
  const replies = [refused(undefined, 403), { applicationId: 'APP', apiKey: 'new' }, found];
  const sent = fakeServer(() => replies.shift());
  const { dispatch, getState } = recordingStore({ items: itemsReducer, companies: companiesReducer });
  dispatch({ type: ActionTypes.companies.GET_ALGOLIA_TOKEN_SUCCESS, payload: { applicationId: 'APP', apiKey: 'old' } });
  await dispatch(itemSearchActions.searchItems({ searchText: 'silk' }));
  expect(getState().items.itemsBasicDetailListData.itemsBasicDetailList).toMatchObject([{ id: 3 }]);
  expect(sent[1].url).toMatch(/algolia-api-key$/);
});

test('incomplete credentials are not used', async () => {
  const { sent, onFailure } = await search({ searchText: 'silk' }, { applicationId: 'APP' });
  expect(sent).toEqual([]);
  expect(onFailure).toHaveBeenCalledWith('Item search is not set up');
});

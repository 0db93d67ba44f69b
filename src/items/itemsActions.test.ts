import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ActionTypes } from '@/services/ActionTypes';
import { localStorageHelper } from '@/services/localStorage';
import { OUTDATED } from '@/services/paging';
import { fakeServer, noNetwork, refused } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { itemsActions } from './itemsActions';
import { itemsReducer } from './itemsReducer';
import type { InventoryItem, ItemGroup, ItemSavePayload } from './types';

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
});

const callbacks = () => ({ onSuccess: vi.fn(), onFailure: vi.fn() });
const item = (id: number): InventoryItem => ({ id, name: `Item ${id}`, itemCode: `CODE-${id}` });

test.each(['getItemsListWithFilter', 'getItemGroupListing', 'getItemCollections'] as const)(
  '%s treats an empty reply as a failure and keeps what was loaded before',
  async (load) => {
    fakeServer(() => '');
    const { dispatch, getState } = recordingStore({ items: itemsReducer });
    const before = getState().items;
    const { onSuccess, onFailure } = callbacks();
    await dispatch(itemsActions[load]({ onSuccess, onFailure }));
    expect(onFailure).toHaveBeenCalledOnce();
    expect(onSuccess).not.toHaveBeenCalled();
    expect(getState().items).toBe(before);
  },
);

test.each([
  ['saved', item(1), [1, 0]],
  ['perhaps saved, as the reply was lost', noNetwork, [0, 1]],
])('item lists load again after a new item: %s', async (_case, reply, told) => {
  const sent = fakeServer(() => reply);
  const { dispatch, getState } = recordingStore({ items: itemsReducer });
  const { onSuccess, onFailure } = callbacks();
  await dispatch(itemsActions.addNewItems({ data: {} as ItemSavePayload, onSuccess, onFailure }));
  expect([onSuccess, onFailure].map(({ mock }) => mock.calls.length)).toEqual(told);
  expect(getState().items.itemsBasicDetailListData.loadedBy).toBe(OUTDATED);
  // No list is visible, so none has been loaded again.
  expect(sent).toHaveLength(1);
});

test('an item sent again after a lost reply does not get its picture twice', async () => {
  const picture = { name: 'a.png', url: 'https://files/a.png', fileType: 'image/png' };
  const stored = { ...item(1), images: [{ ...picture, id: 'i1' }] };
  const sent = fakeServer(() => (sent.length === 1 ? noNetwork : stored));
  const { dispatch } = recordingStore({ items: itemsReducer });
  const form = {};
  for (const name of ['Shirt', 'Kurta']) {
    await dispatch(itemsActions.addNewItems({ data: { name, images: [picture] } as unknown as ItemSavePayload, form }));
  }
  const correction = sent.find(({ method }) => method === 'put');
  expect(correction?.body).toMatchObject({ name: 'Kurta', images: stored.images });
});

test.each([
  ['is corrected, including the name that is generated from its tax', 0, ['put', '']],
  ['keeps its tax if it existed before and has items', 3, ['post', undefined]],
])('a group whose reply was lost %s', async (_case, itemCount, last) => {
  const sent = fakeServer(() => (sent.length === 1 ? noNetwork : { id: 'g1', itemCount }));
  const { dispatch } = recordingStore({ items: itemsReducer });
  const form = {};
  for (const taxPercentage of [5, 12]) await dispatch(itemsActions.addNewItemGroup({ data: { taxPercentage }, form }));
  const changes = sent.filter(({ body }) => (body as ItemGroup | undefined)?.taxPercentage === 12);
  expect(changes.map(({ method, body }) => [method, (body as ItemGroup).name])).toEqual([['post', undefined], last]);
});

test('a loaded stock quantity stays with its item during further searches, until a voucher changes', async () => {
  fakeServer(({ url }) => (url.includes('quantity') ? { qtySum: 12 } : { data: [item(1), item(2)], totalPages: 1 }));
  const { dispatch, getState } = recordingStore({ items: itemsReducer });
  const load = async () => {
    await dispatch(itemsActions.getItemsListWithFilter({ loadedBy: 'tab' }));
    const { itemsBasicDetailList } = getState().items.itemsBasicDetailListData;
    return itemsBasicDetailList.map(({ currentQty }) => currentQty?.qtySum);
  };
  await dispatch(itemsActions.getItemQty({ itemId: 1 }));
  expect(await load()).toEqual([12, undefined]);
  dispatch({ type: ActionTypes.voucher.VOUCHERS_CHANGED });
  expect(getState().items.itemsBasicDetailListData.loadedBy).not.toBe('tab');
  expect(await load()).toEqual([undefined, undefined]);
});

test('a renamed label has its new name on the listed items too', async () => {
  const [diwali, holi] = ['Diwali', 'Holi'].map((name) => ({ id: 'l1', name, bgColor: '#EB5757' }));
  const rows = { data: [{ ...item(1), tags: [diwali] }, item(2)], totalPages: 1 };
  fakeServer(({ url }) => (url.includes('item-tags') ? [holi] : rows));
  const { dispatch, getState } = recordingStore({ items: itemsReducer });
  await dispatch(itemsActions.getItemsListWithFilter({}));
  await dispatch(itemsActions.updateItemLabelTag({ itemTagId: 'l1', data: holi }));
  const listed = () => getState().items.itemsBasicDetailListData.itemsBasicDetailList.map(({ tags }) => tags);
  await vi.waitFor(() => expect(listed()).toEqual([[holi], undefined]));
});

describe('deleting items', () => {
  const all = [item(1), item(2), item(3)];

  test('reports the items that vouchers still use', async () => {
    const failedItems = [{ id: '2', vouchers: ['SA-1', 'SA-4'] }];
    const sent = fakeServer(() => ({ totalFailedItems: 1, failedItems }));
    const { onSuccess, onFailure } = callbacks();
    await recordingStore({}).dispatch(itemsActions.deleteItems({ items: all, onSuccess, onFailure }));
    expect(sent).toMatchObject([{ method: 'delete', url: '/i-companies/c1/items/soft?itemIds=1,2,3' }]);
    const message = '1 items could not be deleted\n CODE-2 is already available in vouchers SA-1,SA-4';
    expect(onFailure.mock.calls).toEqual([[message, [all[1]]]]);
    expect(onSuccess).not.toHaveBeenCalled();
  });

  test.each([
    ['a refusal without words', refused({}), 'Failed to delete items'],
    ['no network', noNetwork, 'Network Error'],
  ])('reports all items as not deleted after %s', async (_case, reply, message) => {
    fakeServer(() => reply);
    const { onSuccess, onFailure } = callbacks();
    await recordingStore({}).dispatch(itemsActions.deleteItems({ items: all, onSuccess, onFailure }));
    expect(onFailure.mock.calls).toEqual([[message, all]]);
  });
});

test('labels are sent to a path with the ids of the items', async () => {
  const sent = fakeServer(() => ({}));
  const { onSuccess } = callbacks();
  const request = { itemsList: [item(5), item(7)], tagsList: [], onSuccess };
  await recordingStore({}).dispatch(itemsActions.addTagsMultipleItems(request));
  expect(sent[0].url).toBe('/i-companies/c1/items/%5B5%2C7%5D/tags');
  expect(onSuccess).toHaveBeenCalledOnce();
});

test('uploaded pictures are added to their item together, in their order', async () => {
  const sent = fakeServer(() => ({}));
  const pictures = ['front', 'back'].map((name) => ({ name, url: `https://get/${name}`, fileType: 'image/jpeg' }));
  const { dispatch } = recordingStore({});
  await dispatch(itemsActions.addItemImages({ itemId: 4, store: async () => pictures }));
  await dispatch(itemsActions.addItemImages({ itemId: 5, store: async () => [] }));
  expect(sent).toMatchObject([{ url: '/i-companies/c1/items/4/images', body: pictures }]);
});

test('an item statement is requested with the filter of the reports', async () => {
  const reply = { data: { statement: [], total: {} }, totalPages: 1 };
  const sent = fakeServer(() => reply);
  const date = {
    title: 'Custom Date Range',
    cusStartDate: '2024-04-01T00:00:00.000Z',
    cusEndDate: '2024-04-02T00:00:00.000Z',
  };
  const reportsFilter = { date, inProgress: [], inwardOutward: [], branches: [{ id: 'b1' }, { id: 'b2' }] };
  const { dispatch } = recordingStore({ items: itemsReducer, reportsFilter: () => reportsFilter });
  await dispatch(itemsActions.getItemStatement({ itemId: 9, page: 2 }));
  expect(sent[0].url).toBe(
    '/i-companies/c1/reports/inventory/9/statement/page/2' +
      '?startDate=2024-03-31T18%3A30%3A00.000Z&endDate=2024-04-02T18%3A29%3A59.999Z&branches=b1,b2',
  );
});

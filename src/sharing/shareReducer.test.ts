import { expect, test } from 'vitest';
import type { InventoryItem } from '@/items/types';
import type { ShareStatus } from '@/services/shares';
import { shareActions } from './shareActions';
import { shareReducer } from './shareReducer';

const link = (id: string) => ({ id, url: `https://pavora.test/view/shared-voucher/${id}` }) as ShareStatus;
const item = (id: number) => ({ id }) as InventoryItem;

const run = (...actions: { type: string; payload?: object }[]) =>
  actions.reduce(shareReducer, shareReducer(undefined, { type: 'start' }));

const links = (data: ShareStatus[]) => ({
  type: 'GET_VOUCHER_PUBLIC_LINK_HISTORY_SUCCESS',
  payload: { data, totalPages: 2, totalDataCount: 3 },
});
const items = {
  type: 'GET_SHARED_CATALOGUE_ITEM_LIST_SUCCESS',
  payload: { data: [item(1), item(2), item(3)], totalPages: 1, totalDataCount: 3, clear: true },
};

test('pages of links are appended, and closing the share screen clears the links but not the catalogue', () => {
  const loaded = run(items, links([link('a'), link('b')]), links([link('c')]));
  expect(loaded.voucherPublicLinkList.at(-1)).toEqual(link('c'));

  const actions: { type: string }[] = [];
  shareActions.clearSharePublicLinkHistory()(
    ((action: { type: string }) => actions.push(action)) as never,
    undefined as never,
  );
  const closed = actions.reduce(shareReducer, loaded);
  expect(closed).toMatchObject({ voucherPublicLinkList: [], voucherLinksTotalPages: 0 });
  expect(closed.sharedCatalogue.itemList).toHaveLength(3);
});

test('the total drops only by items that were in the catalogue', () => {
  const { sharedCatalogue } = run(items, {
    type: 'REMOVE_ITEMS_SHARED_CATALOGUE_SUCCESS',
    payload: { itemIds: [1, 3, 9] },
  });
  expect(sharedCatalogue).toMatchObject({ itemList: [item(2)], totalDataCount: 1 });
});

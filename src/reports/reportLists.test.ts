import { beforeEach, expect, test, vi } from 'vitest';
import { itemsReducer } from '@/items/itemsReducer';
import { localStorageHelper } from '@/services/localStorage';
import type { AppState } from '@/services/state';
import { fakeServer, noNetwork } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { dayBookReducer } from './dayBookReducer';
import { dayBookPages, itemStatementPages } from './reportLists';
import { reportsFilterReducer } from './reportsFilterReducer';

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
});

test('vouchers of one day are listed under one heading, even if they arrive on different pages', async () => {
  const entry = (voucherNo: string, issueDate: string) => ({
    voucherNo,
    issueDate,
    type: 'sales',
    debit: 1,
    credit: 0,
  });
  const pages = [
    // 19:00 UTC is half past midnight in India, so SA-2 belongs to the next day
    [entry('SA-1', '2024-04-01T10:00:00.000Z'), entry('SA-2', '2024-04-01T19:00:00.000Z')],
    [entry('SA-3', '2024-04-01T12:00:00.000Z')],
  ];
  fakeServer(() => ({ data: { accountStatement: pages.shift() }, totalPages: 2 }));
  const { dispatch, getState } = recordingStore({ reportsFilter: reportsFilterReducer, dayBook: dayBookReducer });
  await dispatch(dayBookPages.load({}));
  await dispatch(dayBookPages.load({ page: 2, clear: false }));
  const { rows } = dayBookPages.pagesOf(getState() as AppState);
  expect(rows.map((row) => ('day' in row ? row.day : row.voucherNo))).toEqual([
    '01/04/2024',
    'SA-1',
    'SA-3',
    '02/04/2024',
    'SA-2',
  ]);
});

test('movements of one item are never shown for another, and a failed page keeps those already loaded', async () => {
  let isOnline = true;
  const statement = [{ voucherNo: 'SA-1' }];
  fakeServer(() => (isOnline ? { data: { statement, total: {} }, totalPages: 3 } : noNetwork));
  const { dispatch, getState } = recordingStore({ items: itemsReducer, reportsFilter: reportsFilterReducer });
  const load = (itemId: number, page = 1) =>
    dispatch(itemStatementPages.load({ itemId, page, clear: page === 1, loadedBy: 'list' }));
  const rows = () => itemStatementPages.pagesOf(getState() as AppState).rows;
  await load(1);
  await load(1, 2);
  isOnline = false;
  await load(1, 3);
  await load(1);
  expect(rows()).toEqual([...statement, ...statement]);
  await load(2);
  expect(rows()).toEqual([]);
});

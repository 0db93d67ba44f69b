import { expect, test, vi } from 'vitest';
import { searchActions } from '@/services/globalActions';
import { readDate } from '@/utils/dates';
import { getFinancialYear } from '@/utils/financialYear';
import { fakeBackend } from '../testing/fakeBackend';
import { openStore } from '../testing/openStore';
import type { VoucherListFilter } from './listTypes';
import { voucherListActions } from './voucherListActions';
import { isNarrowed, listFilterQuery, listPeriod } from './voucherListQuery';

const { applyFilter, getSummaryListingDataforVoucherType, searchVoucher, updateSelectedVoucher } = voucherListActions;

const date = { title: 'Year' };
const ids = (...given: string[]) => given.map((id) => ({ id }));

test.each<[string, Partial<VoucherListFilter>, string]>([
  ['nothing', { branch: [], parties: [], status: '' }, ''],
  ['one status', { status: 'Paid' }, '&paidStatus=paid'],
  ['locks', { readStat: 'Lock', updateStat: 'Unlock' }, '&readLockEnabled=true&updateLockEnabled=false'],
  [
    'everything, in the order of the contract',
    { preparedBy: ids('u1'), parties: ids('p&1', 'p2'), updateStat: 'Lock', status: 'Unpaid', branch: ids('b1', 'b2') },
    '&branchId=b1,b2&paidStatus=unpaid&updateLockEnabled=true&partyId=p%261,p2&preparedBy=u1',
  ],
])('a filter asks for %s', (_choice, filter, query) => {
  expect(listFilterQuery({ date, ...filter })).toBe(query);
});

test('a custom period includes its whole last day, in Indian time', () => {
  const [cusStartDate, cusEndDate] = ['2024-05-01T00:00:00.000Z', '2024-05-31T00:00:00.000Z'];
  expect(listPeriod({ title: 'Custom Date Range', cusStartDate, cusEndDate }, getFinancialYear())).toEqual({
    startDate: '2024-04-30T18:30:00.000Z',
    endDate: '2024-05-31T18:29:59.999Z',
  });
});

test("a filter narrows a list unless it shows the company's whole financial year", () => {
  const financialYear = {
    startDate: readDate('2024-06-30T18:30:00.000Z'),
    endDate: readDate('2025-06-30T18:29:59.999Z'),
  };
  const title = 'Custom Date Range';
  const wholeYear = { title, cusStartDate: financialYear.startDate, cusEndDate: financialYear.endDate };
  expect(isNarrowed({ date: wholeYear }, financialYear)).toBe(false);
  expect(isNarrowed({ date: wholeYear, status: 'Paid' }, financialYear)).toBe(true);
  const oneDay = { title, cusStartDate: '2024-12-24T00:00:00.000Z', cusEndDate: '2024-12-24T00:00:00.000Z' };
  expect(isNarrowed({ date: oneDay }, financialYear)).toBe(true);
});

test('the backend is asked to sort only filtered lists, and notes are "used" instead of "paid"', async () => {
  const requests = fakeBackend(() => ({ data: [{ status: 'paid' }, { status: 'unpaid' }], totalPages: 3 }));
  const { dispatch, getState } = openStore();
  await dispatch(getSummaryListingDataforVoucherType({ voucherType: 'SCHALLAN' }));
  dispatch(applyFilter({ date, status: 'Paid' }));
  await dispatch(getSummaryListingDataforVoucherType({ voucherType: 'CREDIT_NOTE', page: 2, clear: false }));

  const [challans, notes] = requests.map(({ url }) => url);
  expect(challans).toMatch(/^\/i-companies\/c1\/vouchers\/challan\/page\/1\?startDate=[^&]+&endDate=[^&]+$/);
  expect(notes).toMatch(/\/vouchers\/credit\/page\/2\?startDate=[^&]+&endDate=[^&]+&sort=createdAt%20DESC&paidSt/);
  const { selectedVoucherSummaryList, totalPages } = getState().voucher.voucherSummaryData;
  expect(selectedVoucherSummaryList.map(({ status }) => status)).toEqual(['paid', 'unpaid', 'used', 'unused']);
  expect(totalPages).toBe(3);
});

/** Requests wait here until the test answers them. */
const slowBackend = () => {
  const replies: ((reply: unknown) => void)[] = [];
  fakeBackend(() => new Promise((reply) => replies.push(reply)));
  return replies;
};

test.each([
  ['another type was chosen', updateSelectedVoucher('PURCHASE')],
  ['another filter was applied', applyFilter({ date, status: 'Paid' })],
  ['a later page was asked for', getSummaryListingDataforVoucherType({ voucherType: 'SALES' })],
])('a page that arrives after %s is not shown, but its screen is notified', async (_event, event) => {
  const replies = slowBackend();
  const { dispatch, getState } = openStore();
  dispatch(updateSelectedVoucher('SALES'));
  const onSuccess = vi.fn();
  const loaded = dispatch(getSummaryListingDataforVoucherType({ voucherType: 'SALES', onSuccess }));
  await vi.waitFor(() => expect(replies).toHaveLength(1));
  dispatch(event as ReturnType<typeof updateSelectedVoucher>);
  replies[0]({ data: [{ id: 'late' }], totalPages: 1 });
  await loaded;

  expect(onSuccess).toHaveBeenCalledOnce();
  expect(getState().voucher.voucherSummaryData.selectedVoucherSummaryList).toEqual([]);
});

test('reloading estimations does not change the list of sales vouchers on screen', async () => {
  fakeBackend(({ url }) => ({ data: [{ id: url.includes('sestimation') ? 'e1' : 's1' }], totalPages: 1 }));
  const { dispatch, getState } = openStore();
  dispatch(updateSelectedVoucher('SALES'));
  await Promise.all([
    dispatch(getSummaryListingDataforVoucherType({ voucherType: 'SALES' })),
    dispatch(getSummaryListingDataforVoucherType({ voucherType: 'SESTIMATION' })),
  ]);
  expect(getState().voucher.voucherSummaryData.selectedVoucherSummaryList).toEqual([{ id: 's1' }]);
});

test('only the results of the latest search are shown', async () => {
  const replies = slowBackend();
  const { dispatch, getState } = openStore();
  const searches = ['K', 'Ka&'].map((searchText) => dispatch(searchVoucher({ searchText })));
  await vi.waitFor(() => expect(replies).toHaveLength(2));
  replies[1]([{ id: 'second', type: 'credit_note', status: 'unpaid' }]);
  replies[0]([{ id: 'first' }]);
  await Promise.all(searches);
  // An unpaid note is called "unused", as in the list of notes.
  expect(getState().search.searchResults).toEqual([{ id: 'second', type: 'credit_note', status: 'unused' }]);
});

test('results that arrive after the search was cleared are not shown', async () => {
  const replies = slowBackend();
  const { dispatch, getState } = openStore();
  const searched = dispatch(searchVoucher({ searchText: 'K' }));
  await vi.waitFor(() => expect(replies).toHaveLength(1));
  dispatch(searchActions.clearSearch());
  replies[0]([{ id: 'late' }]);
  await searched;
  expect(getState().search.searchResults).toEqual([]);
});

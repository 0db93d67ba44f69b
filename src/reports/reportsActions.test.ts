import { beforeEach, describe, expect, test, vi } from 'vitest';
import { companiesReducer } from '@/company/companiesReducer';
import { ActionTypes } from '@/services/ActionTypes';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, noNetwork } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { getPrevFinancialYear } from '@/utils/financialYear';
import { reportPeriod } from '@/utils/reportPeriod';
import { accountStatementReducer } from './accountStatementReducer';
import { balanceSheetReducer } from './statementReducers';
import { balanceSheetDetailReducer } from './groupDetailReducers';
import { reportsActions } from './reportsActions';
import { reportsFilterReducer } from './reportsFilterReducer';
import { hasFigures } from './financialStatement';

const { reports } = ActionTypes;

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('c1');
});

describe('loading the balance sheet of another period', () => {
  const year = { startDate: '2024-03-31T18:30:00.000Z', endDate: '2025-03-31T18:29:59.999Z' };
  const group = (path: string, totalValue: number) => ({
    id: path,
    accountGroup: path,
    path,
    secondary: [],
    totalValue,
  });
  const sheet = (totalAssets: number) => ({
    liabilities: [group('loans', totalAssets)],
    assets: [group('stock', totalAssets)],
    totalAssets,
    totalLiabilities: totalAssets,
  });

  const open = async (replyTo: (count: number) => unknown) => {
    let count = 0;
    const sent = fakeServer(() => replyTo((count += 1)));
    const store = recordingStore({ balanceSheet: balanceSheetReducer, balanceSheetDetails: balanceSheetDetailReducer });
    await store.dispatch(reportsActions.fetchBalanceSheetList(year));
    const held = () => store.getState().balanceSheet;
    const choose = (by: string) => store.dispatch({ type: reports.BALANCE_SHEET_DATE, payload: { by } });
    return { ...store, sent, held, choose };
  };

  test('keeps the old figures and their period when the request fails', async () => {
    const { dispatch, held, choose } = await open((count) => (count === 1 ? sheet(10) : noNetwork));
    choose('This Week');
    expect(hasFigures(held())).toBe(false);
    const onFailure = vi.fn();
    await dispatch(reportsActions.fetchBalanceSheetList({ ...year, onFailure }));
    expect(onFailure).toHaveBeenCalledExactlyOnceWith('Network Error');
    expect(held()).toMatchObject({ date: { by: 'This Year' }, totalAssets: 10, isLoading: false });
    expect(hasFigures(held())).toBe(true);
  });

  test('ignores a late reply for the period chosen before', async () => {
    let answerLate = (_reply: unknown) => {};
    const late = new Promise((resolve) => (answerLate = resolve));
    const { dispatch, held, choose } = await open((count) => [sheet(10), late, sheet(30)][count - 1]);
    choose('This Week');
    const former = dispatch(reportsActions.fetchBalanceSheetList(year));
    choose('This Month');
    await dispatch(reportsActions.fetchBalanceSheetList(year));
    answerLate(sheet(20));
    await former;
    expect(held()).toMatchObject({ date: { by: 'This Month' }, totalAssets: 30 });
    expect(hasFigures(held())).toBe(true);
  });

  test('also updates the open group, which is empty if it has no amounts left', async () => {
    const { dispatch, getState } = await open((count) => sheet(count));
    const openGroup = (key: string) =>
      dispatch(reportsActions.fetchBalanceSheetDetails({ ...year, mainKey: 'ASSETS', key }));
    await openGroup('stock');
    expect(getState().balanceSheetDetails).toEqual(group('stock', 2));
    await openGroup('loans');
    expect(getState().balanceSheetDetails).toMatchObject({ secondary: [], totalValue: 0 });
  });
});

describe('the shared filter', () => {
  const days = {
    title: 'Custom Date Range',
    cusStartDate: '2024-05-01T00:00:00.000Z',
    cusEndDate: '2024-05-02T00:00:00.000Z',
  };
  const dates = (start: string, end: string) =>
    `${start}=2024-04-30T18%3A30%3A00.000Z&${end}=2024-05-02T18%3A29%3A59.999Z`;
  const times = dates('startTime', 'endTime');

  test.each([
    [{}, `day-book/page/1?${times}&type=all&include=estimation,challan`, 'all&include=estimation,challan'],
    [
      { inProgress: [], voucherType: { key: 'credit note', value: 'Credit Note' } },
      `day-book/page/1?${times}&type=credit%20note`,
      'all',
    ],
    [
      {
        branches: [
          { id: 'b1', value: 'Pune' },
          { id: 'b2', value: 'Surat' },
        ],
      },
      `day-book/page/1?${times}&type=all&include=estimation,challan`,
      'all&include=estimation,challan&branches=b1,b2',
    ],
  ])('is translated into the URLs of the day book and an account statement: %j', async (values, dayBook, statement) => {
    const sent = fakeServer(() => noNetwork);
    const { dispatch } = recordingStore({ reportsFilter: reportsFilterReducer });
    dispatch(reportsActions.applyFilter({ date: days, ...values }));
    await dispatch(reportsActions.fetchDayBookReport({}));
    await dispatch(reportsActions.fetchAccountStatementList({ accountId: 'a1' }));
    expect(sent.map(({ url }) => url)).toEqual([
      `/i-companies/c1/reports/${dayBook}`,
      `/i-companies/c1/accounts/a1/statement/page/1?${dates('startDate', 'endDate')}&statementType=${statement}`,
    ]);
  });
});

test('resetting the shared filter goes back to the financial year that the company has chosen', () => {
  const financialYear = getPrevFinancialYear();
  const { dispatch, getState } = recordingStore({ reportsFilter: reportsFilterReducer, companies: companiesReducer });
  dispatch({ type: ActionTypes.companies.GET_COMPANY_SETTINGS_SUCCESS, payload: { id: 's1', financialYear } });
  dispatch(reportsActions.applyFilter({ date: { title: 'Today' } }));
  dispatch(reportsActions.resetFilter());
  expect(reportPeriod(getState().reportsFilter.date)).toEqual({
    startDate: financialYear.startDate.toISOString(),
    endDate: financialYear.endDate.toISOString(),
  });
});

test('entries of one account are never shown for another, and a failed refresh keeps them', async () => {
  const entry = { _id: 'v1', voucherNo: 'SA-1' };
  const page = { data: { statement: [entry], openingBalanceSummary: { balance: 5 } }, totalPages: 2 };
  let isOnline = true;
  fakeServer(() => (isOnline ? page : noNetwork));
  const { dispatch, getState } = recordingStore({
    reportsFilter: reportsFilterReducer,
    accountStatementReport: accountStatementReducer,
  });
  const load = (accountId: string, options = {}) =>
    dispatch(reportsActions.fetchAccountStatementList({ accountId, ...options }));
  const held = () => getState().accountStatementReport;

  await load('a1');
  await load('a1', { page: 2, clear: false });
  expect(held().statement).toHaveLength(2);
  isOnline = false;
  await load('a1');
  expect(held()).toMatchObject({ statement: [entry, entry], openingBalanceSummary: { balance: 5 } });
  await load('a2');
  expect(held().statement).toEqual([]);
  expect(held().openingBalanceSummary).toBeUndefined();
});

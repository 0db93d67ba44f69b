import { beforeEach, expect, test, vi } from 'vitest';
import { ActionTypes } from '@/services/ActionTypes';
import { listPeriod } from './voucherListQuery';
import { voucherReducer, type VoucherState } from './voucherReducer';

const { companies, voucher } = ActionTypes;

const after = (...actions: { type: string; payload?: unknown }[]): VoucherState =>
  actions.reduce(voucherReducer, voucherReducer(undefined, { type: 'start' }));

const settings = (startDate: string, endDate: string) => ({
  type: companies.GET_COMPANY_SETTINGS_SUCCESS,
  payload: { id: 's1', financialYear: { startDate, endDate } },
});
const selectSales = { type: voucher.VOUCHER_TYPE_SELECTED, payload: { selectedVoucherType: 'SALES' } };

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-07-15T06:00:00Z') });
  return () => vi.useRealTimers();
});

test.each([
  {
    year: ['2024-03-31T18:30:00.000Z', '2025-03-31T18:29:59.999Z'],
    shown: { title: 'This Year', startDate: '01/04/2024', endDate: '31/03/2025' },
  },
  {
    year: ['2022-03-31T18:30:00.000Z', '2023-03-31T18:29:59.999Z'],
    shown: { title: 'Custom Date Range', startDate: '01/04/2022', endDate: '31/03/2023' },
  },
])("choosing a type lists the company's financial year: $shown.title", ({ year: [startDate, endDate], shown }) => {
  const former = { date: { title: 'Year' }, status: 'Paid' };
  const chosen = { type: voucher.VOUCHERS_LIST_UPDATE_FILTER, payload: { filter: former } };
  const { filter, financialYear } = after(settings(startDate, endDate), chosen, selectSales);
  expect(filter).toEqual({ date: expect.objectContaining(shown) });
  for (const date of [filter.date, former.date])
    expect(listPeriod(date, financialYear)).toEqual({ startDate, endDate });
});

test('settings without a financial year change nothing, and a new year keeps the other choices of the filter', () => {
  const choices = { status: 'Paid', futureChoice: 'Yes' };
  const filter = { date: { title: 'Today' }, ...choices };
  const chosen = after({ type: voucher.VOUCHERS_LIST_UPDATE_FILTER, payload: { filter } });
  expect(chosen.filter).toEqual({ ...filter, branchId: null });
  const update = companies.UPDATE_COMPANY_FINANCIAL_YEAR_SUCCESS;
  expect(voucherReducer(chosen, { type: update, payload: {} })).toBe(chosen);

  const changed = voucherReducer(chosen, settings('2022-03-31T18:30:00.000Z', '2023-03-31T18:29:59.999Z'));
  expect(changed.filter).toMatchObject({ date: { title: 'Custom Date Range' }, ...choices });
});

test('the overview contains only voucher types that the app knows', () => {
  const rows = ['schallan', 'credit_note', 'barter'].map((_id) => ({ _id }));
  const { voucherList } = after({ type: voucher.VOUCHER_LIST_SUCCESS, payload: rows });
  expect(voucherList.map(({ _id }) => _id)).toEqual(['schallan', 'credit_note']);
});

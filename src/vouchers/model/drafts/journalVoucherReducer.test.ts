import { expect, test } from 'vitest';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { journalVoucherReducer } from './journalVoucherReducer';

const { journalVoucher: types } = ActionTypes;

const action = (constant: string, payload?: unknown) => ({ type: typeForVoucher(constant, 'JOURNAL'), payload });
const after = (...sent: ReturnType<typeof action>[]) =>
  sent.reduce(journalVoucherReducer, journalVoucherReducer(undefined, { type: 'start' }));

const add = (key: string, debitAmount: number | string, creditAmount: number | string) =>
  action(types.ADD_ITEM_TO_LIST, { item: { key, debitAmount, creditAmount } });

test.each([
  {
    name: 'typed amounts are added to the paisa',
    lines: [add('_0_', '100.10', 0), add('_1_', 200.2, 0)],
    totals: [300.3, 0],
  },
  {
    name: 'a changed line takes its own place',
    lines: [add('_0_', 500, 0), add('_1_', 0, 500), add('_0_', 0, 300)],
    totals: [0, 800],
  },
])('$name', ({ lines, totals }) => {
  const { accountList, debitTotalAmount, creditTotalAmount } = after(...lines);
  expect([debitTotalAmount, creditTotalAmount]).toEqual(totals);
  expect(accountList.map(({ key }) => key)).toEqual(['_0_', '_1_']);
});

test('clearing the details keeps the lines, saving the journal empties the draft', () => {
  const supplierDetails = { supplierInvoiceNo: '7', supplierInvoiceDate: '2024-05-01' };
  const details = action(types.ADD_VOUCHER_DETAILS, { voucherDetails: { voucherNo: '12' }, supplierDetails });
  const composed = [details, add('_0_', 500, 0)];
  expect(after(...composed)).toMatchObject({ ...supplierDetails, voucherDetails: { voucherNo: '12' } });
  expect(after(...composed, action(types.CLEAR_VOUCHER_DETAILS))).toEqual(after(add('_0_', 500, 0)));
  expect(after(...composed, action(types.VOUCHER_SAVE_SUCCESS))).toEqual(after());
});

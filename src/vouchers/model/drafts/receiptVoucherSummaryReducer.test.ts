import { beforeEach, expect, test, vi } from 'vitest';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { paymentsVoucherSummaryReducer } from './paymentsVoucherSummaryReducer';
import { receiptVoucherSummaryReducer } from './receiptVoucherSummaryReducer';

const { addReceiptPaymentVoucherSummary: types } = ActionTypes;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-07-15T06:00:00Z') });
  return () => vi.useRealTimers();
});

const receipt = (constant: string, payload?: unknown) => ({ type: typeForVoucher(constant, 'RECEIPT'), payload });
const payment = (constant: string, payload?: unknown) => ({ type: typeForVoucher(constant, 'PAYMENT'), payload });

type Sent = ReturnType<typeof receipt> | ReturnType<typeof payment>;
const after = (...sent: Sent[]) =>
  sent.reduce(receiptVoucherSummaryReducer, receiptVoucherSummaryReducer(undefined, { type: 'start' }));
const afterPayment = (...sent: Sent[]) =>
  sent.reduce(paymentsVoucherSummaryReducer, paymentsVoucherSummaryReducer(undefined, { type: 'start' }));

const settled = (amount: number | string, isDebit = true) => ({ amount, isDebit, refAccountId: 'a1' });
const onAccount = (id: string, amountPaid: number | string) => ({ account: { id }, amountPaid });

const particulars = [
  receipt(types.ADD_VOUCHER_LIST, [settled(1000), settled(200, false)]),
  receipt(types.ADD_ON_ACCOUNT, { onAccount: [onAccount('a1', '50')] }),
  receipt(types.ADD_AGAINST_VOUCHER, { againstVoucher: [{ account: { id: 'a1' }, amount: 800, voucherList: [] }] }),
  receipt(types.ADD_ACCOUNT_LIST, { refAccountId: 'a1', adjustmentMethod: 'onAccount', amount: 50 }),
];

test.each([
  { name: 'settled vouchers and amounts on account add up', sent: particulars, total: 850 },
  { name: 'the total is rounded', sent: [receipt(types.ADD_VOUCHER_LIST, [settled(0.1), settled('0.2')])], total: 0.3 },
  {
    name: 'an amount on account is removed',
    sent: [...particulars, receipt(types.REMOVE_ADD_ON_ACCOUNT, { id: 'a1' })],
    total: 800,
  },
  { name: 'all amounts on account are removed', sent: [...particulars, receipt(types.CLEAR_ON_ACCOUNT)], total: 800 },
  { name: 'the settled vouchers are removed', sent: [...particulars, receipt(types.CLEAR_VOUCHER_LIST)], total: 50 },
])('$name', ({ sent, total }) => {
  expect(after(...sent).billFinalAmount).toBe(total);
});

test('a payment adds credits and subtracts debits, and ignores actions of the receipt', () => {
  const sent = [
    payment(types.ADD_VOUCHER_LIST, [settled(1000), settled(200, false)]),
    payment(types.ADD_ON_ACCOUNT, { onAccount: [onAccount('a1', 50)] }),
  ];
  expect(afterPayment(...sent, ...particulars)).toMatchObject({ billFinalAmount: -750, type: 'payment' });
  expect(after(...sent)).toEqual(after());
  const clear = { type: 'CLEAR_ALL_VOUCHERS_SUMMARY', payload: undefined } as unknown as Sent;
  expect([after(...particulars, clear), afterPayment(...sent, clear)]).toEqual([after(), afterPayment()]);
});

const kavya = { id: 'p1', name: 'Kavya Stores' };

test('choosing another party removes the particulars, choosing the same one again keeps them', () => {
  const composed = [receipt(types.ADD_PARTY_DETAILS, { partyDetails: kavya }), ...particulars];
  const again = receipt(types.ADD_PARTY_DETAILS, { partyDetails: { ...kavya, city: 'Pune' } });
  expect(after(...composed, again)).toMatchObject({ billFinalAmount: 850, party: { city: 'Pune' } });

  const other = receipt(types.ADD_PARTY_DETAILS, { partyDetails: { id: 'p2' } });
  expect(after(...composed, other)).toEqual({ ...after(), party: { id: 'p2' } });
});

const cheque = { receivedAmount: 850, transactionType: 'Cheque', transactionRefNo: '004512', receivedFrom: 'Kavya' };

test.each([
  { key: 'cheque', stored: { ...cheque, date: '2024-07-15T06:00:00.000Z' } },
  { key: 'cash-deposit', stored: { receivedAmount: 850, transactionType: 'Cheque' } },
])('the transaction of a $key', ({ key, stored }) => {
  const draft = after(receipt(types.ADD_TRANSACTION_DETAILS, { transactionDetails: { ...cheque, key } }));
  expect(draft).toMatchObject({ paymentMethod: 'Cheque' });
  expect(draft.transaction).toEqual(stored);
});

const accountLine = (adjustmentMethod: string, amount: number) => ({ refAccountId: 'a1', adjustmentMethod, amount });

test('an account has one line for each method, however a saved line spells the method', () => {
  const sent = [accountLine('On Account', 100), accountLine('againstVoucher', 70), accountLine('onAccount', 150)];
  const lines = sent.map((line) => receipt(types.ADD_ACCOUNT_LIST, line));
  const against = accountLine('againstVoucher', 70);
  expect(after(...lines).accountList).toEqual([accountLine('On Account', 150), against]);
  const removal = receipt(types.REMOVE_ACCOUNT_FROM_ACCOUNT_LIST, accountLine('onAccount', 0));
  expect(after(...lines, removal).accountList).toEqual([against]);
});

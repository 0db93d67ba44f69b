import { expect, test } from 'vitest';
import { ActionTypes, typeForVoucher } from '@/services/ActionTypes';
import { recordingStore } from '@/services/testing/recordingStore';
import { paymentsVoucherSummaryReducer } from '../../model/drafts/paymentsVoucherSummaryReducer';
import { receiptVoucherSummaryReducer } from '../../model/drafts/receiptVoucherSummaryReducer';
import type { SettlementKey } from '../../model/voucherConfigurator';
import { addReceiptVoucherActions } from './addReceiptVoucherActions';
import { askForAmount } from './askForAmount';
import { openVouchersOf, unrecordedVouchersOf } from './openVouchers';
import { removeParticular, storeForAccount, storeParticular } from './particulars';
import { receiptActions } from './receiptActions';
import { receiptReducer } from './receiptReducer';
import { getAmountLeftToBeRecorded, getPrefilledAmount } from './settledVouchers';

const { receipt, addReceiptPaymentVoucherSummary } = ActionTypes;

const kavya = { id: 'a1', name: 'Kavya Stores' };
const anand = { id: 'a2', name: 'Anand Mills' };
const invoice = { id: 'v1', voucherNo: 'SA-1', type: 'sales', issueDate: '2024-07-15', dueAmount: 300, isDebit: true };
const creditNote = { ...invoice, id: 'v2', voucherNo: 'CN-1', type: 'credit_note', dueAmount: 50, isDebit: false };

const openSettlement = () =>
  recordingStore({
    receipt: receiptReducer,
    receiptVoucherSummary: receiptVoucherSummaryReducer,
    paymentsVoucherSummary: paymentsVoucherSummaryReducer,
  });

const particular = { voucherType: 'RECEIPT' as const, account: kavya, description: '' };
const onAccount = { ...particular, method: 'onAccount' as const };
const against = { ...particular, method: 'againstVoucher' as const };

test('a receipt books each particular on its account, and sets a credit note off against the invoices', () => {
  const { dispatch, getState } = openSettlement();
  dispatch(storeParticular({ ...onAccount, amountPaid: '33.40' }));
  dispatch(addReceiptVoucherActions.addRecordedVouchers({ ...invoice, amount: 150.1 }));
  dispatch(addReceiptVoucherActions.addRecordedVouchers({ ...creditNote, amount: 50 }));
  dispatch(storeParticular({ ...against, amountPaid: '100.10' }));
  const settled = { refAccountId: 'a1', date: '2024-07-15' };
  expect(getState().receiptVoucherSummary).toMatchObject({
    billFinalAmount: 133.5,
    accountList: [
      { adjustmentMethod: 'onAccount', amount: 33.4, refAccountId: 'a1' },
      { adjustmentMethod: 'againstVoucher', amount: 100.1, refAccountId: 'a1' },
    ],
    voucherList: [
      { ...settled, refVoucherId: 'v1', refVoucherType: 'sales', amount: 150.1, isDebit: true },
      { ...settled, refVoucherId: 'v2', refVoucherType: 'credit_note', amount: 50, isDebit: false },
    ],
  });

  // The user changes the payer, and removes the particular that settled the vouchers.
  dispatch(storeParticular({ ...onAccount, account: anand, amountPaid: '40', index: 0 }));
  dispatch(removeParticular(against));
  const { billFinalAmount, accountList, voucherList } = getState().receiptVoucherSummary;
  expect([billFinalAmount, voucherList, accountList.map(({ refAccountId }) => refAccountId)]).toEqual([40, [], ['a2']]);
});

test('an amount stored for an account replaces the one stored for it before', () => {
  const { dispatch, getState } = openSettlement();
  dispatch(storeForAccount({ ...onAccount, account: anand, amountPaid: '40' }));
  dispatch(storeForAccount({ ...onAccount, amountPaid: '500' }));
  dispatch(storeForAccount({ ...onAccount, amountPaid: '300', description: 'Advance' }));
  const { billFinalAmount, accountList, onAccount: entries } = getState().receiptVoucherSummary;
  expect([billFinalAmount, accountList.map(({ amount }) => amount)]).toEqual([340, [40, 300]]);
  expect(entries.map(({ amountPaid, description }) => [amountPaid, description])).toEqual([
    ['40', ''],
    ['300', 'Advance'],
  ]);
});

test('vouchers settled by a saved receipt are offered again while the receipt is being changed', () => {
  const { dispatch, getState } = openSettlement();
  const rows = (select: ReturnType<typeof openVouchersOf>) =>
    select(getState()).map(({ voucherNo, dueAmount }) => [voucherNo, dueAmount]);
  const { id, ...saved } = { ...invoice, refVoucherId: 'v1', refAccountId: 'a1', amount: 100 };
  dispatch({ type: receipt.ADD_ALL_RECORDED_VOUCHER, payload: { recorded: [saved] } });
  dispatch(addReceiptVoucherActions.addRecordedVouchers(saved));
  // The backend has already deducted the receipt from the invoice's due amount.
  const response = { data: { statement: [{ ...invoice, id, dueAmount: 200 }, creditNote] }, totalPages: 1 };
  dispatch({ type: receipt.ACOCUNTS_AMOUNT_AGAINST_VOUCHER, payload: { response, clear: true } });
  expect(rows(unrecordedVouchersOf('a1'))).toEqual([['CN-1', 50]]);

  dispatch(receiptActions.removeRecordedVoucher(saved));
  expect(rows(unrecordedVouchersOf('a1'))).toEqual([
    ['SA-1', 300],
    ['CN-1', 50],
  ]);
  // After the draft has been emptied, the next receipt or payment starts with an empty list.
  dispatch({ type: typeForVoucher(addReceiptPaymentVoucherSummary.CLEAR_ALL_VOUCHER_SUMMARY, 'PAYMENT') });
  expect(rows(openVouchersOf('a1'))).toEqual([]);
});

test('a recorded voucher opens with its own amount, and with what another phone has left due', () => {
  const { dispatch, actions } = openSettlement();
  dispatch(addReceiptVoucherActions.addRecordedVouchers({ ...invoice, amount: 250 }));
  const response = { data: { statement: [{ ...invoice, dueAmount: 100 }] }, totalPages: 1 };
  dispatch({ type: receipt.ACOCUNTS_AMOUNT_AGAINST_VOUCHER, payload: { response, clear: true } });
  dispatch(askForAmount({ voucher: invoice, voucherType: 'RECEIPT', amountLeft: 0 }));
  expect(actions.at(-1)?.payload).toMatchObject({
    voucherData: { amount: 250, dueAmount: 100 },
    amtLeftToBeRecorded: 250,
    editMode: true,
  });
});

test.each<[SettlementKey, string | number, number, boolean, number]>([
  ['RECEIPT', '100.10', 33.4, true, 66.7],
  ['RECEIPT', '100', 33.4, false, 133.4],
  ['PAYMENT', 300, 300, false, 0],
  ['PAYMENT', '', 0.3, false, -0.3],
])('a %s of %s with %d settled (isDebit %s) leaves %d', (voucherType, receivedAmount, amount, isDebit, left) => {
  expect(getAmountLeftToBeRecorded(voucherType, { receivedAmount }, [{ amount, isDebit }])).toBe(left);
});

test.each([
  [1000, 400, '400.00'],
  [300, 500, '300'],
  [300, 0, '300'],
  // The user has not entered the amount paid yet. It will become the sum of the settled vouchers.
  [300, -200, '300'],
])('for a voucher with %d due and %d left to settle, the proposed amount is %s', (dueAmount, left, offered) => {
  expect(getPrefilledAmount('RECEIPT', { dueAmount, isDebit: true }, left)).toBe(offered);
});

test('a credit note is set off as a whole, however little was paid', () => {
  expect(getPrefilledAmount('RECEIPT', { dueAmount: 300, isDebit: false }, 50)).toBe('300');
});

import { expect, test } from 'vitest';
import { companiesAccountsReducer } from '@/company/companiesAccountsReducer';
import { ActionTypes } from '@/services/ActionTypes';
import { recordingStore } from '@/services/testing/recordingStore';
import { receiptVoucherSummaryReducer } from '../../model/drafts/receiptVoucherSummaryReducer';
import { addReceiptVoucherActions } from './addReceiptVoucherActions';
import { storeTransaction } from './storeTransaction';

const accounts = { Cash: 'cash-in-hand', 'Bank Account': 'bank-accounts', 'City Bank': 'bank-accounts' };
const methods = { Cash: 'cash-deposit', UPI: 'upi', Cheque: 'cheque' };

test.each<[from: keyof typeof accounts, chosen: (keyof typeof methods)[], to: string]>([
  ['Cash', ['Cash'], 'Cash'],
  ['Cash', ['UPI'], 'City Bank'],
  ['Cash', ['UPI', 'Cheque', 'Cash'], 'Cash'],
  ['Bank Account', ['Cheque'], 'Bank Account'],
  ['Bank Account', ['UPI', 'Cash'], 'Cash'],
  ['City Bank', ['Cash'], 'City Bank'],
])('a receipt booked to %s, with the methods %j chosen in turn, ends up booked to %s', (from, chosen, to) => {
  const { dispatch, getState } = recordingStore({
    companiesAccounts: companiesAccountsReducer,
    receiptVoucherSummary: receiptVoucherSummaryReducer,
  });
  for (const accountType of ['cash-in-hand', 'bank-accounts']) {
    const names = Object.entries(accounts).filter(([, type]) => type === accountType);
    // The shop uses the City Bank, not the account that every company starts with.
    const data = names.map(([name]) => ({ id: name, name, debitAmount: name === 'City Bank' ? 500 : 0 })) as never;
    dispatch({ type: ActionTypes.companiesAccounts.UPDATE_COMPANY_ACCOUNT_FOR_TYPE, payload: { accountType, data } });
  }
  const voucherType = 'RECEIPT';
  const voucherDetails = { accountType: { id: from, name: from } };
  dispatch(addReceiptVoucherActions.addVoucherDetails({ voucherType, voucherDetails }));
  for (const transactionType of chosen) {
    dispatch(storeTransaction({ voucherType, transaction: { transactionType, key: methods[transactionType] } }));
  }
  expect(getState().receiptVoucherSummary.voucherDetails.accountType?.name).toBe(to);
});

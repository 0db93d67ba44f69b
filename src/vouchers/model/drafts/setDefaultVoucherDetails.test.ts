import { expect, test } from 'vitest';
import { companiesAccountsReducer } from '@/company/companiesAccountsReducer';
import { fakeBackend, noNetwork } from '../testing/fakeBackend';
import { openStore } from '../testing/openStore';
import { clearDraft } from './clearDraft';
import { addPurchaseSalesVoucherActions } from './purchaseSalesVoucherActions';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';
import { receiptVoucherSummaryReducer } from './receiptVoucherSummaryReducer';
import { setDefaultVoucherDetails } from './setDefaultVoucherDetails';

const branch = { id: 'b1', name: 'Main', gstBusinessType: 'regular', state: 'Goa' };
const sales = { id: 'a1', name: 'Sales Account', path: 'sales', accountGroupName: 'Sales Accounts' };
const bank = { ...sales, id: 'a2', name: 'City Bank' };
const cash = { ...sales, id: 'a3', name: 'Cash' };

const openVouchers = () => {
  const { dispatch, getState } = openStore({
    companiesAccounts: companiesAccountsReducer,
    purchaseVoucherSummary: purchaseVoucherSummaryReducer,
    receiptVoucherSummary: receiptVoucherSummaryReducer,
  });
  return {
    dispatch,
    sale: () => getState().purchaseVoucherSummary.voucherDetails,
    receipt: () => getState().receiptVoucherSummary.voucherDetails,
  };
};

const online = ({ url }: { url: string }) => {
  if (url.endsWith('/i-branches')) return [branch];
  if (url.includes('bank-accounts')) return [bank];
  return url.includes('cash-in-hand') ? [cash] : [sales];
};

test('a new voucher gets its default details once they are loaded, and keeps what the user has chosen', async () => {
  fakeBackend(online);
  const { dispatch, sale, receipt } = openVouchers();
  const filled = dispatch(setDefaultVoucherDetails('SALES'));
  const issueDate = '2026-05-02T06:30:00.000Z';
  dispatch(addPurchaseSalesVoucherActions.addVoucherDetails({ voucherType: 'SALES', voucherDetails: { issueDate } }));
  expect(await filled).toEqual({ reply: undefined });
  expect(sale()).toEqual({ voucherNo: '#Autogenrated', issueDate, branch, accountType: sales });

  await dispatch(setDefaultVoucherDetails('RECEIPT'));
  expect(receipt().accountType).toEqual(cash);
});

test('without a network filling in the details fails, and the next try succeeds', async () => {
  fakeBackend(() => noNetwork);
  const { dispatch, sale } = openVouchers();
  expect((await dispatch(setDefaultVoucherDetails('SALES'))).failure).toBeTruthy();
  fakeBackend(online);
  await dispatch(setDefaultVoucherDetails('SALES'));
  expect(sale().branch).toEqual(branch);
});

test('details that arrive late are not filled into a voucher that was opened meanwhile', async () => {
  fakeBackend(online);
  const { dispatch, sale } = openVouchers();
  const filled = dispatch(setDefaultVoucherDetails('SALES'));
  dispatch(clearDraft('SALES'));
  await filled;
  expect(sale()).toEqual({});
});

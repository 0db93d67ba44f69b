import { expect, test } from 'vitest';
import { companiesAccountsReducer } from '@/company/companiesAccountsReducer';
import { ActionTypes } from '@/services/ActionTypes';
import { openStore } from '../testing/openStore';
import { purchaseVoucherSummaryReducer } from './purchaseVoucherSummaryReducer';
import { addPurchaseSalesVoucherActions } from './purchaseSalesVoucherActions';
import { setDefaultVoucherDetails } from './setDefaultVoucherDetails';

test('a new voucher gets its details once branches and accounts have come, and keeps what was chosen before', () => {
  const { dispatch, getState } = openStore({
    companiesAccounts: companiesAccountsReducer,
    purchaseVoucherSummary: purchaseVoucherSummaryReducer,
  });
  const details = () => getState().purchaseVoucherSummary.voucherDetails;
  const branch = { id: 'b1', name: 'Main', gstBusinessType: 'regular', state: 'Goa' };
  dispatch({ type: ActionTypes.companies.BRANCHES_LIST_SUCCESS, payload: [branch] as never });
  dispatch(setDefaultVoucherDetails('SALES'));
  expect(details()).toEqual({});

  const issueDate = '2026-05-02T06:30:00.000Z';
  dispatch(addPurchaseSalesVoucherActions.addVoucherDetails({ voucherType: 'SALES', voucherDetails: { issueDate } }));
  const account = { id: 'a1', name: 'Sales Account', path: 'sales' };
  dispatch({
    type: ActionTypes.companiesAccounts.UPDATE_COMPANY_ACCOUNT_FOR_TYPE,
    payload: { accountType: 'sales-accounts', data: [account] as never },
  });
  dispatch(setDefaultVoucherDetails('SALES'));
  expect(details()).toEqual({
    voucherNo: '#Autogenrated',
    issueDate,
    branch,
    accountType: { ...account, accountGroupName: '' },
  });
});

import { connectScreen } from '@/screen/connectScreen';
import { ActionTypes } from '@/services/ActionTypes';
import { reportsActions } from '../reportsActions';
import { GroupScreen } from './GroupScreen';

export const BalanceSheetDetails = connectScreen(({ balanceSheet, balanceSheetDetails }) => ({
  statement: balanceSheet,
  opened: balanceSheetDetails,
  fetchGroup: reportsActions.fetchBalanceSheetDetails,
  dateType: ActionTypes.reports.BALANCE_SHEET_DATE,
  totalPrefix: 'Rs.',
}))(GroupScreen);

import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import { ActionTypes } from '@/services/ActionTypes';
import type { BalanceSheetState } from '../statementReducers';
import { reportsActions } from '../reportsActions';
import { StatementSidesScreen } from './StatementSidesScreen';

const { reports } = ActionTypes;

const sidesOf = ({ liabilities, totalLiabilities, assets, totalAssets }: BalanceSheetState) => [
  { title: AppStrings.liabilities, sections: [{ groups: liabilities, total: totalLiabilities }] },
  { title: AppStrings.assets, sections: [{ groups: assets, total: totalAssets }] },
];

/** What the company owns and owes at the end of the period. */
export const BalanceSheetScreen = connectScreen(({ balanceSheet }) => ({
  statement: balanceSheet,
  sidesOf,
  fetchList: reportsActions.fetchBalanceSheetList,
  dateType: reports.BALANCE_SHEET_DATE,
  openType: reports.BALANCE_SHEET_DETAILS_SUCCESS,
  openRoute: 'BalanceSheetDetails' as const,
}))(StatementSidesScreen<BalanceSheetState>);

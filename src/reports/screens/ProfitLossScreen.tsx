import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import { ActionTypes } from '@/services/ActionTypes';
import type { ProfitOrLossState } from '../statementReducers';
import { reportsActions } from '../reportsActions';
import { StatementSidesScreen } from './StatementSidesScreen';

const { reports } = ActionTypes;

const sidesOf = (statement: ProfitOrLossState) => [
  {
    title: AppStrings.expense,
    sections: [
      { groups: statement.directExpenses, total: statement.directExpensesTotal },
      { groups: statement.indirectExpenses, total: statement.indirectExpensesTotal },
    ],
  },
  {
    title: AppStrings.revenue,
    sections: [
      { groups: statement.directRevenues, total: statement.directRevenuesTotal },
      { groups: statement.indirectRevenues, total: statement.indirectRevenuesTotal },
    ],
  },
];

const resultOf = ({ netProfitOrLoss }: ProfitOrLossState) => netProfitOrLoss;

/** The expenses and the revenue of the period. */
export const ProfitLossScreen = connectScreen(({ profitOrLoss }) => ({
  statement: profitOrLoss,
  sidesOf,
  resultOf,
  fetchList: reportsActions.fetchProfitLossList,
  dateType: reports.PROFIT_OR_LOSS_DATE,
  openType: reports.PROFIT_LOSS_DETAILS_SUCCESS,
  openRoute: 'ProfitLossDetailScreen' as const,
}))(StatementSidesScreen<ProfitOrLossState>);

import type { Navigation } from '@/navigation/types';
import type { ActionTypes } from '@/services/ActionTypes';
import type { Callbacks, Task } from '@/services/task';
import type { DateRange } from '@/utils/timeFilter';
import { type StatementSide, StatementSides } from '../components/StatementSides';
import type { FinancialStatement } from '../financialStatement';
import type { AccountGroupNode } from '../types';
import { type StatementProps, StatementScreen } from './StatementScreen';

export interface SidesProps<Statement extends FinancialStatement> extends StatementProps {
  navigation: Navigation<{ title: string }>;
  statement: Statement;
  sidesOf: (statement: Statement) => StatementSide[];
  /** The net profit or loss, for a statement that shows it separately. */
  resultOf?: (statement: Statement) => AccountGroupNode;
  fetchList: (request: DateRange & Callbacks) => Task;
  /** Opening a group dispatches `openType` to store it, and then shows the screen `openRoute` with its entries. */
  openType: (typeof ActionTypes.reports)['BALANCE_SHEET_DETAILS_SUCCESS' | 'PROFIT_LOSS_DETAILS_SUCCESS'];
  openRoute: 'BalanceSheetDetails' | 'ProfitLossDetailScreen';
}

/** Shows the balance sheet, or profit and loss. `sidesOf` provides the contents of its two tabs. */
export class StatementSidesScreen<Statement extends FinancialStatement> extends StatementScreen<SidesProps<Statement>> {
  override componentDidMount() {
    super.componentDidMount();
    this.reload();
  }

  override render() {
    const { statement, sidesOf, resultOf } = this.props;
    return this.renderStatement(
      this.getNavigationParam('title'),
      <StatementSides
        failure={this.state.failure}
        hasFigures={this.hasFigures()}
        isRefreshing={statement.isLoading}
        onOpen={this.open}
        onRefresh={this.reload}
        result={resultOf?.(statement)}
        sides={sidesOf(statement)}
      />,
    );
  }

  protected override fetch(request: DateRange & Callbacks) {
    return this.props.fetchList(request);
  }

  private open = (group: AccountGroupNode, side: string) => {
    const { dispatch, navigation, openType, openRoute } = this.props;
    dispatch({ type: openType, payload: group });
    navigation.navigate(openRoute, { title: group.accountGroup, mainHeader: side, titlePath: group.path });
  };
}

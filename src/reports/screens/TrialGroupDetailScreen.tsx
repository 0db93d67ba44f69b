import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { ActionTypes } from '@/services/ActionTypes';
import type { Callbacks } from '@/services/task';
import type { DateRange } from '@/utils/timeFilter';
import { DrCrRow } from '../components/DrCrRow';
import { ReportHeader } from '../components/ReportHeader';
import { ReportTable } from '../components/ReportTable';
import { groupHeader } from '../reportCatalogue';
import { reportsActions } from '../reportsActions';
import { datesOf, periodOfGroup } from '../timePeriod';
import type { TrialAccounts } from '../trialAccountsReducer';
import type { TrialBalanceState } from '../statementReducers';
import type { TrialBalanceGroup, TrialGroupRow } from '../types';
import { type StatementProps, StatementScreen } from './StatementScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    TrialGroupDetailScreen: { title: string; path: string };
  }
}

interface Props extends StatementProps {
  navigation: ScreenProps<'TrialGroupDetailScreen'>['navigation'];
  statement: TrialBalanceState;
  trialAccounts: TrialAccounts;
}

const nameOf = ({ account, accountGroup }: TrialGroupRow) => account?.name ?? accountGroup;

class Screen extends StatementScreen<Props> {
  /**
   * The trial balance that the rows were last requested for. After it has been reloaded, the rows are requested again.
   */
  private rowsRequestedFor?: TrialBalanceGroup[];

  override componentDidMount() {
    super.componentDidMount();
    this.loadRows();
  }

  override componentDidUpdate() {
    super.componentDidUpdate();
    this.loadRows();
  }

  override render() {
    const rows = this.hasFigures() ? this.rows() : undefined;
    const { failure } = this.state;
    return this.renderStatement(
      this.getNavigationParam('title'),
      <>
        <ReportHeader titles={groupHeader} />
        <ReportTable
          data={rows?.transactions.filter(nameOf)}
          failure={failure}
          isRefreshing={!rows && failure === undefined}
          onRetry={this.retry}
          renderItem={this.renderRow}
        />
        {rows && <DrCrRow credit={rows.totalCredit} debit={rows.totalDebit} fixed name={AppStrings.total} />}
      </>,
    );
  }

  protected override fetch(request: DateRange & Callbacks) {
    return reportsActions.fetchTrialBalanceList(request);
  }

  private rows = () => this.props.trialAccounts[this.getNavigationParam('path')];

  /** The trial balance includes the rows of its own groups. For groups within those, the rows are loaded here. */
  private loadRows = () => {
    const { dispatch, statement } = this.props;
    if (this.rows() || !this.hasFigures() || this.rowsRequestedFor === statement.transactions) return;
    this.rowsRequestedFor = statement.transactions;
    dispatch(
      reportsActions.fetchTrialBalanceAccounts({
        path: this.getNavigationParam('path'),
        ...datesOf(statement.date),
        onFailure: (failure) => this.setState({ failure }),
      }),
    );
  };

  private retry = () => {
    this.rowsRequestedFor = undefined;
    this.setState({ failure: undefined });
  };

  private renderRow = ({ item }: { item: TrialGroupRow }) => (
    <DrCrRow
      credit={item.totalCredit}
      debit={item.totalDebit}
      name={nameOf(item)}
      onPress={item.isEmpty ? undefined : () => this.open(item)}
    />
  );

  private open(row: TrialGroupRow) {
    const { navigation, statement } = this.props;
    const title = nameOf(row);
    if (row.account) {
      const date = periodOfGroup(this.getNavigationParam('path'), statement.date);
      navigation.navigate('MonthlyBalanceSummary', { title, accountId: row.account.id, date });
    } else {
      navigation.navigate('TrialGroupDetailScreen', { title, path: row.path });
    }
  }
}

/**
 * Lists the groups and accounts within a group of the trial balance. A tap opens a group in the same way, or the
 * monthly balances of an account.
 */
export const TrialGroupDetailScreen = connectScreen(({ trialBalance, trialAccounts }) => ({
  statement: trialBalance,
  trialAccounts,
  dateType: ActionTypes.reports.TRIAL_BALANCE_DATE,
}))(Screen);

import { StyleSheet, View } from 'react-native';
import { selectedCompanyName } from '@/company/selectedCompanyName';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { ActionTypes } from '@/services/ActionTypes';
import type { Callbacks } from '@/services/task';
import { PeriodButton } from '@/ui/filters/PeriodBar';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { DateRange } from '@/utils/timeFilter';
import { DrCrRow } from '../components/DrCrRow';
import { ReportHeader } from '../components/ReportHeader';
import { ReportTable } from '../components/ReportTable';
import { trialBalanceHeader } from '../reportCatalogue';
import { reportsActions } from '../reportsActions';
import { periodText } from '../timePeriod';
import type { TrialBalanceState } from '../statementReducers';
import type { TrialBalanceGroup } from '../types';
import { type StatementProps, StatementScreen } from './StatementScreen';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    TrialBalanceScreen: { title: string };
  }
}

interface Props extends StatementProps {
  navigation: ScreenProps<'TrialBalanceScreen'>['navigation'];
  statement: TrialBalanceState;
  companyName: string;
}

class Screen extends StatementScreen<Props> {
  override componentDidMount() {
    super.componentDidMount();
    this.reload();
  }

  override render() {
    const { statement, companyName } = this.props;
    const { transactions, totalDebit, totalCredit, isLoading } = statement;
    const hasFigures = this.hasFigures();
    return this.renderScreen(
      this.getNavigationParam('title'),
      <>
        <View style={styles.heading}>
          <TextLabel style={styles.company} text={companyName} />
          <PeriodButton onPress={this.openPeriods} period={periodText(statement.date)} />
        </View>
        <ReportHeader titles={trialBalanceHeader} />
        <ReportTable
          data={hasFigures ? transactions.filter(({ accountGroup }) => accountGroup) : []}
          enableRefresh
          failure={this.state.failure}
          footerComponent={hasFigures ? this.renderDifference : undefined}
          isRefreshing={isLoading}
          onRefresh={this.reload}
          onRetry={this.reload}
          renderItem={this.renderGroup}
        />
        {hasFigures && <DrCrRow credit={totalCredit} debit={totalDebit} fixed name={AppStrings.Total} />}
      </>,
    );
  }

  protected override fetch(request: DateRange & Callbacks) {
    return reportsActions.fetchTrialBalanceList(request);
  }

  private renderGroup = ({ item }: { item: TrialBalanceGroup }) => (
    <DrCrRow
      credit={item.totalCredit}
      debit={item.totalDebit}
      name={item.accountGroup}
      onPress={() =>
        this.props.navigation.navigate('TrialGroupDetailScreen', { title: item.accountGroup, path: item.path })
      }
    />
  );

  /**
   * If the opening balances don't match, this row adds the difference to the smaller side, so that both totals agree.
   */
  private renderDifference = () => {
    const { openingBalanceDiff } = this.props.statement;
    return (
      <DrCrRow
        credit={Math.max(-openingBalanceDiff, 0)}
        debit={Math.max(openingBalanceDiff, 0)}
        disabled
        name={AppStrings.differenceInOpeningBalances}
      />
    );
  };
}

/** Lists all account groups with their debit and credit. Both columns add up to the same total. */
export const TrialBalanceScreen = connectScreen((state) => ({
  statement: state.trialBalance,
  companyName: selectedCompanyName(state),
  dateType: ActionTypes.reports.TRIAL_BALANCE_DATE,
}))(Screen);

const styles = StyleSheet.create({
  heading: { alignItems: 'center', paddingTop: 10, paddingHorizontal: AppTheme.edge, backgroundColor: AppColors.white },
  company: {
    color: AppColors.black,
    fontFamily: AppTheme.appMediumFont,
    fontSize: AppTheme.extraLargeTextSize,
    textAlign: 'center',
  },
});

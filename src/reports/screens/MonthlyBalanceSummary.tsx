import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { AppTheme } from '@/ui/theme/AppTheme';
import { balanceText } from '@/utils/format';
import { BalanceCell, DrCrAmountCell } from '../components/DrCrAmountCell';
import { ReportCell } from '../components/ReportCell';
import { ReportHeader, ReportHeaderCell } from '../components/ReportHeader';
import { reportStyles } from '../components/reportStyles';
import { ReportTable } from '../components/ReportTable';
import { ReportTableRow } from '../components/ReportTableRow';
import { monthlyBalanceHeader } from '../reportCatalogue';
import { reportsActions } from '../reportsActions';
import { datesOf, monthOf, reportRangeOf, type TimePeriod } from '../timePeriod';
import type { AccountYearBreakup, MonthBalance } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    MonthlyBalanceSummary: { title: string; accountId: string; date: TimePeriod };
  }
}

interface Props extends ScreenProps<'MonthlyBalanceSummary'> {
  dispatch: AppDispatch;
  breakup: Partial<AccountYearBreakup>;
}

interface State extends ScreenState {
  failure?: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: true };

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  protected override onReturn = () => this.loadMissing();

  override render() {
    const { navigation, breakup } = this.props;
    const { isLoading, failure } = this.state;
    const { openingBalance = 0, closingBalance = 0, totalDebit = 0, totalCredit = 0, months } = breakup;
    return (
      <View style={styles.screen}>
        <HeaderBar enableBackButton navigation={navigation} title={this.getNavigationParam('title')} />
        {months && (
          <View style={styles.balances}>
            <Balance amount={openingBalance} name={AppStrings.openingBalance} />
            <Balance amount={closingBalance} name={AppStrings.closingBalance} />
          </View>
        )}
        <ReportHeader titles={monthlyBalanceHeader} />
        <ReportTable
          data={months}
          failure={failure}
          isRefreshing={isLoading}
          onRetry={this.load}
          renderItem={this.renderMonth}
        />
        {months && (
          <MonthRow
            closingBalance={closingBalance}
            credit={totalCredit}
            debit={totalDebit}
            fixed
            name={AppStrings.total}
          />
        )}
      </View>
    );
  }

  /** Changing a voucher on a screen above this one clears the months. They are then loaded again. */
  private loadMissing = () => {
    if (!this.props.breakup.months && !this.state.isLoading) this.load();
  };

  private load = () => {
    this.setState({ isLoading: true, failure: undefined });
    this.props.dispatch(
      reportsActions.fetchTrialBalanceMonthltReport({
        accountId: this.getNavigationParam('accountId'),
        ...datesOf(this.getNavigationParam('date')),
        onSuccess: this.hideLoader,
        onFailure: (failure) => this.setState({ isLoading: false, failure }),
      }),
    );
  };

  private renderMonth = ({ item }: { item: MonthBalance }) => (
    <MonthRow {...item} name={item.month.name} onPress={() => this.openMonth(item.month.name)} />
  );

  /** Opens the account statement with the vouchers of the month. */
  private openMonth = (name: string) =>
    this.props.dispatch(
      navigationActions.showAccountStatement({
        title: AppStrings.accountStatement,
        statementType: AppStrings.allAccounts,
        accountId: this.getNavigationParam('accountId'),
        accountName: this.getNavigationParam('title'),
        filter: { date: reportRangeOf(monthOf(name, this.getNavigationParam('date'))) },
      }),
    );
}

const Balance = ({ name, amount }: { name: string; amount: number }) => (
  <View>
    <ReportHeaderCell name={name} />
    <ReportCell name={`Rs.${balanceText(amount)}`} />
  </View>
);

interface MonthRowProps {
  name: string;
  debit: number;
  credit: number;
  closingBalance: number;
  fixed?: boolean;
  onPress?: () => void;
}

const MonthRow = ({ name, debit, credit, closingBalance, fixed, onPress }: MonthRowProps) => (
  <ReportTableRow fixed={fixed} onPress={onPress}>
    <ReportCell fixed={fixed} name={name} style={reportStyles.table30Width} />
    <DrCrAmountCell credit={credit} debit={debit} isNarrow style={reportStyles.table35Width} />
    <BalanceCell balance={closingBalance} style={reportStyles.table35Width} />
  </ReportTableRow>
);

/** Shows an account of the trial balance month by month. */
export const MonthlyBalanceSummary = connectScreen(({ trialMonthlyReport }) => ({ breakup: trialMonthlyReport }))(
  Screen,
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  balances: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 15,
  },
});

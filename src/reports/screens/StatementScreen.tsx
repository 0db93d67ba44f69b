import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenState } from '@/screen/BaseScreen';
import type { AnyScreenProps } from '@/screen/BaseTabScreen';
import type { ActionTypes } from '@/services/ActionTypes';
import type { AppDispatch } from '@/services/state';
import type { Callbacks, Task } from '@/services/task';
import { PeriodBar } from '@/ui/filters/PeriodBar';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import type { DateRange } from '@/utils/timeFilter';
import { hasFigures, type FinancialStatement } from '../financialStatement';
import { datesOf, periodText } from '../timePeriod';

type ReportTypes = typeof ActionTypes.reports;

export interface StatementProps extends AnyScreenProps {
  navigation: AnyScreenProps['navigation'] & Pick<Navigation, 'navigate'>;
  dispatch: AppDispatch;
  statement: FinancialStatement;
  /** The type of the action that changes the statement's period. */
  dateType: ReportTypes['BALANCE_SHEET_DATE' | 'PROFIT_OR_LOSS_DATE' | 'TRIAL_BALANCE_DATE'];
}

export interface StatementScreenState extends ScreenState {
  /** Why there are no figures. */
  failure?: string;
}

/**
 * Base class for the screens of the balance sheet, profit and loss, and the trial balance. All screens of a statement
 * share its period. When the period changes, the visible screen loads the new figures.
 */
export abstract class StatementScreen<
  Props extends StatementProps,
  State extends StatementScreenState = StatementScreenState,
> extends BaseScreen<Props, State> {
  /** The state for which the last load was started. Prevents a second load for the same state. */
  private requestedFor?: FinancialStatement;

  /** The task that loads what the screen shows. */
  protected abstract fetch(request: DateRange & Callbacks): Task;

  protected override onReturn = () => this.loadMissing();

  override componentDidUpdate() {
    this.loadMissing();
  }

  protected reload = () => {
    this.setState({ failure: undefined });
    const { dispatch, statement } = this.props;
    void dispatch(this.fetch({ ...datesOf(statement.date), onFailure: this.tellFailure }));
  };

  /** Whether the loaded figures belong to the period shown above them. */
  protected hasFigures = () => hasFigures(this.props.statement);

  protected renderStatement(title: string, content: ReactNode) {
    return this.renderScreen(
      title,
      <>
        <PeriodBar onPress={this.openPeriods} period={periodText(this.props.statement.date)} />
        {content}
      </>,
    );
  }

  protected renderScreen(title: string, content: ReactNode) {
    return (
      <View style={styles.screen}>
        <HeaderBar enableBackButton navigation={this.props.navigation} title={title} />
        {content}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  protected openPeriods = () => {
    const { dispatch, navigation, statement, dateType }: StatementProps = this.props;
    navigation.navigate('TimePeriodFilterScreen', {
      title: AppStrings.navSelectTimePeriod,
      date: statement.date,
      onGoBack: (period) => dispatch({ type: dateType, payload: period }),
    });
  };

  private loadMissing = () => {
    const { statement, navigation } = this.props;
    if (statement.requestedDate || statement === this.requestedFor || !navigation.isFocused()) return;
    this.requestedFor = statement;
    this.reload();
  };

  private tellFailure = (failure: string) => {
    // If figures were loaded before, they are shown again with their period, and a message is enough.
    if (this.props.statement.shownDate) this.showErrorUI(failure);
    else this.setState({ failure });
  };
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });

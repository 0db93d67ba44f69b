import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { DateTouchable } from '@/ui/fields/DateTouchable';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { RadioButton } from '@/ui/selection/RadioButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FinancialYearRange } from '@/utils/financialYear';
import { reportStyles } from '../components/reportStyles';
import { choosePeriod, periodNames, type TimePeriod, withDay } from '../timePeriod';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    TimePeriodFilterScreen: { title: string; date: TimePeriod; onGoBack: (period: TimePeriod) => void };
  }
}

interface State extends ScreenState {
  period: TimePeriod;
}

interface Props extends ScreenProps<'TimePeriodFilterScreen'> {
  financialYear: FinancialYearRange;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, period: this.getNavigationParam('date') };

  override render() {
    return this.renderForm(
      {
        title: this.getNavigationParam('title'),
        action: AppStrings.apply,
        onAction: this.apply,
        leavesWithoutAsking: true,
      },
      <View accessibilityLabel={this.getNavigationParam('title')} accessibilityRole="radiogroup">
        {periodNames.map(this.renderChoice)}
      </View>,
    );
  }

  private renderChoice = (name: string) => {
    const { period } = this.state;
    const { financialYear } = this.props;
    return (
      <View key={name}>
        <View style={styles.row}>
          <RadioButton
            isChecked={name === period.by}
            name={name}
            onChange={() => name !== period.by && this.setState({ period: choosePeriod(name, period, financialYear) })}
            radioCheckedColor={AppTheme.primaryAppColor}
          />
          {name === AppStrings.custom && (
            <>
              {this.renderDay('start', AppStrings.startDate, period.startDate, period.cusStartDate)}
              {this.renderDay('end', AppStrings.endDate, period.endDate, period.cusEndDate)}
            </>
          )}
        </View>
        <ListSeparator />
      </View>
    );
  };

  private renderDay(end: 'start' | 'end', label: string, text: string, day: string) {
    const { period } = this.state;
    const isChosen = period.by === AppStrings.custom;
    return (
      <>
        <Text style={styles.dash}> - </Text>
        <DateTouchable
          date={isChosen ? day : undefined}
          label={label}
          maxDate={new Date()}
          onDatePicked={(picked) => this.setState({ period: withDay(end, picked, period) })}
          spoken={isChosen ? text : undefined}
          style={styles.day}
        >
          <Text style={reportStyles.blueText}>{isChosen ? text : label}</Text>
        </DateTouchable>
      </>
    );
  }

  private apply = () => {
    this.getNavigationParam('onGoBack')(this.state.period);
    this.goBack();
  };
}

export const TimePeriodFilterScreen = connectScreen(({ companies }) => ({
  financialYear: companies.companySettings.financialYear,
}))(Screen);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 6,
  },
  dash: { color: AppColors.black },
  day: { minHeight: 44, justifyContent: 'center' },
});

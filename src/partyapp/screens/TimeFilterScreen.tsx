import { StyleSheet, Text, View } from 'react-native';
import type { StatementPeriod } from '@/parties/partiesReducer';
import { partyActions } from '@/parties/partyActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { DateTouchable } from '@/ui/fields/DateTouchable';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { RadioButton } from '@/ui/selection/RadioButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import { getDisplayFormat } from '@/utils/dates';
import { dayFormat, periodNames, readDay } from '../statementPeriod';

type End = 'startDate' | 'endDate';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  filter: StatementPeriod;
}

interface State extends ScreenState {
  by: string;
  /** The first and last day of a custom period, such as "31-12-2026". */
  startDate: string;
  endDate: string;
  /** Whether the user has pressed APPLY. Only then are missing days marked as errors. */
  isChecked: boolean;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = this.openingState();

  private openingState(): State {
    const { by, startDate, endDate } = this.props.filter;
    const days = by === AppStrings.custom ? { startDate, endDate } : { startDate: '', endDate: '' };
    return { isLoading: false, by: periodNames.includes(by) ? by : AppStrings.thisYear, ...days, isChecked: false };
  }

  override render() {
    return this.renderForm(
      {
        title: AppStrings.navSelectTimePeriod,
        action: AppStrings.apply,
        onAction: this.apply,
        leavesWithoutAsking: true,
      },
      <View accessibilityLabel={AppStrings.navSelectTimePeriod} accessibilityRole="radiogroup">
        {periodNames.map(this.renderChoice)}
      </View>,
    );
  }

  private renderChoice = (name: string) => (
    <View key={name}>
      <View style={styles.row}>
        <RadioButton
          isChecked={name === this.state.by}
          name={name}
          onChange={() => this.setState({ by: name })}
          radioCheckedColor={AppTheme.primaryAppColor}
        />
        {name === AppStrings.custom && this.state.by === name && (
          <>
            {this.renderDay('startDate')}
            <Text style={styles.text}> - </Text>
            {this.renderDay('endDate')}
          </>
        )}
      </View>
      <ListSeparator />
    </View>
  );

  private renderDay(end: End) {
    const day = this.state[end];
    return (
      <DateTouchable
        date={day && readDay(day)}
        label={AppStrings[end]}
        onDatePicked={(picked) => this.choose(end, getDisplayFormat(picked, dayFormat))}
        spoken={day}
        style={styles.day}
      >
        <Text style={[styles.text, !day && this.state.isChecked && styles.missing]}>{day || AppStrings[end]}</Text>
      </DateTouchable>
    );
  }

  /** If the chosen start is after the end, or the reverse, both become the chosen day. */
  private choose(end: End, day: string) {
    this.setState((state) => {
      const days = { startDate: state.startDate, endDate: state.endDate, [end]: day };
      const isReversed = days.startDate && days.endDate && readDay(days.startDate) > readDay(days.endDate);
      return { ...state, ...(isReversed ? { startDate: day, endDate: day } : days) };
    });
  }

  private apply = () => {
    const { by, startDate, endDate } = this.state;
    const isCustom = by === AppStrings.custom;
    if (isCustom && !(startDate && endDate)) return this.setState({ isChecked: true });
    this.props.dispatch(partyActions.applyFilter({ filter: isCustom ? { by, startDate, endDate } : { by } }));
    this.goBack();
  };
}

/** Lets the user choose the period of a party's account. */
export const TimeFilterScreen = connectScreen(({ parties: { filter } }) => ({ filter }))(Screen);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 6,
  },
  day: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 6 },
  text: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.mediumTextSize },
  missing: { color: AppTheme.debitColor },
});

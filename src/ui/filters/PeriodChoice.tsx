import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { DateTouchable } from '@/ui/fields/DateTouchable';
import { RadioButton } from '@/ui/selection/RadioButton';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayDateFormat } from '@/utils/dates';
import type { FilterPeriod } from '@/utils/timeFilter';

interface PeriodChoiceProps {
  period: FilterPeriod;
  onChange: (period: FilterPeriod) => void;
}

const { today, last7Days, last30Days, year, customDateRange } = AppStrings;
const TITLES = [today, last7Days, last30Days, year, customDateRange];

export const isWholePeriod = ({ title, cusStartDate, cusEndDate }: FilterPeriod): boolean =>
  title !== customDateRange || Boolean(cusStartDate && cusEndDate);

/** Lets the user choose today, the last 7 or 30 days, the financial year, or a range of dates. */
export const PeriodChoice = ({ period, onChange }: PeriodChoiceProps) => {
  const { cusStartDate, cusEndDate, startDate, endDate } = period;
  // A period with `cusStartDate` counts as a custom range, even if it has another title, as the financial year does.
  const title = cusStartDate ? customDateRange : period.title;
  const custom = title === customDateRange ? { ...period, title } : { title: customDateRange };
  const now = dayjs();
  const yesterday = now.subtract(1, 'day');
  const lastStart = cusStartDate && cusEndDate ? dayjs(cusEndDate).subtract(1, 'day') : now;

  const renderEnd = (end: 'start' | 'end') => {
    const [date, text, label] =
      end === 'start' ? [cusStartDate, startDate, AppStrings.startDate] : [cusEndDate, endDate, AppStrings.endDate];
    return (
      <DateTouchable
        date={date}
        firstShown={yesterday}
        label={label}
        maxDate={end === 'start' ? lastStart : now}
        onDatePicked={(day) => {
          const picked = day.toISOString();
          const shown = getDisplayDateFormat(day, 'Do MMM YY');
          onChange(
            end === 'start'
              ? { ...custom, cusStartDate: picked, startDate: shown }
              : { ...custom, cusEndDate: picked, endDate: shown },
          );
        }}
        onOpen={() => {
          if (title !== customDateRange) onChange(custom);
        }}
        spoken={text}
        style={styles.end}
      >
        <TextLabel style={styles.day} text={text || label} />
      </DateTouchable>
    );
  };

  return (
    <View accessibilityLabel="Period" accessibilityRole="radiogroup" style={styles.titles}>
      {TITLES.map((choice) => (
        <View key={choice} style={styles.line}>
          <RadioButton
            isChecked={choice === title}
            name={choice}
            onChange={() => onChange({ title: choice })}
            radioCheckedColor={AppColors.themeColor}
          />
          {choice === customDateRange && (
            <>
              <TextLabel style={styles.dash} text="-" />
              {renderEnd('start')}
              <TextLabel text="-" />
              {renderEnd('end')}
            </>
          )}
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  titles: { width: '100%' },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', minHeight: 44 },
  dash: { marginStart: 4 },
  end: { minHeight: 44, justifyContent: 'center', marginHorizontal: 4 },
  day: { color: AppColors.selectionBlue, fontSize: 13 },
});

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { DateTouchable } from '@/ui/fields/DateTouchable';
import { RadioButton } from '@/ui/selection/RadioButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';

const { thisYear, thisMonth, thisWeek, custom } = AppStrings;
const PERIODS = [thisYear, thisMonth, thisWeek, custom];

/** Lets the user choose a period. The choice has no effect: it is not passed to the screen that opened the filters. */
export const DateFilterRow = () => {
  const [period, setPeriod] = useState<string>(thisYear);
  const [days, setDays] = useState<{ start?: string; end?: string }>({});

  const renderDay = (end: 'start' | 'end', label: string) => (
    <DateTouchable
      date={days[end]}
      label={label}
      onDatePicked={(day) => setDays({ ...days, [end]: day.toISOString() })}
      spoken={getDisplayFormat(days[end], 'DD-MM-YYYY')}
    >
      <TextLabel style={styles.day} text={getDisplayFormat(days[end], 'DD-MM-YYYY') || label} />
    </DateTouchable>
  );

  return (
    <View accessibilityLabel={AppStrings.date} accessibilityRole="radiogroup" style={styles.row}>
      <TextLabel style={styles.title} text={AppStrings.date} />
      {PERIODS.map((name) => (
        <View key={name} style={styles.period}>
          <RadioButton
            isChecked={name === period}
            name={name}
            onChange={() => setPeriod(name)}
            radioCheckedColor={AppColors.themeColor}
          />
          {name === custom && period === custom && (
            <>
              {renderDay('start', AppStrings.startDate)}
              <TextLabel text=" - " />
              {renderDay('end', AppStrings.endDate)}
            </>
          )}
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { paddingHorizontal: AppTheme.edge, paddingVertical: 10 },
  title: { color: AppColors.black, fontSize: 14 },
  period: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  day: { color: AppColors.selectionBlue, fontSize: 12 },
});

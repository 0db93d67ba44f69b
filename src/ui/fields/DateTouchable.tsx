import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { isAndroid } from '@/platform/isAndroid';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { PopupDialog } from '@/ui/sheets/PopupDialog';
import { AppTheme } from '@/ui/theme/AppTheme';
import { isGiven, readDate, startOfIndianDay, TIMEZONE } from '@/utils/dates';
import type { DateTouchableProps } from './dateTouchableProps';

/** Opens the phone's date picker when the user presses its children: a date field, or a text that shows a date. */
export const DateTouchable = ({
  date,
  firstShown,
  minDate,
  maxDate,
  onDatePicked,
  onOpen,
  onActiveChange,
  label,
  spoken,
  disabled,
  style,
  children,
}: DateTouchableProps) => {
  // iOS has a calendar but no dialog around it, so this component renders one. `shownDay` is set while it is open.
  const [shownDay, setShownDay] = useState<Date>();

  const calendar = {
    value: shownDay ?? readDate(isGiven(date) ? date : firstShown).toDate(),
    minimumDate: isGiven(minDate) ? readDate(minDate).toDate() : undefined,
    maximumDate: isGiven(maxDate) ? readDate(maxDate).toDate() : undefined,
    timeZoneName: TIMEZONE,
  };
  const close = () => {
    setShownDay(undefined);
    onActiveChange?.(false);
  };
  const choose = (day: Date) => {
    close();
    onDatePicked(startOfIndianDay(day).toDate());
  };
  const open = () => {
    Keyboard.dismiss();
    onOpen?.();
    onActiveChange?.(true);
    if (!isAndroid()) return setShownDay(calendar.value);
    DateTimePickerAndroid.open({ ...calendar, onValueChange: (_event, day) => choose(day), onDismiss: close });
  };

  return (
    <>
      <Touchable
        accessibilityLabel={[label, spoken].filter(Boolean).join(', ')}
        accessibilityRole="button"
        disabled={disabled}
        onPress={open}
        style={style}
      >
        {children}
      </Touchable>
      {shownDay && (
        <PopupDialog label={label} onClose={close} visible>
          <View style={styles.card}>
            <DateTimePicker
              {...calendar}
              accentColor={AppTheme.primaryAppColor}
              display="inline"
              onValueChange={(_event, day) => setShownDay(day)}
              themeVariant="light"
            />
            <View style={styles.buttons}>
              <PrimaryButton onPress={close} title={AppStrings.cancel} />
              <PrimaryButton onPress={() => choose(shownDay)} title="OK" />
            </View>
          </View>
        </PopupDialog>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  card: { padding: 12, backgroundColor: AppColors.white, borderRadius: 4 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 10 },
});

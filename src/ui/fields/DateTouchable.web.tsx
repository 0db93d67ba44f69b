import { type ChangeEvent, type CSSProperties, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayFormat, startOfIndianDay } from '@/utils/dates';
import type { DateTouchableProps } from './dateTouchableProps';

const dayOf = (date: DateTouchableProps['date']) => getDisplayFormat(date, 'YYYY-MM-DD');

/**
 * In browsers, an invisible date input covers the children. It opens the browser's date picker, and the user can type a
 * date into it. It is invisible because it shows dates in the format of the browser's language, such as month first,
 * which users in India may misread.
 */
export const DateTouchable = ({
  date,
  minDate,
  maxDate,
  onDatePicked,
  onOpen,
  onActiveChange,
  label,
  errorId,
  disabled,
  style,
  children,
}: DateTouchableProps) => {
  const input = useRef<HTMLInputElement>(null);
  const day = dayOf(date);

  // Uncontrolled, so that a half-typed date stays in the input until the user completes it or leaves the field.
  const showDay = () => {
    if (input.current && input.current.value !== day) input.current.value = day;
  };
  useEffect(showDay, [day]);

  const change = ({ currentTarget }: ChangeEvent<HTMLInputElement>) => {
    if (currentTarget.value && currentTarget.validity.valid)
      onDatePicked(startOfIndianDay(currentTarget.value).toDate());
  };
  const open = () => {
    onOpen?.();
    try {
      input.current?.showPicker();
    } catch {
      // Older browsers have no `showPicker`. They open the date picker themselves when the input is tapped.
    }
  };

  return (
    <View style={[disabled && styles.disabled, style]}>
      <View aria-hidden>{children}</View>
      <input
        aria-describedby={errorId}
        aria-invalid={errorId !== undefined}
        aria-label={label}
        defaultValue={day}
        disabled={disabled}
        // Without limits, the year could have six digits, and a date would count as complete after the first.
        max={dayOf(maxDate) || '2199-12-31'}
        min={dayOf(minDate) || '1900-01-01'}
        onBlur={() => {
          showDay();
          onActiveChange?.(false);
        }}
        onChange={change}
        onClick={open}
        onFocus={() => onActiveChange?.(true)}
        ref={input}
        style={overContent}
        type="date"
      />
    </View>
  );
};

const styles = StyleSheet.create({
  disabled: { opacity: 0.5 },
});

const overContent: CSSProperties = {
  position: 'absolute',
  top: '50%',
  left: '50%',
  boxSizing: 'border-box',
  width: '100%',
  height: '100%',
  minWidth: 44,
  minHeight: 44,
  margin: 0,
  transform: 'translate(-50%, -50%)',
  opacity: 0,
  cursor: 'pointer',
};

import { useId, useState } from 'react';
import { type ImageSourcePropType, StyleSheet, Text } from 'react-native';
import { type DateInput, getDisplayFormat } from '@/utils/dates';
import type { FieldError } from '@/utils/validation';
import { DateTouchable } from './DateTouchable';
import { FieldFrame } from './FieldFrame';
import { FieldLayout } from './FieldLayout';

interface DateFieldProps {
  /** The day as the form stores it, usually an ISO string. */
  text?: DateInput;
  /** Receives the start of the chosen day in Indian time, as an ISO string. */
  onTextChange: (date: string) => void;
  format?: string;
  placeHolderText?: string;
  error?: FieldError;
  leftSideImage?: ImageSourcePropType;
  editable?: boolean;
}

/** A date field. Forms use its `text`, `error` and `onTextChange` like those of a `TextField`. */
export const DateField = ({
  text,
  onTextChange,
  format,
  placeHolderText = '',
  error,
  leftSideImage,
  editable = true,
}: DateFieldProps) => {
  const errorId = useId();
  const [isActive, setActive] = useState(false);
  const shownDate = getDisplayFormat(text, format);

  return (
    <FieldLayout error={error} errorId={errorId} image={leftSideImage}>
      <DateTouchable
        date={text}
        disabled={!editable}
        errorId={error?.hasError ? errorId : undefined}
        label={placeHolderText}
        onActiveChange={setActive}
        onDatePicked={(date) => onTextChange(date.toISOString())}
        spoken={error?.hasError ? `${shownDate} ${error.text}` : shownDate}
        style={styles.field}
      >
        <FieldFrame hasError={error?.hasError} isFilled={shownDate !== ''} isFocused={isActive} label={placeHolderText}>
          {(fieldText) => <Text style={fieldText}>{shownDate}</Text>}
        </FieldFrame>
      </DateTouchable>
    </FieldLayout>
  );
};

const styles = StyleSheet.create({
  field: { flex: 1 },
});

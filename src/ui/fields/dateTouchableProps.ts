import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { DateInput } from '@/utils/dates';

export interface DateTouchableProps {
  /** The chosen day, if any. The dialog opens on it. */
  date?: DateInput;
  /** The day on which a phone's date dialog opens if none is chosen yet. Defaults to today. */
  firstShown?: DateInput;
  minDate?: DateInput;
  maxDate?: DateInput;
  /** Receives the start of the chosen day in Indian time. Not called if the user cancels the dialog. */
  onDatePicked: (date: Date) => void;
  /** Called when the dialog is about to open. */
  onOpen?: () => void;
  /** Receives true while the dialog is open or the field has the focus. */
  onActiveChange?: (isActive: boolean) => void;
  /** What the date is for. Screen readers read it, followed by `spoken`. */
  label: string;
  spoken?: string;
  /** The id of the error text. If given, the date is marked as invalid. */
  errorId?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

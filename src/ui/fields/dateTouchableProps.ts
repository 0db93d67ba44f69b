import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { DateInput } from '@/utils/dates';

export interface DateTouchableProps {
  /** The chosen day, if there is one: the dialog opens on it. */
  date?: DateInput;
  /** The day that it opens on before one is chosen, where the dialog is the phone's; else today. */
  firstShown?: DateInput;
  minDate?: DateInput;
  maxDate?: DateInput;
  /** Gets the start of the chosen day in India. A dialog that is left without a choice calls nothing. */
  onDatePicked: (date: Date) => void;
  /** Called when the dialog is about to open. */
  onOpen?: () => void;
  /** While the dialog is open, or the keyboard's focus is here. */
  onActiveChange?: (isActive: boolean) => void;
  /** What the day is for, read out together with `spoken`. */
  label: string;
  spoken?: string;
  /** Marks it as wrong and names the element that says why. */
  errorId?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

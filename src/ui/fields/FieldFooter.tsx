import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { FieldError } from '@/utils/validation';

interface FieldFooterProps {
  /** Pass the same id to the input as `aria-describedby`, so that screen readers read the error with the field. */
  id?: string;
  error?: FieldError;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The line below a field: its error at the left, and an action such as a text button at the right. */
export const FieldFooter = ({ id, error, style, children }: FieldFooterProps) => (
  <View style={[styles.row, style]}>
    <View id={id} aria-live="polite" style={styles.error}>
      {error?.hasError && error.text !== '' && <Text style={styles.errorText}>{error.text}</Text>}
      {error?.hasError && error.showImage && <View style={styles.errorMark} />}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
  error: { flex: 1, flexDirection: 'row', justifyContent: 'space-between' },
  errorText: {
    flexShrink: 1,
    marginTop: 5,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.mediumTextSize,
    color: AppTheme.errorTextColor,
  },
  errorMark: { width: 16, height: 16, marginTop: 3, backgroundColor: AppTheme.errorTextColor },
});

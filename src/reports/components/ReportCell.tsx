import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

interface ReportCellProps extends Pick<TextProps, 'maxFontSizeMultiplier'> {
  name: string;
  /** The width and alignment of the column. */
  style?: StyleProp<TextStyle>;
  /** Set in the total row at the foot of a table. */
  fixed?: boolean;
  disabled?: boolean;
}

export const ReportCell = ({ name, style, fixed = false, disabled = false, ...text }: ReportCellProps) => (
  <Text {...text} style={[styles.text, fixed && styles.fixed, disabled && styles.disabled, style]}>
    {name}
  </Text>
);

export const ReportSmallCell = ({ style, ...props }: ReportCellProps) => (
  <ReportCell {...props} style={[!props.fixed && styles.small, style]} />
);

const styles = StyleSheet.create({
  text: { color: AppColors.black, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.extraLargeTextSize },
  small: { fontSize: AppTheme.mediumTextSize },
  fixed: { fontFamily: AppTheme.appMediumFont },
  disabled: { color: AppColors.textGray, fontSize: AppTheme.mediumTextSize },
});

import { StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

/** The columns of the report tables, and the colours of their amounts. */
export const reportStyles = StyleSheet.create({
  debitColor: { color: AppTheme.debitColor, fontFamily: AppTheme.appBoldFont },
  creditColor: { color: AppTheme.creditColor, fontFamily: AppTheme.appBoldFont },
  blueText: { color: AppColors.selectionBlue, fontFamily: AppTheme.appBoldFont, fontSize: AppTheme.mediumTextSize },

  // Two columns
  table60Width: { width: '60%' },
  table40Width: { width: '40%', textAlign: 'right' },
  // Three columns
  table30Width: { width: '30%' },
  table35Width: { width: '35%', textAlign: 'right' },
});

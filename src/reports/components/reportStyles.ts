import { StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

/** The columns of the report tables, and the colours of their amounts. */
export const reportStyles = StyleSheet.create({
  debitColor: { color: AppTheme.debitColor, fontFamily: AppTheme.appBoldFont },
  creditColor: { color: AppTheme.creditColor, fontFamily: AppTheme.appBoldFont },
  blueText: { color: AppColors.selectionBlue, fontFamily: AppTheme.appBoldFont, fontSize: AppTheme.mediumTextSize },

  // Only names wrap, because an amount split over two lines is easily misread. `minWidth: 0` lets browsers break long
  // words.
  // Two columns
  table60Width: { flex: 1, minWidth: 0 },
  table40Width: { minWidth: '40%', paddingLeft: 8, textAlign: 'right' },
  // Three columns
  table30Width: { flex: 1, minWidth: 0 },
  table35Width: { minWidth: '35%', paddingLeft: 8, textAlign: 'right' },
});

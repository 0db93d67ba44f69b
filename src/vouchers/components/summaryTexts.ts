import { StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';

const normal = { color: AppColors.black, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.largeTextSize };
const small = { ...normal, color: AppColors.textGray, fontSize: AppTheme.mediumTextSize };
const link = { ...normal, color: AppColors.purchaseSummaryRowText };

/** Text styles for the sections of a voucher. */
export const summaryTexts = StyleSheet.create({
  normal,
  small,
  smallItalic: { ...small, ...AppTheme.italic },
  smallest: { ...small, fontSize: 11 },
  link,
  linkItalic: { ...link, fontSize: AppTheme.mediumTextSize, ...AppTheme.italic },
});

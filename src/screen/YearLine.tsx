import dayjs from 'dayjs';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppState } from '@/services/state';
import { AppTheme } from '@/ui/theme/AppTheme';
import { financialYearText, getFinancialYear } from '@/utils/financialYear';

/** At the start of a new financial year, users still look for last year's unpaid bills. */
const MONTHS_OF_OVERLAP = 3;

/**
 * Says which financial year a list or statement covers. Shown only when users may miss vouchers: while an earlier year
 * is selected, and in the first months of a new one.
 */
export const YearLine = () => {
  // The selector runs after every action, so the line also appears if the screen stays open over the end of March.
  const year = useSelector(({ voucher }: AppState) => {
    const selected = financialYearText(voucher.financialYear);
    const current = getFinancialYear();
    const isNew = dayjs().diff(current.startDate, 'month') < MONTHS_OF_OVERLAP;
    return isNew || selected !== financialYearText(current) ? selected : undefined;
  });
  return year && <Text style={styles.line}>{`${AppStrings.financialYear} ${year}`}</Text>;
};

const styles = StyleSheet.create({
  line: {
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 8,
    backgroundColor: AppColors.lightGrayBackground,
    color: AppColors.textGray,
    fontFamily: AppTheme.appRegularFont,
    fontSize: 12,
    textAlign: 'center',
  },
});

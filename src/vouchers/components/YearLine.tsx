import dayjs from 'dayjs';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppState } from '@/services/state';
import { AppTheme } from '@/ui/theme/AppTheme';
import { financialYearText, getFinancialYear } from '@/utils/financialYear';

/** For how long into a new year users still look for last year's unpaid bills. */
const MONTHS_OF_OVERLAP = 3;

/**
 * Shows the financial year of the listed vouchers where users may miss others: today's vouchers in the list of an
 * earlier year, and last year's unpaid bills at the start of a new one.
 */
export const YearLine = () => {
  const year = useSelector(({ voucher }: AppState) => financialYearText(voucher.financialYear));
  const current = getFinancialYear();
  const isNew = dayjs().diff(current.startDate, 'month') < MONTHS_OF_OVERLAP;
  if (!isNew && year === financialYearText(current)) return null;
  return <Text style={styles.line}>{`${AppStrings.financialYear} ${year}`}</Text>;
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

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
 * Says which financial year the list covers. Shown only when users may miss vouchers: while an earlier year is
 * selected, and in the first months of a new one.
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

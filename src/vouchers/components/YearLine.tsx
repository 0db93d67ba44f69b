import dayjs from 'dayjs';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppState } from '@/services/state';
import { AppTheme } from '@/ui/theme/AppTheme';
import { financialYearText, getFinancialYear } from '@/utils/financialYear';

/** For as long as last year's unpaid bills are looked for. */
const MONTHS_OF_OVERLAP = 3;

/**
 * Names the year that vouchers are listed of where others are missed: today's in the list of a former year, and last year's
 * unpaid ones when a new year has begun.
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

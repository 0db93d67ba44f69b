import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppState } from '@/services/state';
import { AppTheme } from '@/ui/theme/AppTheme';
import { financialYearText, getFinancialYear } from '@/utils/financialYear';

/** Names the year that vouchers are listed of, unless it is the current one: those of today would seem lost. */
export const OtherYearLine = () => {
  const year = useSelector(({ voucher }: AppState) => financialYearText(voucher.financialYear));
  if (year === financialYearText(getFinancialYear())) return null;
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

import { StyleSheet, Text, View } from 'react-native';
import type { PartiesState } from '@/parties/partiesReducer';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { convertToCurrency } from '@/utils/format';

type Balance = PartiesState['openingBalance'];

const textOf = (summary: Balance): string =>
  summary
    ? `Rs. ${convertToCurrency(summary.balance)} ${summary.isBalanceDebit ? 'DR' : 'CR'}`
    : `Rs. ${convertToCurrency(0)} CR`;

/** The balance of the account before and after the period. */
export const BalanceSummaryHeader = ({ opening, closing }: { opening: Balance; closing: Balance }) => (
  <View style={styles.header}>
    <View style={styles.half}>
      <Text style={styles.title}>{AppStrings.openingBalance}</Text>
      <Text style={styles.value}>{textOf(opening)}</Text>
    </View>
    <View style={[styles.half, styles.right]}>
      <Text style={styles.title}>{AppStrings.closingBalance}</Text>
      <Text style={styles.value}>{textOf(closing)}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
    backgroundColor: AppColors.white,
  },
  half: { flex: 1, gap: 4 },
  right: { alignItems: 'flex-end' },
  title: { color: AppColors.textGray, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize },
  value: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
});

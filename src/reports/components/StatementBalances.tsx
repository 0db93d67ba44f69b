import { StyleSheet, Text, View } from 'react-native';
import type { BalanceSummary } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme, DENSE_TEXT } from '@/ui/theme/AppTheme';
import { convertToCurrency } from '@/utils/format';

const sideOf = ({ isBalanceDebit }: BalanceSummary) => (isBalanceDebit ? 'Dr' : 'Cr');

const Balance = ({ title, summary }: { title: string; summary: BalanceSummary }) => (
  <View style={styles.balance}>
    <Text style={[styles.text, styles.title]}>{title}</Text>
    <Text style={styles.text}>{`: Rs. ${convertToCurrency(summary.balance)} ${sideOf(summary)}`}</Text>
  </View>
);

export const StatementBalances = ({ opening, closing }: { opening: BalanceSummary; closing: BalanceSummary }) => (
  <View style={styles.balances}>
    <Balance summary={opening} title={AppStrings.openingBalance} />
    <Balance summary={closing} title={AppStrings.closingBalance} />
  </View>
);

const Total = ({ title, amount }: { title: string; amount: string }) => (
  <View style={styles.total}>
    <Text style={styles.small}>{title}</Text>
    <Text maxFontSizeMultiplier={DENSE_TEXT} style={[styles.text, styles.amount]}>
      {`Rs ${amount}`}
    </Text>
  </View>
);

/** Totals of the whole statement, including entries that have not loaded yet. */
export const StatementTotals = ({ closing }: { closing: BalanceSummary }) => (
  <View style={styles.totals}>
    <Total amount={`${closing.debit} Dr`} title={AppStrings.totalDebit} />
    <Total amount={`${closing.credit} Cr`} title={AppStrings.totalCredit} />
    <Total amount={`${closing.balance} ${sideOf(closing)}`} title={AppStrings.Total} />
  </View>
);

const styles = StyleSheet.create({
  balances: { gap: 4, paddingVertical: 15, paddingHorizontal: AppTheme.edge, backgroundColor: AppColors.white },
  balance: { flexDirection: 'row' },
  text: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.tabTitleTextSize },
  title: { width: '36%' },
  totals: {
    flexDirection: 'row',
    minHeight: 50,
    paddingHorizontal: 10,
    paddingVertical: 8,
    backgroundColor: AppColors.lightGrayBackground,
  },
  total: { flex: 1, alignItems: 'center', gap: 2 },
  small: { color: AppColors.textGray, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize },
  amount: { textAlign: 'center' },
});

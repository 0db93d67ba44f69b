import { StyleSheet, Text, View } from 'react-native';
import type { PartyVoucherTypeSummary } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { firstCharCapital } from '@/utils/format';

/** How many vouchers of one type the party has, and how many of them are settled. */
export const VoucherTypeSummaryRow = ({ summary }: { summary: PartyVoucherTypeSummary }) => {
  const { value, count, finishedStatusKey, finishedStatusCount, unFinishedStatusKey, unFinishedStatusCount } = summary;
  return (
    <View style={styles.row}>
      <Text style={styles.type}>{`${value} (${count})`}</Text>
      <View style={styles.status}>
        {!!unFinishedStatusKey && (
          <Text style={styles.open}>{`${firstCharCapital(unFinishedStatusKey)}(${unFinishedStatusCount ?? 0})`}</Text>
        )}
        {!!finishedStatusKey && (
          <Text style={styles.done}>{`${firstCharCapital(finishedStatusKey)}(${finishedStatusCount ?? 0})`}</Text>
        )}
        {!finishedStatusKey && !unFinishedStatusKey && <Text style={styles.done}>{`Total (${count})`}</Text>}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: AppTheme.edge,
    backgroundColor: AppColors.white,
  },
  type: { flex: 1, color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
  status: { width: '25%', alignItems: 'flex-end', gap: 4 },
  open: { color: AppTheme.debitColor, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize },
  done: { color: AppTheme.creditColor, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize },
});

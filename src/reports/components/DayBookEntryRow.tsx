import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { nameOfVoucherType } from '@/vouchers/model/voucherConfigurator';
import type { DayBookEntry } from '../types';
import { EntryAmounts } from './EntryAmounts';
import { VoucherRow } from './VoucherRow';

export const DayBookEntryRow = ({ entry }: { entry: DayBookEntry }) => (
  <VoucherRow entry={entry}>
    <View style={styles.texts}>
      <TextLabel style={[styles.text, styles.account]} text={entry.party?.accountName} />
      <TextLabel style={styles.text} text={`${nameOfVoucherType(entry.type)} - ${entry.voucherNo}`} />
    </View>
    <EntryAmounts credit={entry.credit} debit={entry.debit} />
  </VoucherRow>
);

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 3, paddingVertical: 8 },
  text: { fontSize: AppTheme.tabTitleTextSize },
  account: { color: AppColors.black },
});

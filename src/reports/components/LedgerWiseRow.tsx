import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { withSecondName } from '@/utils/names';
import type { LedgerWiseEntry } from '../types';
import { EntryAmounts } from './EntryAmounts';
import { EntryRow } from './EntryRow';

interface LedgerWiseRowProps {
  entry: LedgerWiseEntry;
  /** False in search results. */
  hasAmounts?: boolean;
  onPress: (entry: LedgerWiseEntry) => void;
}

/** A ledger account with its total debit and credit. For a party it also shows city and state. */
export const LedgerWiseRow = ({ entry, hasAmounts = true, onPress }: LedgerWiseRowProps) => {
  const { account, partyProfile, totalDebit, totalCredit } = entry;
  const place = [partyProfile?.city, partyProfile?.state].filter(Boolean).join(' - ');
  return (
    <EntryRow onPress={() => onPress(entry)}>
      <View style={styles.texts}>
        <TextLabel style={[styles.text, styles.account]} text={withSecondName(account.name, account.aliasName)} />
        {place !== '' && <TextLabel style={styles.text} text={place} />}
      </View>
      {hasAmounts && <EntryAmounts credit={totalCredit} debit={totalDebit} style={styles.amounts} />}
    </EntryRow>
  );
};

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 3, paddingVertical: 8 },
  text: { fontSize: AppTheme.tabTitleTextSize },
  account: { color: AppColors.black },
  amounts: { minWidth: '40%' },
});

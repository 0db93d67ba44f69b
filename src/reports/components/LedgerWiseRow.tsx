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
  /** A search shows no amounts. */
  hasAmounts?: boolean;
  onPress: (entry: LedgerWiseEntry) => void;
}

/** A ledger account with what it was debited and credited with; that of a party with the place where the party sits. */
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

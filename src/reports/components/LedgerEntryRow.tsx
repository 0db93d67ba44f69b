import { StyleSheet, Text, View } from 'react-native';
import type { AccountStatementEntry } from '@/parties/types';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import { convertToCurrency } from '@/utils/format';
import { reportStyles } from './reportStyles';
import { VoucherRow } from './VoucherRow';

interface LedgerEntryRowProps {
  entry: AccountStatementEntry;
  /** Name of the account on the other side of the entry. */
  counterAccount: string;
}

/** One voucher on the statement of an account. */
export const LedgerEntryRow = ({ entry, counterAccount }: LedgerEntryRowProps) => {
  const { issueDate, voucherNo, isDebit, debit, credit } = entry;
  return (
    <VoucherRow entry={entry}>
      <View style={styles.texts}>
        <TextLabel maxLines={1} style={styles.text} text={getDisplayFormat(issueDate, 'Do MMM YY')} />
        <TextLabel maxLines={1} style={styles.text} text={voucherNo} />
        <TextLabel maxLines={1} style={styles.account} text={counterAccount} />
      </View>
      <Text style={[styles.text, isDebit ? reportStyles.debitColor : reportStyles.creditColor]}>
        {isDebit ? `Rs.${convertToCurrency(debit)} Dr` : `Rs.${convertToCurrency(credit)} Cr`}
      </Text>
    </VoucherRow>
  );
};

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2, paddingVertical: 10, paddingRight: 10 },
  text: { fontSize: AppTheme.mediumTextSize },
  account: { fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
});

import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import type { Amount } from '../model/calculation/types';
import { summaryTexts } from './summaryTexts';

interface JournalTotalsFooterProps {
  debit?: Amount;
  credit?: Amount;
}

/** Total debit and credit of a journal. They have to be equal. */
export const JournalTotalsFooter = ({ debit, credit }: JournalTotalsFooterProps) => (
  <View style={styles.footer}>
    <Side amount={debit} label="Debit:" />
    <Side amount={credit} label="Credit:" />
  </View>
);

const Side = ({ label, amount }: { label: string; amount?: Amount }) => (
  <View style={styles.side}>
    <TextLabel style={summaryTexts.small} text={label} />
    <TextLabel style={summaryTexts.normal} text={`Rs. ${convertToCurrency(amount)}`} />
  </View>
);

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: 10,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 15,
    backgroundColor: AppColors.footerBackground,
  },
  side: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});

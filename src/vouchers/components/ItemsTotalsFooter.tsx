import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import type { Amount } from '../model/calculation/types';
import { summaryTexts } from './summaryTexts';

interface ItemsTotalsFooterProps {
  lineAmount?: Amount;
  totalTax?: Amount;
  totalAmount?: Amount;
  /** Explains why there is no tax. */
  taxNote?: string;
}

/** Shows the voucher's totals at the bottom of the screens on which the user edits it. */
export const ItemsTotalsFooter = ({
  lineAmount = 0,
  totalTax = 0,
  totalAmount = 0,
  taxNote,
}: ItemsTotalsFooterProps) => (
  <View style={styles.footer}>
    <View style={styles.row}>
      <Text style={summaryTexts.small}>{AppStrings.lineAmount}</Text>
      <Text style={summaryTexts.small}>{lineAmount}</Text>
    </View>
    <View style={styles.row}>
      <Text style={summaryTexts.small}>{AppStrings.totalTax}</Text>
      <Text style={summaryTexts.small}>{totalTax}</Text>
    </View>
    {taxNote && <Text style={summaryTexts.smallItalic}>{taxNote}</Text>}
    <View style={styles.row}>
      <Text style={styles.total}>Total Amount</Text>
      <Text style={[styles.total, styles.bold]}>{totalAmount}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  footer: {
    gap: 4,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
    backgroundColor: AppColors.footerBackground,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  total: { ...summaryTexts.normal, fontSize: AppTheme.extraLargeTextSize },
  bold: { fontFamily: AppTheme.appBoldFont },
});

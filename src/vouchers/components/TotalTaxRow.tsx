import { StyleSheet, Text } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { convertToCurrency } from '@/utils/format';
import { SummaryRow } from './SummaryRow';
import { summaryTexts } from './summaryTexts';

export const TotalTaxRow = ({ amount, onViewAnalysis }: { amount: number; onViewAnalysis: () => void }) => (
  <SummaryRow
    label={AppStrings.totalTax}
    link={
      <Touchable accessibilityRole="button" onPress={onViewAnalysis} style={styles.link}>
        <Text style={summaryTexts.linkItalic}>{`  (${AppStrings.viewtaxAnalysis})`}</Text>
      </Touchable>
    }
    value={`Rs.${convertToCurrency(amount)}`}
  />
);

const styles = StyleSheet.create({ link: { flexShrink: 1 } });

import { Text } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { convertToCurrency } from '@/utils/format';
import { SummaryRow } from './SummaryRow';
import { summaryTexts } from './summaryTexts';

export const TotalTaxRow = ({ amount, onViewAnalysis }: { amount: number; onViewAnalysis: () => void }) => (
  <SummaryRow
    label={AppStrings.totalTax}
    link={
      <Touchable accessibilityRole="button" onPress={onViewAnalysis}>
        <Text style={summaryTexts.linkItalic}>{`  (${AppStrings.viewtaxAnalysis})`}</Text>
      </Touchable>
    }
    value={`Rs.${convertToCurrency(amount)}`}
  />
);

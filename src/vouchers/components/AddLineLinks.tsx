import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { TextLabel } from '@/ui/theme/TextLabel';
import { SummaryLink } from './SummaryLink';
import { summaryTexts } from './summaryTexts';

interface AddLineLinksProps {
  onAddLinePress: () => void;
  onBarcodeAddLinePress: () => void;
}

/** Two links below a voucher's lines. Both add another line, from the list of items or by scanning a barcode. */
export const AddLineLinks = ({ onAddLinePress, onBarcodeAddLinePress }: AddLineLinksProps) => (
  <View style={styles.row}>
    <SummaryLink onPress={onAddLinePress} title={AppStrings.addLineItems} />
    <TextLabel style={summaryTexts.small} text="Or" />
    <SummaryLink onPress={onBarcodeAddLinePress} title={AppStrings.scanBarcode} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingVertical: 8 },
});

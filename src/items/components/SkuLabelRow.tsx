import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { TextField } from '@/ui/fields/TextField';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { Amount, InventoryItem } from '../types';
import { ItemPicture } from './ItemPicture';

interface SkuLabelRowProps {
  item: InventoryItem;
  quantity: Amount;
  onQuantityChange: (quantity: string) => void;
}

/** An item and the number of its labels to print. */
export const SkuLabelRow = ({ item, quantity, onQuantityChange }: SkuLabelRowProps) => (
  <View style={styles.row}>
    <ItemPicture item={item} />
    <View style={styles.texts}>
      <TextLabel maxLines={2} text={item.name} />
      <TextLabel style={styles.code} text={`Barcode: ${item.numericSkuBarcode ?? ''}`} />
      <TextLabel style={styles.code} text={`${AppStrings.itemCode}: ${item.itemCode ?? ''}`} />
    </View>
    <View style={styles.quantity}>
      <TextField
        accessibilityLabel={`${AppStrings.printQty} of ${item.name}`}
        keyboardType="numeric"
        onTextChange={onQuantityChange}
        onlyNumbers
        placeHolderText={AppStrings.printQty}
        text={quantity}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: AppTheme.edge, paddingVertical: 8 },
  texts: { flex: 1, gap: 2 },
  code: { color: AppTheme.paragraphColor, fontSize: AppTheme.mediumTextSize },
  quantity: { width: '40%' },
});

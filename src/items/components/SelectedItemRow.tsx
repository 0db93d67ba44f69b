import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import type { InventoryItem } from '../types';
import { ItemPicture } from './ItemPicture';

interface SelectedItemRowProps {
  data: InventoryItem;
  onItemImageIconPress?: (row: { item: InventoryItem }) => void;
  onItemRemoveClick?: (item: InventoryItem) => void;
}

/** A selected item with a button that removes it from the selection. */
export const SelectedItemRow = memo(function SelectedItemRow({
  data,
  onItemImageIconPress,
  onItemRemoveClick,
}: SelectedItemRowProps) {
  const { name, itemCode, openingStock, unit = '', unitPurchasePrice } = data;
  return (
    <View style={styles.row}>
      <ItemPicture item={data} onPress={onItemImageIconPress && (() => onItemImageIconPress({ item: data }))} />
      <View style={styles.texts}>
        <TextLabel maxLines={1} text={name} />
        <TextLabel maxLines={1} style={styles.code} text={itemCode} />
      </View>
      <View style={styles.amounts}>
        <TextLabel maxLines={1} style={styles.amount} text={`${openingStock?.[0]?.qty ?? 0} ${unit}`} />
        <TextLabel maxLines={1} style={styles.amount} text={`Rs ${convertToCurrency(unitPurchasePrice)} / ${unit}`} />
      </View>
      <Touchable
        accessibilityLabel={`Remove ${name}`}
        accessibilityRole="button"
        onPress={() => onItemRemoveClick?.(data)}
      >
        <Picture source={AppImages.RED_REMOVE_ICON} style={styles.remove} />
      </Touchable>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 70, paddingHorizontal: AppTheme.edge },
  texts: { flex: 1 },
  code: { color: AppTheme.paragraphColor, fontSize: AppTheme.mediumTextSize },
  amounts: { alignItems: 'flex-end', maxWidth: '45%' },
  amount: { fontSize: AppTheme.mediumTextSize },
  remove: { width: 22, height: 22, resizeMode: 'contain' },
});

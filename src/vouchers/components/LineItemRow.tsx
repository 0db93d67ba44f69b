import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import { roundOff } from '@/utils/roundOff';
import type { VoucherLineItem } from '../model/calculation/types';
import { summaryTexts } from './summaryTexts';

interface LineItemRowProps {
  item: VoucherLineItem;
  /** Absent, like `onItemDelete`, when the line can't be edited. */
  onPress?: (item: VoucherLineItem) => void;
  onItemDelete?: (item: VoucherLineItem) => void;
}

export const LineItemRow = memo(function LineItemRow({ item, onPress, onItemDelete }: LineItemRowProps) {
  if (!onPress || !onItemDelete) {
    return (
      <View style={[styles.row, styles.content]}>
        <LineTexts item={item} />
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="button"
        activeOpacity={1}
        onPress={() => onPress(item)}
        style={({ pressed }) => [styles.content, pressed && styles.pressed]}
      >
        <LineTexts item={item} />
      </Touchable>
      <ImageButton
        accessibilityLabel={`Delete line ${item.serialNo}`}
        backgroundStyle={styles.bin}
        image={AppImages.DELETE}
        onPress={() => onItemDelete(item)}
      />
    </View>
  );
});

const LineTexts = ({ item }: { item: VoucherLineItem }) => {
  const { serialNo, qty, unitPrice = 0, unit = '', discountValue, discountUnit, description } = item;
  const isPercent = discountUnit === AppConstants.DISCOUNT_UNIT_PERCENT;
  return (
    <>
      <Text style={[summaryTexts.small, styles.number]}>{`${serialNo})`}</Text>
      <View style={styles.details}>
        <View style={styles.pair}>
          <Text style={[summaryTexts.normal, styles.name]}>{item.name || item.itemName}</Text>
          <Text style={summaryTexts.normal}>{`Rs.${item.lineAmount ?? 0}`}</Text>
        </View>
        <View style={styles.pair}>
          <View style={styles.figures}>
            <Text style={[summaryTexts.small, styles.chip]}>{qty}</Text>
            <Text style={summaryTexts.small}>{`x Rs.${unitPrice}/${unit}`}</Text>
            {Number(discountValue) ? (
              // The discount of a returned line includes its share of the bill's discounts and can have many decimals.
              <Text style={[summaryTexts.small, styles.chip, styles.discount]}>
                {`-${roundOff(discountValue ?? 0)}${isPercent ? ' %' : `/${unit}`}`}
              </Text>
            ) : null}
          </View>
          <Text style={styles.tax}>{`+${item.taxAmount ?? 0}(GST ${item.taxPercentage ?? 0}%)`}</Text>
        </View>
        {description ? <Text style={summaryTexts.smallest}>{description}</Text> : null}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: AppColors.white },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-start',
    minHeight: 64,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
  },
  pressed: { backgroundColor: AppColors.onPressColor },
  number: { minWidth: 24, marginRight: 4, lineHeight: 19 },
  details: { flex: 1, gap: 5 },
  pair: { flexDirection: 'row', justifyContent: 'space-between', columnGap: 10 },
  name: { flexShrink: 1 },
  figures: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  chip: {
    overflow: 'hidden',
    paddingHorizontal: 6,
    paddingVertical: 1,
    backgroundColor: AppTheme.chipColor,
    borderRadius: 4,
    color: AppColors.black,
  },
  tax: { ...summaryTexts.smallest, flexShrink: 0 },
  discount: { backgroundColor: AppTheme.primaryTextColor, color: AppColors.white },
  bin: { alignItems: 'center', width: 44, minHeight: 44, marginRight: 4 },
});

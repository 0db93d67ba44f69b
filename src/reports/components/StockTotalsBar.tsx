import { StyleSheet, Text, View } from 'react-native';
import type { StockBucket } from '@/items/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { convertToCurrency, quantityText } from '@/utils/format';

interface StockTotalsBarProps {
  title: string;
  bucket?: Partial<StockBucket>;
  unit: string;
}

const Figure = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.figure}>
    <Text style={styles.small}>{title}</Text>
    <Text style={styles.text}>{text}</Text>
  </View>
);

/** Total quantity and value of an item. */
export const StockTotalsBar = ({ title, bucket = {}, unit }: StockTotalsBarProps) => (
  <View style={styles.bar}>
    <Text style={[styles.text, styles.title]}>{title}</Text>
    <Figure text={`${quantityText(bucket.qtySum)} ${unit}`} title={AppStrings.totalQnty} />
    <Figure text={`Rs. ${convertToCurrency(bucket.lineAmountSum)}`} title={AppStrings.totalVal} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 6,
    borderTopWidth: 1,
    borderTopColor: AppTheme.chipColor,
    backgroundColor: AppColors.lightGrayBackground,
  },
  title: { flex: 1 },
  figure: { flex: 1, alignItems: 'flex-end', gap: 2 },
  text: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.mediumTextSize },
  small: { color: AppColors.textGray, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize },
});

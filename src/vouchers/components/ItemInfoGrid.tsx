import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme, DENSE_TEXT } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { VoucherTypeKey } from '../model/voucherConfigurator';
import { summaryTexts } from './summaryTexts';

interface ItemInfoGridProps {
  itemName?: string;
  availableQty?: string;
  avgPrice?: string;
  skuCode?: string;
  numericSkuBarcode?: string;
  tax?: string;
  hsnCode?: string;
  voucherType: VoucherTypeKey;
}

const quantityLabels: Partial<Record<VoucherTypeKey, string>> = {
  PURCHASE: AppStrings.avilableQty,
  SALES: AppStrings.avilableQty,
  CREDIT_NOTE: AppStrings.salesQty,
  DEBIT_NOTE: AppStrings.purchaseQty,
};

/** Shows details of the item while the user edits a voucher line. */
export const ItemInfoGrid = ({
  itemName = '',
  availableQty = '',
  avgPrice = '',
  skuCode = '',
  numericSkuBarcode = '',
  tax = '',
  hsnCode = '',
  voucherType,
}: ItemInfoGridProps) => (
  <View style={styles.panel}>
    <View style={styles.column}>
      <Cell label={AppStrings.itemName} value={itemName} />
      {skuCode !== '' && <Cell label={AppStrings.skuCode} value={skuCode} />}
      {numericSkuBarcode !== '' && <Cell label={AppStrings.barcode} value={numericSkuBarcode} />}
    </View>
    <View style={styles.column}>
      <Cell label={quantityLabels[voucherType] ?? AppStrings.quantity} value={availableQty || '0'} />
      <Cell label={AppStrings.tax} value={tax} />
    </View>
    <View style={styles.column}>
      <Cell label={AppStrings.avgPrice} value={avgPrice} />
      <Cell label={AppStrings.hsnCode} value={hsnCode} />
    </View>
  </View>
);

const Cell = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.cell}>
    <TextLabel style={[summaryTexts.smallest, styles.text]} text={label} />
    <Text maxFontSizeMultiplier={DENSE_TEXT} style={[summaryTexts.normal, styles.text]}>
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    gap: 8,
    margin: AppTheme.edge,
    padding: 12,
    backgroundColor: AppColors.lightGrayBackground,
    borderRadius: 8,
  },
  column: { flex: 1, gap: 12 },
  cell: { gap: 2 },
  text: { textAlign: 'center' },
});

import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Party } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import {
  getSelectedItemForSearchResultRow,
  getSelectedItemTextForCreditDebit,
  getSelectedItemTextForSearchResultRow,
} from '@/vouchers/model/drafts/lineSelection';
import type { InventoryItem } from '../types';
import { ItemPicture } from './ItemPicture';
import { type LineOfItem, SelectedInVoucher } from './SelectedInVoucher';

interface ItemSearchResultRowProps {
  data: InventoryItem;
  onPress: (item: InventoryItem, isInVoucher: boolean) => void;
  /** The lines of the voucher being composed. */
  selectedItemsList?: LineOfItem[];
  /** For purchases: the purchase price, the vendor and its design code. */
  showPurchaseDetails?: boolean;
  /** The company's parties, of whom one may be the vendor. */
  partiesList?: Pick<Party, 'id' | 'name'>[];
  allowSelection?: boolean;
  isCreditDebitType?: boolean;
}

/** An item that a search has found, as it is picked into a voucher. */
export const ItemSearchResultRow = memo(function ItemSearchResultRow({
  data,
  onPress,
  selectedItemsList,
  showPurchaseDetails = false,
  partiesList = [],
  allowSelection = false,
  isCreditDebitType = false,
}: ItemSearchResultRowProps) {
  const name = data.name || data.itemName || '';
  const sellPrices = `${convertToCurrency(data.unitSellWholeSalePrice)}/${convertToCurrency(data.unitSellRetailPrice)}`;
  const purchasePrice = isCreditDebitType ? data.unitPrice : data.unitPurchasePrice;
  const vendor = partiesList.find(({ id }) => id === data.partyId)?.name;
  const textOfLines = isCreditDebitType ? getSelectedItemTextForCreditDebit : getSelectedItemTextForSearchResultRow;
  return (
    <Touchable
      accessibilityRole="button"
      activeOpacity={1}
      onPress={() => onPress(data, getSelectedItemForSearchResultRow(selectedItemsList, data) !== undefined)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {!allowSelection && <ItemPicture item={data} />}
      <View style={styles.lines}>
        <Line
          end={isCreditDebitType || showPurchaseDetails ? '' : sellPrices}
          start={data.itemCode ? `${name} (${data.itemCode})` : name}
          startStyle={styles.name}
        />
        <Line
          end={showPurchaseDetails ? `PP ${convertToCurrency(purchasePrice)}` : ''}
          start={` Barcode: ${data.numericSkuBarcode ?? ''}`}
        />
        {showPurchaseDetails && (
          <Line end={vendor} start={data.partyDesignCode ? `Vendor Design Code: ${data.partyDesignCode}` : ''} />
        )}
        <SelectedInVoucher text={textOfLines(selectedItemsList, data)} />
      </View>
    </Touchable>
  );
});

const Line = ({ start, end = '', startStyle }: { start: string; end?: string; startStyle?: object }) => (
  <View style={styles.line}>
    <TextLabel containerStyle={styles.start} maxLines={2} style={[styles.text, startStyle]} text={start} />
    {end !== '' && <TextLabel containerStyle={styles.end} maxLines={1} style={styles.text} text={end} />}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
  pressed: { backgroundColor: AppColors.onPressColor },
  lines: { flex: 1, gap: 3 },
  line: { flexDirection: 'row' },
  start: { flex: 1 },
  end: { maxWidth: '50%', marginLeft: 8 },
  name: { fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
  text: { fontSize: AppTheme.mediumTextSize },
});

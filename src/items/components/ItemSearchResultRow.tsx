import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { Party } from '@/parties/types';
import { AppStrings } from '@/resources/AppStrings';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import {
  getSelectedItemForSearchResultRow,
  getSelectedItemTextForCreditDebit,
  getSelectedItemTextForSearchResultRow,
} from '@/vouchers/model/drafts/lineSelection';
import type { InventoryItem } from '../types';
import { type ItemRowActions, ItemRowFrame, itemRowStyles, Line, Stock } from './itemRowParts';
import { type LineOfItem, SelectedInVoucher } from './SelectedInVoucher';

/** Variants of an item, such as sizes, often differ only at the end of a long name. Fewer lines would cut it off. */
const NAME_LINES = 3;

interface ItemSearchResultRowProps extends ItemRowActions {
  data: InventoryItem;
  /** Also receives whether the voucher already has the item. */
  onPress?: (item: InventoryItem, isInVoucher: boolean) => void;
  /** The lines that the voucher already has. */
  selectedItemsList?: LineOfItem[];
  /** Shows the purchase price, the vendor and the vendor's code for the item instead of the selling prices. */
  showPurchaseDetails?: boolean;
  /** Used to look up the name of the item's vendor. */
  partiesList?: readonly Pick<Party, 'id' | 'name'>[];
  /** Hides the picture, because the parent shows a check box in its place. */
  allowSelection?: boolean;
  /** Set for credit and debit notes, where the rows are the lines of the original bill. */
  isCreditDebitType?: boolean;
}

/** A compact item row for pickers. */
export const ItemSearchResultRow = memo(function ItemSearchResultRow({
  data,
  onPress,
  selectedItemsList,
  showPurchaseDetails = false,
  partiesList = [],
  allowSelection = false,
  isCreditDebitType = false,
  isImgUploading,
  isQtyLoading,
  onItemImageIconPress,
  onPressItemQtyShow,
}: ItemSearchResultRowProps) {
  const { itemCode, partyDesignCode, unitSellWholeSalePrice, unitSellRetailPrice } = data;
  const name = data.name || (data.itemName ?? '');
  const textOfLines = isCreditDebitType ? getSelectedItemTextForCreditDebit : getSelectedItemTextForSearchResultRow;
  const vendor = partiesList.find(({ id }) => String(id) === String(data.partyId));
  const cost = isCreditDebitType ? data.unitPrice : data.unitPurchasePrice;
  const isSold = !showPurchaseDetails && !isCreditDebitType;
  const press = () => onPress?.(data, getSelectedItemForSearchResultRow(selectedItemsList, data) !== undefined);
  return (
    <ItemRowFrame
      {...{ data, name, isImgUploading, onItemImageIconPress }}
      hidesPicture={allowSelection}
      onPress={onPress && press}
    >
      <Line
        end={
          isSold ? (
            <Small text={`${convertToCurrency(unitSellWholeSalePrice)}/${convertToCurrency(unitSellRetailPrice)}`} />
          ) : (
            <Stock {...{ data, isQtyLoading, onPressItemQtyShow }} />
          )
        }
      >
        <TextLabel maxLines={NAME_LINES} style={itemRowStyles.name} text={itemCode ? `${name} (${itemCode})` : name} />
      </Line>
      <Line end={showPurchaseDetails && <Small text={`${AppStrings.pp} ${convertToCurrency(cost)}`} />}>
        <Small text={`${AppStrings.barcode}: ${data.numericSkuBarcode ?? ''}`} />
      </Line>
      {showPurchaseDetails && (data.partyId || partyDesignCode) && (
        <Line end={<Small style={styles.vendor} text={vendor?.name} />}>
          {partyDesignCode ? (
            <TextLabel style={styles.small} text={`${AppStrings.vendorDesignCode}: ${partyDesignCode}`} />
          ) : null}
        </Line>
      )}
      <SelectedInVoucher text={textOfLines(selectedItemsList, data)} />
    </ItemRowFrame>
  );
});

const Small = ({ text, style }: { text?: string; style?: StyleProp<ViewStyle> }) => (
  <TextLabel containerStyle={[styles.passed, style]} maxLines={1} style={styles.small} text={text} />
);

const styles = StyleSheet.create({
  small: { flexShrink: 1, fontSize: AppTheme.mediumTextSize },
  // Lets touches through to the row beneath. On Android this works for a view, but not for a text.
  passed: { flexShrink: 1, pointerEvents: 'none' },
  // Leaves room for the vendor's code beside it.
  vendor: { maxWidth: '45%' },
});

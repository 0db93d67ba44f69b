import { memo } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppStrings } from '@/resources/AppStrings';
import { AppImages } from '@/ui/images/AppImages';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';
import {
  getSelectedItemForSearchResultRow,
  getSelectedItemTextForCreditDebit,
  getSelectedItemTextForSearchResultRow,
} from '@/vouchers/model/drafts/lineSelection';
import type { InventoryItem } from '../types';
import { ItemLabels } from './ItemLabels';
import {
  type PressedRow,
  codeOf,
  type ItemRowActions,
  ItemRowFrame,
  itemRowStyles,
  Line,
  Stock,
  ItemTag,
} from './itemRowParts';
import { type LineOfItem, SelectedInVoucher } from './SelectedInVoucher';

/** In the item picker of a voucher, the callbacks also receive whether the voucher already has the item. */
type Taps =
  | { isVoucher?: false; onPress?: (row: PressedRow) => void; onCheckboxPress?: (row: PressedRow) => void }
  | {
      isVoucher: true;
      onPress?: (item: InventoryItem, isInVoucher: boolean) => void;
      onCheckboxPress?: (item: InventoryItem, isInVoucher: boolean) => void;
    };

export type ItemListRowProps = Taps &
  ItemRowActions & {
    data: InventoryItem;
    allowSelection?: boolean;
    isSelected?: boolean;
    /** Set for credit and debit notes, where the rows are the lines of the original bill. */
    isCreditDebitType?: boolean;
    /** The lines that the voucher already has. */
    selectedItemsList?: LineOfItem[];
    onLongPress?: (row: PressedRow) => void;
  };

/** Approximate. Rows with labels are a little higher. */
export const ITEM_ROW_HEIGHT = 115;

/** An item with its codes, prices, stock and labels. */
export const ItemListRow = memo(function ItemListRow(props: ItemListRowProps) {
  const {
    data,
    allowSelection = false,
    isSelected = false,
    isVoucher = false,
    isCreditDebitType = false,
    selectedItemsList,
    isImgUploading,
    isQtyLoading,
    onLongPress,
    onItemImageIconPress,
    onPressItemQtyShow,
  } = props;
  const name = (isCreditDebitType ? data.itemName : data.name) ?? '';

  const tell = (callback: 'onPress' | 'onCheckboxPress') => {
    if (!props.isVoucher) return props[callback]?.({ item: data });
    props[callback]?.(data, getSelectedItemForSearchResultRow(selectedItemsList, data) !== undefined);
  };
  const tick = () => {
    Keyboard.dismiss();
    tell('onCheckboxPress');
  };
  const textOfLines = isCreditDebitType ? getSelectedItemTextForCreditDebit : getSelectedItemTextForSearchResultRow;

  return (
    <ItemRowFrame
      {...{ data, name, isImgUploading, onItemImageIconPress }}
      onLongPress={onLongPress && (() => onLongPress({ item: data }))}
      onPress={() => tell('onPress')}
    >
      <Line
        isAbove
        end={
          allowSelection && (
            <CheckBox
              accessibilityLabel={`Select ${name}`}
              checkBoxColor={isSelected ? AppTheme.primaryAppColor : AppTheme.greyIconColor}
              isChecked={isSelected}
              onClick={tick}
              style={styles.box}
            />
          )
        }
      >
        <TextLabel maxLines={1} style={itemRowStyles.name} text={name} />
      </Line>
      <Facts {...{ data, isCreditDebitType, isQtyLoading, onPressItemQtyShow }} />
      {isVoucher && <SelectedInVoucher text={textOfLines(selectedItemsList, data)} />}
    </ItemRowFrame>
  );
});

/** Most of the row. Memoised, so that it is not rendered again when the user ticks the row or starts a selection. */
const Facts = memo(function Facts({
  data,
  isCreditDebitType,
  isQtyLoading,
  onPressItemQtyShow,
}: Pick<ItemListRowProps, 'data' | 'isCreditDebitType' | 'isQtyLoading' | 'onPressItemQtyShow'>) {
  const { billedAt, unit = '', unitSellWholeSalePrice, unitSellRetailPrice } = data;
  // Lines of a bill have no selling prices and no item type. Their row shows the billed price instead.
  return (
    <>
      <Line end={<Stock {...{ data, isQtyLoading, onPressItemQtyShow }} />}>
        <Picture source={AppImages.BARCODE_BLACK} style={styles.barcode} />
        <TextLabel style={itemRowStyles.small} text={String(data.numericSkuBarcode ?? '')} />
        {!isCreditDebitType && <ItemTag text={data.isBasicType === true ? AppStrings.basic : AppStrings.advance} />}
        {data.eShopVisibility === true && <ItemTag text={AppStrings.bazrioLabel} />}
      </Line>
      <View style={styles.stillLine}>
        <TextLabel style={styles.code} text={`${AppStrings.itemCode}: ${codeOf(data)}`} />
        {isCreditDebitType ? (
          <Price amount={billedAt} kind={unit} />
        ) : (
          <Price amount={unitSellWholeSalePrice} kind={AppStrings.wsp.toLowerCase()} />
        )}
      </View>
      <View style={styles.stillLine}>
        <TextLabel style={styles.code} text={`${AppStrings.vdc}: ${data.partyDesignCode ?? ''}`} />
        {!isCreditDebitType && <Price amount={unitSellRetailPrice} kind={AppStrings.rsp.toLowerCase()} />}
      </View>
      <ItemLabels labels={data.tags} />
    </>
  );
});

const Price = ({ amount, kind }: { amount: InventoryItem['unitPrice']; kind: string }) => (
  <>
    <TextLabel style={itemRowStyles.amount} text={`Rs ${convertToCurrency(amount)}`} />
    <ItemTag text={kind} />
  </>
);

const styles = StyleSheet.create({
  stillLine: { flexDirection: 'row', alignItems: 'center', minHeight: 18, pointerEvents: 'none' },
  // The check box is taller than its line. The margins keep it from covering the stock below.
  box: { marginTop: -16, marginBottom: -8 },
  code: { flexGrow: 1, flexShrink: 1, flexBasis: 0, marginRight: 8, fontSize: AppTheme.mediumTextSize },
  barcode: { width: 16, height: 12, resizeMode: 'contain' },
});

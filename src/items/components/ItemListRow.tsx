import { memo, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { holdTaps } from '@/platform/holdTaps';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { OutlinedButton } from '@/ui/buttons/OutlinedButton';
import { Touchable } from '@/ui/buttons/Touchable';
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
import { ItemPicture } from './ItemPicture';
import { type LineOfItem, SelectedInVoucher } from './SelectedInVoucher';

interface Chosen {
  item: InventoryItem;
}

/** In a voucher's picker a tap also tells whether the voucher has the item already. */
type Taps =
  | { isVoucher?: false; onPress?: (row: Chosen) => void; onCheckboxPress?: (row: Chosen) => void }
  | {
      isVoucher: true;
      onPress?: (item: InventoryItem, isInVoucher: boolean) => void;
      onCheckboxPress?: (item: InventoryItem, isInVoucher: boolean) => void;
    };

export type ItemListRowProps = Taps & {
  data: InventoryItem;
  allowSelection?: boolean;
  isSelected?: boolean;
  /** The rows are lines of the voucher that a credit or debit note refers to. */
  isCreditDebitType?: boolean;
  /** The lines of the voucher being composed. */
  selectedItemsList?: LineOfItem[];
  isImgUploading?: boolean;
  isQtyLoading?: boolean;
  onLongPress?: (row: Chosen) => void;
  onItemImageIconPress?: (row: Chosen) => void;
  /** Without it only a stock that is known is shown. */
  onPressItemQtyShow?: (item: { id: number }) => void;
};

/** With one label or none. */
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
    isImgUploading = false,
    isQtyLoading = false,
    onLongPress,
    onItemImageIconPress,
    onPressItemQtyShow,
  } = props;
  const name = (isCreditDebitType ? data.itemName : data.name) ?? '';
  const code = codeOf(data);

  const tell = (callback: 'onPress' | 'onCheckboxPress') => {
    Keyboard.dismiss();
    if (!props.isVoucher) return props[callback]?.({ item: data });
    props[callback]?.(data, getSelectedItemForSearchResultRow(selectedItemsList, data) !== undefined);
  };
  const pressLong = () => {
    Keyboard.dismiss();
    // What comes up for the selection may move the list: the finger must not end on another row.
    holdTaps();
    onLongPress?.({ item: data });
  };
  const textOfLines = isCreditDebitType ? getSelectedItemTextForCreditDebit : getSelectedItemTextForSearchResultRow;

  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={code ? `${name}, ${code}` : name}
        accessibilityRole="button"
        activeOpacity={1}
        delayLongPress={AppConstants.LONG_PRESS_DELAY}
        onLongPress={onLongPress && pressLong}
        onPress={() => tell('onPress')}
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
      />
      {data.images && (
        <ItemPicture
          isUploading={isImgUploading}
          item={data}
          onPress={onItemImageIconPress && (() => onItemImageIconPress({ item: data }))}
        />
      )}
      <View style={styles.lines}>
        <Line
          end={
            allowSelection && (
              <CheckBox
                accessibilityLabel={`Select ${name}`}
                checkBoxColor={isSelected ? AppTheme.primaryAppColor : AppTheme.greyIconColor}
                isChecked={isSelected}
                onClick={() => tell('onCheckboxPress')}
                style={styles.box}
              />
            )
          }
        >
          <TextLabel maxLines={1} style={styles.name} text={name} />
        </Line>
        <Facts {...{ data, isCreditDebitType, isQtyLoading, onPressItemQtyShow }} />
        {isVoucher && <SelectedInVoucher text={textOfLines(selectedItemsList, data)} />}
      </View>
    </View>
  );
});

const codeOf = ({ itemCode, itemSkuBarCode }: InventoryItem): string => itemCode ?? itemSkuBarCode ?? '';

/** Most of the row. A list that goes over to selecting, or ticks a row, leaves it as it is. */
const Facts = memo(function Facts({
  data,
  isCreditDebitType,
  isQtyLoading,
  onPressItemQtyShow,
}: Pick<ItemListRowProps, 'data' | 'isCreditDebitType' | 'isQtyLoading' | 'onPressItemQtyShow'>) {
  const { unitPrice, unit = '', unitSellWholeSalePrice, unitSellRetailPrice } = data;
  // A bill tells neither an item's selling prices nor its type, but what it was sold for.
  return (
    <>
      <Line end={<Stock {...{ data, isQtyLoading, onPressItemQtyShow }} />}>
        <Picture source={AppImages.BARCODE_BLACK} style={styles.barcode} />
        <TextLabel maxLines={1} style={styles.small} text={` ${data.numericSkuBarcode ?? ''}`} />
        {!isCreditDebitType && <Tag text={data.isBasicType === true ? AppStrings.basic : AppStrings.advance} />}
        {data.eShopVisibility === true && <Tag text={AppStrings.bazrioLabel} />}
      </Line>
      <View style={styles.stillLine}>
        <TextLabel maxLines={1} style={styles.code} text={`${AppStrings.itemCode}: ${codeOf(data)}`} />
        {isCreditDebitType ? (
          <Price amount={unitPrice} kind={unit} />
        ) : (
          <Price amount={unitSellWholeSalePrice} kind={AppStrings.wsp.toLowerCase()} />
        )}
      </View>
      <View style={styles.stillLine}>
        <TextLabel maxLines={1} style={styles.code} text={`${AppStrings.vdc}: ${data.partyDesignCode ?? ''}`} />
        {!isCreditDebitType && <Price amount={unitSellRetailPrice} kind={AppStrings.rsp.toLowerCase()} />}
      </View>
      <ItemLabels labels={data.tags} />
    </>
  );
});

/** Its texts let every touch through to the row beneath; what stands at its end takes touches of its own. */
const Line = ({ children, end }: { children: ReactNode; end: ReactNode }) => (
  <View style={styles.line}>
    <View style={styles.start}>{children}</View>
    {end}
  </View>
);

const Tag = ({ text }: { text: string }) => <TextLabel maxLines={1} style={styles.tag} text={text} />;

const Price = ({ amount, kind }: { amount: InventoryItem['unitPrice']; kind: string }) => (
  <>
    <TextLabel maxLines={1} style={styles.amount} text={`Rs ${convertToCurrency(amount)}`} />
    <Tag text={kind} />
  </>
);

const Stock = ({
  data: { id, name, currentQty, unit = '' },
  isQtyLoading,
  onPressItemQtyShow,
}: Pick<ItemListRowProps, 'data' | 'isQtyLoading' | 'onPressItemQtyShow'>) =>
  currentQty ? (
    <View style={styles.end}>
      <TextLabel maxLines={1} style={styles.amount} text={`${currentQty.qtySum}  ${unit}`} />
      <Tag text="qty" />
    </View>
  ) : onPressItemQtyShow ? (
    <OutlinedButton
      accessibilityLabel={`Show Qty of ${name}`}
      borderColor={AppTheme.linkColor}
      buttonStyle={styles.showQty}
      disabled={isQtyLoading}
      fontSize={AppTheme.mediumTextSize}
      isLoading={isQtyLoading}
      onPress={() => onPressItemQtyShow({ id })}
      title="Show Qty"
      titleColor={AppTheme.linkColor}
    />
  ) : null;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 10,
    backgroundColor: AppColors.white,
  },
  pressed: { backgroundColor: AppColors.onPressColor },
  lines: { flex: 1, gap: 5, pointerEvents: 'box-none' },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 18, pointerEvents: 'box-none' },
  stillLine: { flexDirection: 'row', alignItems: 'center', minHeight: 18, pointerEvents: 'none' },
  start: { flex: 1, flexDirection: 'row', alignItems: 'center', marginRight: 8, pointerEvents: 'none' },
  end: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'none' },
  name: { flexShrink: 1, fontFamily: AppTheme.appMediumFont },
  // It is higher than its line.
  box: { marginVertical: -12 },
  small: { fontSize: AppTheme.mediumTextSize },
  code: { flexGrow: 1, flexShrink: 1, flexBasis: 0, marginRight: 8, fontSize: AppTheme.mediumTextSize },
  amount: { fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.mediumTextSize },
  barcode: { width: 16, height: 12, resizeMode: 'contain' },
  tag: {
    marginLeft: 6,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: AppColors.lightGray,
    borderRadius: 3,
    color: AppTheme.paragraphColor,
    fontSize: AppTheme.smallTextSize,
  },
  showQty: { paddingHorizontal: 8, borderRadius: 3 },
});

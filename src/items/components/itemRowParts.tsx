import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { blockTaps } from '@/platform/blockTaps';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { OutlinedButton } from '@/ui/buttons/OutlinedButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { InventoryItem } from '../types';
import { ItemPicture } from './ItemPicture';

export interface PressedRow {
  item: InventoryItem;
}

/** Props that all item rows share. */
export interface ItemRowActions {
  isImgUploading?: boolean;
  isQtyLoading?: boolean;
  onItemImageIconPress?: (row: PressedRow) => void;
  /** Loads the item's stock. Without this callback there is no "Show Qty" button. */
  onPressItemQtyShow?: (item: { id: number }) => void;
}

interface ItemRowFrameProps extends Pick<ItemRowActions, 'isImgUploading' | 'onItemImageIconPress'> {
  data: InventoryItem;
  name: string;
  hidesPicture?: boolean;
  /** Without it the row cannot be pressed. */
  onPress?: () => void;
  onLongPress?: () => void;
  children: ReactNode;
}

export const codeOf = ({ itemCode, itemSkuBarCode }: InventoryItem): string => itemCode ?? itemSkuBarCode ?? '';

/** An item's picture with texts beside it. All of it responds to a press, except for children that handle their own. */
export const ItemRowFrame = ({
  data,
  name,
  isImgUploading = false,
  hidesPicture = false,
  onItemImageIconPress,
  onPress,
  onLongPress,
  children,
}: ItemRowFrameProps) => {
  const code = codeOf(data);
  const press = () => {
    Keyboard.dismiss();
    onPress?.();
  };
  const pressLong = () => {
    Keyboard.dismiss();
    // A long press opens the bar of selected items, which may move the list. The finger would then press another row.
    blockTaps();
    onLongPress?.();
  };
  return (
    <View style={styles.row}>
      {onPress && (
        <Touchable
          accessibilityLabel={code ? `${name}, ${code}` : name}
          accessibilityRole="button"
          activeOpacity={1}
          delayLongPress={AppConstants.LONG_PRESS_DELAY}
          onLongPress={onLongPress && pressLong}
          onPress={press}
          style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
        />
      )}
      {data.images && !hidesPicture && (
        <ItemPicture
          isUploading={isImgUploading}
          item={data}
          onPress={onItemImageIconPress && (() => onItemImageIconPress({ item: data }))}
        />
      )}
      <View style={styles.lines}>{children}</View>
    </View>
  );
};

/** One line of an item row. A tap on its text presses the whole row, while `end` handles its own taps. */
export const Line = ({ children, end, isAbove }: { children: ReactNode; end?: ReactNode; isAbove?: boolean }) => (
  <View style={[styles.line, isAbove && styles.above]}>
    <View style={styles.start}>{children}</View>
    {end}
  </View>
);

export const ItemTag = ({ text }: { text: string }) => <TextLabel style={styles.tag} text={text} />;

export const Stock = ({
  data: { id, name, currentQty, unit = '' },
  isQtyLoading,
  onPressItemQtyShow,
}: Pick<ItemRowActions, 'isQtyLoading' | 'onPressItemQtyShow'> & { data: InventoryItem }) =>
  currentQty ? (
    <View style={styles.end}>
      <TextLabel style={itemRowStyles.amount} text={`${currentQty.qtySum} ${unit}`} />
      <ItemTag text="qty" />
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

export const itemRowStyles = StyleSheet.create({
  name: { flexShrink: 1, fontFamily: AppTheme.appMediumFont },
  small: { fontSize: AppTheme.mediumTextSize },
  amount: { fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.mediumTextSize },
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
    backgroundColor: AppColors.white,
  },
  pressed: { backgroundColor: AppColors.onPressColor },
  lines: { flex: 1, gap: 5, pointerEvents: 'box-none' },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 18, pointerEvents: 'box-none' },
  // `end` is taller than the line, and has to receive touches where it overlaps the next one.
  above: { zIndex: 1 },
  start: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    rowGap: 4,
    marginRight: 8,
    pointerEvents: 'none',
  },
  end: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'none' },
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

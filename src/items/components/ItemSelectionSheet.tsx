import { type ReactNode, useRef, useState } from 'react';
import { type ColorValue, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { CommonList } from '@/ui/lists/CommonList';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { CloseButton } from '@/ui/sheets/CloseButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { InventoryItem } from '../types';
import { SelectedItemRow } from './SelectedItemRow';

const BAR = 60;

export interface ItemSelectionSheetProps {
  items: InventoryItem[];
  onRemove: (item: InventoryItem) => void;
  onReset: () => void;
  /** The main button of the bar. Green by default. */
  action?: { title: string; onPress: () => void; opensSheet?: boolean; color?: ColorValue };
  /** Further buttons in the bar. */
  tools?: ReactNode;
  /** Called when the user ends the selection. Without this callback the bar has no cross. */
  onLeave?: () => void;
}

/** A bar at the bottom of the screen with the number of selected items. It expands to their list. */
export const ItemSelectionSheet = ({ items, onRemove, onReset, action, tools, onLeave }: ItemSelectionSheetProps) => {
  const height = useWindowDimensions().height / 1.5;
  const sheet = useRef<BottomSheet>(null);
  const [isOpen, setIsOpen] = useState(false);
  const open = () => {
    setIsOpen(true);
    sheet.current?.openSheet();
  };
  const collapse = () => {
    setIsOpen(false);
    sheet.current?.closeSheet();
  };
  const title = `${AppStrings.selected} Items (${items.length})`;
  return (
    <BottomSheet
      label={title}
      onClickClose={collapse}
      ref={sheet}
      style={[styles.sheet, { height }]}
      transformOutputRange={[0, height - BAR]}
    >
      {isOpen ? (
        <>
          <View style={[styles.bar, styles.title]}>
            <TextLabel text={title} />
            <Touchable accessibilityRole="button" onPress={onReset}>
              <TextLabel style={styles.reset} text={AppStrings.reset} />
            </Touchable>
            <View style={styles.space} />
            <CloseButton onPress={collapse} />
          </View>
          <CommonList
            data={items}
            footerHeight={20}
            renderItem={({ item }) => <SelectedItemRow data={item} onItemRemoveClick={onRemove} />}
            style={styles.list}
          />
        </>
      ) : (
        <View style={[styles.bar, styles.collapsed]}>
          <Touchable accessibilityRole="button" onPress={open} style={styles.count}>
            <TextLabel style={styles.white} text={`${AppStrings.selected} (${items.length})`} />
          </Touchable>
          {action && (
            <Touchable
              accessibilityRole="button"
              onPress={action.onPress}
              style={[styles.action, action.color && { backgroundColor: action.color }]}
            >
              <TextLabel style={styles.white} text={action.title} />
              {action.opensSheet && <Image source={AppImages.UP_ARROW_WHITE_ICON} style={styles.arrow} />}
            </Touchable>
          )}
          {tools}
          {onLeave && (
            <Touchable accessibilityLabel="Leave selection" accessibilityRole="button" onPress={onLeave}>
              <Image source={AppImages.WHITE_CROSS} style={styles.cross} />
            </Touchable>
          )}
        </View>
      )}
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  sheet: { overflow: 'hidden' },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 16, height: BAR, paddingHorizontal: AppTheme.edge },
  collapsed: { backgroundColor: AppTheme.primaryAppColor },
  title: { borderBottomWidth: 1, borderBottomColor: AppColors.onPressColor },
  count: { flex: 1, height: '100%', justifyContent: 'center' },
  white: { color: AppColors.white, fontFamily: AppTheme.appMediumFont },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 4,
    backgroundColor: AppTheme.toggleSwitchColor,
  },
  arrow: { width: 12, height: 12, resizeMode: 'contain' },
  cross: { width: 16, height: 16, resizeMode: 'contain' },
  reset: { color: AppTheme.linkColor },
  space: { flex: 1 },
  list: { flex: 1 },
});

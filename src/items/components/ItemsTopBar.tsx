import { startCase } from 'es-toolkit';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { SearchBar } from '@/ui/headers/SearchBar';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface ItemsTopBarProps {
  onSearch: () => void;
  onSelectGroup: () => void;
  /** Rendered after the two buttons. */
  children?: ReactNode;
}

/** Two buttons: one opens the item search, the other the list of groups. */
export const ItemsTopBar = ({ onSearch, onSelectGroup, children }: ItemsTopBarProps) => (
  <View style={styles.bar}>
    <SearchBar onSearchBarPress={onSearch} style={styles.search} />
    <Touchable accessibilityRole="button" onPress={onSelectGroup} style={styles.chip}>
      <TextLabel maxLines={1} style={styles.text} text={startCase('Select group')} />
      <Picture source={AppImages.WHITE_DOWN_ARROW} style={styles.arrow} />
    </Touchable>
    {children}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    // 50 for the search field and 1 for the border below, which the field would otherwise cover.
    height: 51,
    paddingHorizontal: AppTheme.edge,
    borderBottomWidth: 1,
    borderBottomColor: AppColors.onPressColor,
    backgroundColor: AppColors.white,
  },
  // If there is no room for both, the text of the chip is shortened, not the search field.
  search: { flexGrow: 1 },
  chip: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 32,
    paddingHorizontal: 8,
    borderRadius: 16,
    backgroundColor: AppTheme.primaryAppColor,
  },
  text: { flexShrink: 1, color: AppColors.white, fontSize: AppTheme.mediumTextSize },
  arrow: { width: 10, height: 10, resizeMode: 'contain' },
});

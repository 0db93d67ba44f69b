import { type ColorValue, type ImageSourcePropType, StyleSheet, Text, TouchableHighlight, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bottomSheetStyles } from '@/ui/theme/commonStyles';

interface ActionRowProps<Item> {
  /** Passed to `onClickItem`. */
  item?: Item;
  value?: string;
  onClickItem?: (item: Item) => void;
  icon?: ImageSourcePropType;
  textColor?: ColorValue;
}

/** An option in a sheet of choices. */
export const ActionRow = <Item,>({
  item,
  value,
  onClickItem,
  icon = AppImages.CHECK_CIRCLE_GREY,
  textColor = AppTheme.primaryTextColor,
}: ActionRowProps<Item>) => (
  <TouchableHighlight
    accessibilityRole="button"
    onPress={() => onClickItem?.(item as Item)}
    underlayColor={AppColors.onPressColor}
  >
    <View style={styles.row}>
      <Picture source={icon} style={[bottomSheetStyles.searchIcon, styles.icon]} />
      <Text numberOfLines={3} style={[styles.text, { color: textColor }]}>
        {value}
      </Text>
    </View>
  </TouchableHighlight>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    minHeight: 40,
    paddingVertical: 10,
    paddingHorizontal: AppTheme.edge,
  },
  icon: { marginRight: 8 },
  text: { flexShrink: 1, minWidth: 0, paddingLeft: 10, fontFamily: AppTheme.appRegularFont, fontSize: 15 },
});

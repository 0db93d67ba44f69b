import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';

interface SearchBarProps {
  text?: string;
  onSearchBarPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Looks like a search field, but opens the screen's search when tapped. */
export const SearchBar = ({ text, onSearchBarPress, style }: SearchBarProps) => (
  <View style={[styles.container, style]}>
    <Touchable accessibilityRole="button" activeOpacity={1} onPress={onSearchBarPress} style={styles.bar}>
      <Picture resizeMode="contain" source={AppImages.SEARCH_GREY} style={styles.icon} />
      <TextLabel text={text || AppStrings.search} />
    </Touchable>
  </View>
);

const styles = StyleSheet.create({
  container: { alignItems: 'center', backgroundColor: AppColors.white },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    minHeight: 40,
    marginVertical: 5,
    paddingHorizontal: 8,
    backgroundColor: AppTheme.primaryHeaderColor,
    borderRadius: 8,
  },
  icon: { width: 24, height: 24, marginRight: 8 },
});

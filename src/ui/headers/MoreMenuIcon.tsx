import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { navBarDropDown } from '@/ui/theme/commonStyles';

/** The three dots that open a header's menu. */
export const MoreMenuIcon = ({ backgroundStyle }: { backgroundStyle?: StyleProp<ViewStyle> }) => (
  <View style={[styles.box, backgroundStyle]}>
    <SvgIcon fillColor={AppColors.white} source={SvgIcons.optionMenuIcon} style={navBarDropDown.dropdownImage} />
  </View>
);

const styles = StyleSheet.create({
  box: { paddingHorizontal: 3 },
});

import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { HeaderIconButton } from './HeaderIconButton';

interface FilterNavButtonProps {
  onPress?: () => void;
  /** A red dot tells that a filter is in force. */
  isApplied?: boolean;
  imageStyle?: StyleProp<ViewStyle>;
}

export const FilterNavButton = ({ onPress, isApplied = false, imageStyle }: FilterNavButtonProps) => (
  <HeaderIconButton label={isApplied ? 'Filter (applied)' : 'Filter'} onPress={onPress}>
    <View>
      <SvgIcon fillColor={AppColors.white} source={SvgIcons.filter_icon} style={[styles.icon, imageStyle]} />
      {isApplied && <SvgIcon source={SvgIcons.red_dot_icon} style={styles.dot} />}
    </View>
  </HeaderIconButton>
);

const styles = StyleSheet.create({
  icon: { width: 18, marginRight: 5 },
  dot: { position: 'absolute', right: 0, bottom: -2, width: 10, height: 10 },
});

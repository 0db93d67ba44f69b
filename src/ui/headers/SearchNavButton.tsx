import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { HeaderIconButton } from './HeaderIconButton';

interface SearchNavButtonProps {
  onPress?: () => void;
  imageStyle?: StyleProp<ViewStyle>;
}

export const SearchNavButton = ({ onPress, imageStyle }: SearchNavButtonProps) => (
  <HeaderIconButton label="Search" onPress={onPress}>
    <SvgIcon fillColor={AppColors.white} source={SvgIcons.searchIcon} style={[styles.icon, imageStyle]} />
  </HeaderIconButton>
);

const styles = StyleSheet.create({
  icon: { width: 25 },
});

import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppImages } from '@/ui/images/AppImages';
import { HeaderIconButton } from './HeaderIconButton';

interface SelectAllNavButtonProps {
  onPress?: () => void;
  imageStyle?: StyleProp<ImageStyle>;
}

/** Switches a list into selection mode. */
export const SelectAllNavButton = ({ onPress, imageStyle }: SelectAllNavButtonProps) => (
  <HeaderIconButton label="Select" onPress={onPress}>
    <Picture source={AppImages.CHECKBOX_CHECKED_WHITE} style={[styles.image, imageStyle]} />
  </HeaderIconButton>
);

const styles = StyleSheet.create({
  image: { width: 22, height: 22 },
});

import { type ImageSourcePropType, type ImageStyle, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Picture } from '@/platform/picture';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { HeaderIconButton } from './HeaderIconButton';

interface NavBarIconButtonProps {
  /** Read by screen readers in place of the icon. */
  accessibilityLabel: string;
  onPress?: () => void;
  image?: ImageSourcePropType;
  svg?: SvgDrawing;
  imageStyle?: StyleProp<ImageStyle & ViewStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
}

export const NavBarIconButton = ({
  accessibilityLabel,
  onPress,
  image,
  svg,
  imageStyle,
  backgroundStyle,
}: NavBarIconButtonProps) => (
  <HeaderIconButton label={accessibilityLabel} onPress={onPress} style={[styles.area, backgroundStyle]}>
    {image !== undefined && <Picture resizeMode="cover" source={image} style={[styles.icon, imageStyle]} />}
    {svg !== undefined && <SvgIcon fillColor="#fff" source={svg} style={[styles.icon, imageStyle]} />}
  </HeaderIconButton>
);

const styles = StyleSheet.create({
  area: { flexDirection: 'row', padding: 10 },
  icon: { width: 18, height: 20 },
});

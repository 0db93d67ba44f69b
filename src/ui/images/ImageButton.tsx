import { type ImageSourcePropType, type ImageStyle, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Picture } from '@/platform/picture';
import { Touchable } from '@/ui/buttons/Touchable';

interface ImageButtonProps {
  image?: ImageSourcePropType;
  /** URL of a picture to show instead of `image`. */
  imageUrl?: string;
  onPress?: () => void;
  imageStyle?: StyleProp<ImageStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

export const ImageButton = ({
  image,
  imageUrl,
  onPress,
  imageStyle,
  backgroundStyle,
  accessibilityLabel,
}: ImageButtonProps) => (
  <Touchable
    accessibilityLabel={accessibilityLabel}
    accessibilityRole="button"
    onPress={onPress}
    style={[styles.box, backgroundStyle]}
  >
    <Picture resizeMode="contain" source={imageUrl ? { uri: imageUrl } : image} style={[styles.image, imageStyle]} />
  </Touchable>
);

const styles = StyleSheet.create({
  box: { justifyContent: 'center' },
  image: { width: 16, height: 16, left: 0 },
});

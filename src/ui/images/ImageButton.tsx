import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  TouchableHighlight,
  type ViewStyle,
} from 'react-native';

interface ImageButtonProps {
  image?: ImageSourcePropType;
  /** Address of a picture to show instead of `image`. */
  imageUrl?: string;
  onPress?: () => void;
  imageStyle?: StyleProp<ImageStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
  /** What a tap does, read out in place of the picture. */
  accessibilityLabel?: string;
  disabled?: boolean;
}

const REACH = { top: 12, right: 12, bottom: 12, left: 12 };

/** A picture that can be tapped. */
export const ImageButton = ({
  image,
  imageUrl,
  onPress,
  imageStyle,
  backgroundStyle,
  accessibilityLabel,
  disabled,
}: ImageButtonProps) => (
  <TouchableHighlight
    accessibilityLabel={accessibilityLabel}
    accessibilityRole="button"
    disabled={disabled}
    hitSlop={REACH}
    onPress={() => onPress?.()}
    style={[styles.box, backgroundStyle]}
    underlayColor="transparent"
  >
    <Image resizeMode="contain" source={imageUrl ? { uri: imageUrl } : image} style={[styles.image, imageStyle]} />
  </TouchableHighlight>
);

const styles = StyleSheet.create({
  box: { justifyContent: 'center' },
  image: { width: 16, height: 16, left: 0 },
});

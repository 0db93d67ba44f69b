import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture } from '@/platform/picture';
import { AppTheme } from '@/ui/theme/AppTheme';
import { Touchable } from './Touchable';

interface FloatingActionButtonProps {
  image?: ImageSourcePropType;
  /** Shown if there is no `image`. */
  title?: string;
  accessibilityLabel?: string;
  onPress?: () => void;
  buttonPosition?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The round button over the lower right corner of a list. */
export const FloatingActionButton = ({
  image,
  title = '',
  accessibilityLabel = 'Add',
  onPress,
  buttonPosition = styles.corner,
  buttonStyle,
  textStyle,
}: FloatingActionButtonProps) => (
  <View style={[styles.position, buttonPosition]}>
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      android_ripple={{ color: 'rgba(255, 255, 255, 0.3)', borderless: true }}
      activeOpacity={0.8}
      onPress={onPress}
      style={[styles.button, buttonStyle]}
    >
      {image ? (
        <Picture source={image} style={styles.image} />
      ) : (
        <Text allowFontScaling={false} style={[styles.text, textStyle]}>{` ${title} `}</Text>
      )}
    </Touchable>
  </View>
);

const styles = StyleSheet.create({
  position: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  corner: { bottom: '8%', right: '10%' },
  button: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: AppTheme.primaryButtonColor,
    shadowColor: 'black',
    shadowOffset: { width: 0, height: 0.5 },
    shadowOpacity: 0.7,
    shadowRadius: 1,
    elevation: 4,
  },
  image: { width: 25, height: 25, resizeMode: 'contain' },
  text: {
    marginBottom: 4,
    fontFamily: AppTheme.appMediumFont,
    fontSize: 45,
    fontWeight: '200',
    color: 'white',
  },
});

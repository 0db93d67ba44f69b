import {
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { BusyButton } from './BusyButton';
import { Touchable } from './Touchable';

interface ImageTextButtonProps {
  title?: string;
  onPress?: () => void;
  leftImage?: ImageSourcePropType;
  rightImage?: ImageSourcePropType;
  leftImageStyle?: StyleProp<ImageStyle>;
  rightImageStyle?: StyleProp<ImageStyle>;
  /** Styles the whole row; `btnContainerStyle` styles only the part that takes presses. */
  containerStyle?: StyleProp<ViewStyle>;
  btnContainerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  /** Shows a spinner and ignores presses. */
  isLoading?: boolean;
}

/** A filled button with an optional picture on each side. Only the title reacts to presses. */
export const ImageTextButton = ({
  title = '',
  onPress,
  leftImage,
  rightImage,
  leftImageStyle,
  rightImageStyle,
  containerStyle,
  btnContainerStyle,
  textStyle,
  disabled = false,
  isLoading = false,
}: ImageTextButtonProps) => {
  if (isLoading) {
    return (
      <BusyButton
        title={title}
        titleStyle={styles.title}
        spinnerColor={AppColors.white}
        style={[styles.box, styles.busy]}
      />
    );
  }
  return (
    <View style={[styles.box, styles.row, disabled && styles.disabled, containerStyle]}>
      {leftImage && <Picture source={leftImage} style={[styles.image, leftImageStyle]} />}
      <Touchable
        accessibilityRole="button"
        disabled={disabled}
        onPress={onPress}
        style={[styles.button, styles.undimmed, btnContainerStyle]}
      >
        <Text style={[styles.title, textStyle]}>{title}</Text>
      </Touchable>
      {rightImage && <Picture source={rightImage} style={[styles.image, rightImageStyle]} />}
    </View>
  );
};

const styles = StyleSheet.create({
  box: {
    paddingHorizontal: 5,
    paddingVertical: 10,
    borderRadius: 4,
    backgroundColor: AppTheme.primaryAppColor,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  // Dims the whole row, pictures included. `undimmed` keeps the title from being dimmed twice.
  disabled: { opacity: 0.5 },
  undimmed: { opacity: 1 },
  busy: { minWidth: 100, alignItems: 'center', justifyContent: 'center' },
  image: { width: 25, height: 25, resizeMode: 'cover' },
  button: { paddingHorizontal: 20, backgroundColor: AppTheme.primaryAppColor },
  title: {
    marginHorizontal: 10,
    fontFamily: AppTheme.appRegularFont,
    fontSize: 14,
    color: AppColors.white,
    textAlign: 'center',
  },
});

import {
  ActivityIndicator,
  type ColorValue,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture } from '@/platform/picture';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { AppTheme } from '@/ui/theme/AppTheme';
import { Touchable } from './Touchable';

interface OutlinedButtonProps {
  /** Without a title the button shows only its icons and needs an `accessibilityLabel`. */
  title?: string;
  accessibilityLabel?: string;
  onPress: () => void;
  /** Null or an empty string removes the background and draws the border in the standard text colour. */
  bgColor?: ColorValue | null;
  titleColor?: ColorValue;
  borderColor?: ColorValue;
  fontSize?: number;
  leftIcon?: ImageSourcePropType;
  leftSvg?: SvgDrawing;
  containerStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  /** Shows a spinner. Pass `disabled` as well, or the button still reacts to presses. */
  isLoading?: boolean;
}

/** The small bordered button for secondary actions. */
export const OutlinedButton = ({
  title,
  accessibilityLabel = title,
  onPress,
  bgColor = 'white',
  titleColor = AppTheme.primaryTextColor,
  borderColor = AppTheme.primaryTextColor,
  fontSize = 14,
  leftIcon,
  leftSvg,
  containerStyle,
  buttonStyle,
  titleStyle,
  disabled = false,
  isLoading = false,
}: OutlinedButtonProps) => (
  <View style={[styles.container, containerStyle]}>
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      aria-busy={isLoading}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, buttonStyle, Boolean(bgColor) && { backgroundColor: bgColor ?? undefined, borderColor }]}
    >
      {isLoading ? (
        <ActivityIndicator aria-hidden color={borderColor} size="small" style={styles.spinner} />
      ) : (
        <>
          {leftIcon && <Picture source={leftIcon} style={styles.picture} />}
          {leftSvg && <SvgIcon source={leftSvg} style={styles.drawing} />}
          {title !== undefined && (
            <Text numberOfLines={1} style={[styles.title, { color: titleColor, fontSize }, titleStyle]}>
              {title}
            </Text>
          )}
        </>
      )}
    </Touchable>
  </View>
);

const styles = StyleSheet.create({
  container: { paddingLeft: 5 },
  button: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 5,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 15,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: AppTheme.primaryTextColor,
  },
  spinner: { height: 16 },
  picture: { width: 15, height: 15, resizeMode: 'contain' },
  drawing: { width: 20, height: 20 },
  title: { maxWidth: '100%', fontFamily: AppTheme.appRegularFont, textAlign: 'center' },
});

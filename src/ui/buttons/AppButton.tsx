import type { ReactElement } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { AppTheme } from '@/ui/theme/AppTheme';
import { Touchable } from './Touchable';

interface AppButtonProps {
  title: string;
  bgColor: ColorValue;
  titleColor: ColorValue;
  titleStyle?: StyleProp<TextStyle>;
  /** Drawn before the title. */
  icon?: ReactElement;
  /** Adds a shadow, which grows while the button is pressed. */
  showShadow?: boolean;
  shadowRadius?: number;
  shadowOpacity?: number;
  shadowColor?: ColorValue;
  cornerRadius?: number;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Shows a spinner. Pass `disabled` as well, or the button still reacts to presses. */
  loading?: boolean;
  spinnerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
}

export const AppButton = ({
  title,
  bgColor,
  titleColor,
  titleStyle = styles.bareTitle,
  icon,
  showShadow = false,
  shadowRadius = 1,
  shadowOpacity = 0.7,
  shadowColor = 'black',
  cornerRadius = 0,
  onPress,
  style,
  loading = false,
  spinnerStyle,
  disabled = false,
}: AppButtonProps) => (
  <Touchable
    accessibilityRole="button"
    accessibilityLabel={title}
    aria-busy={loading}
    android_ripple={{ color: 'rgba(255, 255, 255, 0.3)' }}
    activeOpacity={0.8}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [
      styles.button,
      { backgroundColor: bgColor, borderRadius: cornerRadius },
      showShadow && {
        shadowColor,
        shadowOpacity,
        shadowRadius: pressed ? shadowRadius + 3 : shadowRadius,
        shadowOffset: { width: 0, height: 2 },
        elevation: pressed ? 6 : 2,
      },
      style,
    ]}
  >
    {loading ? (
      <AppSpinner style={spinnerStyle} />
    ) : (
      <Text style={[styles.title, titleStyle, { color: titleColor }]}>
        {icon && <View style={middleOfLine}>{icon}</View>}
        {title}
      </Text>
    )}
  </Touchable>
);

/** Centres the icon on the line of text in browsers, which would otherwise align it with the baseline. */
const middleOfLine: object = { verticalAlign: 'middle' };

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  title: {
    padding: 10,
    fontFamily: AppTheme.appRegularFont,
    fontSize: 14,
    textAlign: 'center',
  },
  bareTitle: { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 },
});

import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { Touchable } from './Touchable';

interface PrimaryButtonProps {
  title?: string;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  /** Shows a spinner and ignores presses. */
  isLoading?: boolean;
  spinnerColor?: readonly [ColorValue];
}

/** The filled button of forms, sheets and dialogs. */
export const PrimaryButton = ({
  title = '',
  onPress,
  containerStyle,
  textStyle,
  disabled = false,
  isLoading = false,
  spinnerColor: [spinnerColor] = [AppColors.white],
}: PrimaryButtonProps) => (
  <Touchable
    accessibilityLabel={title}
    accessibilityRole="button"
    aria-busy={isLoading}
    disabled={disabled || isLoading}
    onPress={onPress}
    style={[styles.container, containerStyle]}
  >
    {/* The title stays in the layout, invisible, so that the button keeps its size. */}
    <Text style={[styles.title, textStyle, isLoading && styles.unseen]}>{title}</Text>
    {isLoading && <ActivityIndicator aria-hidden color={spinnerColor} size="small" style={StyleSheet.absoluteFill} />}
  </Touchable>
);

const styles = StyleSheet.create({
  container: {
    minWidth: '25%',
    paddingHorizontal: 5,
    paddingVertical: 10,
    borderRadius: 4,
    backgroundColor: AppTheme.primaryAppColor,
  },
  title: {
    marginHorizontal: 10,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
    color: AppColors.white,
    textAlign: 'center',
  },
  unseen: { opacity: 0 },
});

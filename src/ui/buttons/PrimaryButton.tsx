import { type ColorValue, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { BusyButton } from './BusyButton';
import { Touchable } from './Touchable';

interface PrimaryButtonProps {
  title?: string;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  /** Shows a spinner and takes no presses. */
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
}: PrimaryButtonProps) => {
  if (isLoading) {
    return (
      <BusyButton
        title={title}
        titleStyle={[styles.title, textStyle]}
        spinnerColor={spinnerColor}
        style={[styles.container, containerStyle]}
      />
    );
  }
  return (
    <Touchable
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={[styles.container, containerStyle]}
    >
      <Text style={[styles.title, textStyle]}>{title}</Text>
    </Touchable>
  );
};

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
});

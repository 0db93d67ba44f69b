import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';

const SIZE = 30;

/** The loading spinner. `style` can position it, but its size is fixed. */
export const AppSpinner = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <ActivityIndicator
    accessibilityLabel="Loading"
    color={AppColors.themeColor}
    size={SIZE}
    style={[style, styles.size]}
  />
);

const styles = StyleSheet.create({
  size: { width: SIZE, height: SIZE },
});

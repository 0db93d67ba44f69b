import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { AppColors } from '@/resources/AppColors';

const SIZE = 30;

/** Stands where something is still loading. The caller places it but does not resize it. */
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

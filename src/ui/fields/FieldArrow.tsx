import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';

/** Tells that a field offers its values in a list. The text before it leaves 20 points free. */
export const FieldArrow = () => <View style={styles.arrow} />;

const styles = StyleSheet.create({
  arrow: {
    position: 'absolute',
    right: 4,
    bottom: 12,
    borderTopWidth: 5,
    borderTopColor: AppColors.textGray,
    borderLeftWidth: 5,
    borderLeftColor: 'transparent',
    borderRightWidth: 5,
    borderRightColor: 'transparent',
  },
});

import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';

/** The arrow of a field that opens a list. The field's text needs a right padding of 20 points to stay clear of it. */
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

import { StyleSheet, TouchableHighlight, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { VoucherTypeOverview } from '../model/saved/listTypes';

interface VoucherTypeRowProps {
  type: VoucherTypeOverview;
  onPress: (type: VoucherTypeOverview) => void;
}

/** A type of voucher, with the number of its vouchers in the financial year. */
export const VoucherTypeRow = ({ type, onPress }: VoucherTypeRowProps) => (
  <TouchableHighlight accessibilityRole="button" onPress={() => onPress(type)} underlayColor={AppColors.onPressColor}>
    <View style={styles.row}>
      <TextLabel text={`${type.value} (${type.count})`} />
    </View>
  </TouchableHighlight>
);

const styles = StyleSheet.create({
  row: { justifyContent: 'center', minHeight: 60, paddingHorizontal: AppTheme.edge },
});

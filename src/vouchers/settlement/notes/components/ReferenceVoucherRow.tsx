import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import { convertToCurrency } from '@/utils/format';
import { summaryTexts } from '../../../components/summaryTexts';
import type { ReferenceVoucher } from '../../../model/types';

interface ReferenceVoucherRowProps {
  data: ReferenceVoucher;
  onPress: (voucher: ReferenceVoucher) => void;
}

/** A bill whose goods can be returned. Its date and amount tell the bills of the same party apart. */
export const ReferenceVoucherRow = ({ data, onPress }: ReferenceVoucherRowProps) => (
  <Touchable accessibilityRole="button" onPress={() => onPress(data)} style={styles.row}>
    <View>
      <TextLabel style={summaryTexts.normal} text={data.voucherNo} />
      <TextLabel style={summaryTexts.small} text={getDisplayFormat(data.issueDate)} />
    </View>
    <View style={styles.right}>
      <TextLabel maxLines={1} style={summaryTexts.smallItalic} text={data.party?.name} />
      <TextLabel style={summaryTexts.small} text={`Rs. ${convertToCurrency(data.billFinalAmount)}`} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 15, minHeight: 60, paddingHorizontal: AppTheme.edge },
  right: { flex: 1, alignItems: 'flex-end' },
});

import { StyleSheet } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { summaryTexts } from '../../../components/summaryTexts';
import type { ReferenceVoucher } from '../../../model/types';

interface ReferenceVoucherRowProps {
  data: ReferenceVoucher;
  onPress: (voucher: ReferenceVoucher) => void;
}

export const ReferenceVoucherRow = ({ data, onPress }: ReferenceVoucherRowProps) => (
  <Touchable accessibilityRole="button" onPress={() => onPress(data)} style={styles.row}>
    <TextLabel style={summaryTexts.normal} text={data.voucherNo} />
    <TextLabel containerStyle={styles.party} maxLines={1} style={summaryTexts.smallItalic} text={data.party?.name} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 15, minHeight: 60, paddingHorizontal: AppTheme.edge },
  party: { flex: 1, alignItems: 'flex-end' },
});

import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import type { VoucherSearchResult } from '../model/saved/listTypes';
import { StatusChip } from './StatusChip';

interface VoucherSearchRowProps {
  data: VoucherSearchResult;
  onPress?: (voucher: VoucherSearchResult) => void;
}

export const VoucherSearchRow = ({ data, onPress }: VoucherSearchRowProps) => {
  const { issueDate, party, voucherNo, billFinalAmount, status } = data;
  return (
    <Touchable accessibilityRole="button" onPress={() => onPress?.(data)} style={styles.row}>
      <View style={styles.left}>
        <TextLabel style={styles.small} text={getDisplayFormat(issueDate, 'DD/MM/YY')} />
        <TextLabel maxLines={1} text={party?.name ?? ''} />
        <TextLabel maxLines={1} text={`Voucher #${voucherNo}`} />
      </View>
      <View style={styles.right}>
        {party?.address ? <TextLabel maxLines={1} style={styles.small} text={`(${party.address})`} /> : null}
        {billFinalAmount ? <TextLabel text={`Rs.${billFinalAmount}`} /> : null}
        {status ? <StatusChip status={status} /> : null}
      </View>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 80, paddingHorizontal: AppTheme.edge },
  left: { flex: 1, gap: 2 },
  right: { alignItems: 'flex-end', gap: 3, maxWidth: '33%' },
  small: { color: AppColors.textGray, fontSize: 11 },
});

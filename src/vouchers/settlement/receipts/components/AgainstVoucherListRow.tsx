import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import { convertToCurrency, trimText } from '@/utils/format';
import { DeleteButton } from '../../../components/DeleteButton';
import { summaryTexts } from '../../../components/summaryTexts';
import type { AgainstVoucherRow } from '../types';
import { VoucherTotal } from './VoucherTotal';

const LONGEST_ADDRESS = 20;

interface AgainstVoucherListRowProps {
  data: AgainstVoucherRow;
  onRowPress: (voucher: AgainstVoucherRow) => void;
  /** Only for vouchers that the user has selected. Their rows show the settled amount and a delete button. */
  onRowDelete?: (voucher: AgainstVoucherRow) => void;
}

/** A voucher that the user can settle with a receipt or payment, or has already selected. */
export const AgainstVoucherListRow = memo(function AgainstVoucherListRow({
  data,
  onRowPress,
  onRowDelete,
}: AgainstVoucherListRowProps) {
  const { voucherNo = '', party, issueDate, date, amount, dueAmount } = data;
  return (
    <View style={styles.row}>
      <Touchable accessibilityRole="button" onPress={() => onRowPress(data)} style={styles.voucher}>
        <View style={styles.left}>
          <Text style={summaryTexts.normal}>
            {voucherNo}
            {party?.address ? (
              <Text style={summaryTexts.smallItalic}>{` (${trimText(party.address, LONGEST_ADDRESS)})`}</Text>
            ) : null}
          </Text>
          <TextLabel maxLines={1} style={summaryTexts.small} text={getDisplayFormat(issueDate ?? date)} />
          {onRowDelete && <VoucherTotal voucher={data} />}
        </View>
        <View style={styles.right}>
          {!onRowDelete && <VoucherTotal voucher={data} />}
          {onRowDelete && Number(amount) > 0 && (
            <TextLabel style={summaryTexts.normal} text={`Rs. ${convertToCurrency(amount)}`} />
          )}
          <TextLabel style={styles.due} text={`DUE Rs. ${convertToCurrency(dueAmount)}`} />
        </View>
        {!onRowDelete && <Picture resizeMode="contain" source={AppImages.RIGHT_ARROW} style={styles.arrow} />}
      </Touchable>
      {onRowDelete && <DeleteButton name={voucherNo} onPress={() => onRowDelete(data)} />}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: AppColors.white },
  voucher: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 62,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 8,
  },
  left: { flex: 1, gap: 2 },
  right: { alignItems: 'flex-end', gap: 2 },
  due: { color: AppColors.dueRed, fontSize: AppTheme.mediumTextSize, ...AppTheme.italic },
  arrow: { width: 13, height: 13, opacity: 0.4 },
});

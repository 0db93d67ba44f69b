import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { dateDDMMYY, getDisplayFormat } from '@/utils/dates';
import { convertToCurrency } from '@/utils/format';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { summaryTexts } from './summaryTexts';

interface LinkedVoucherRowProps {
  data: VoucherListEntry;
  showDelete?: boolean;
  onDeletePress?: (id: string) => void;
  onRowPress?: (id: string) => void;
}

/** One of the estimations or challans that a bill was combined from. */
export const LinkedVoucherRow = ({ data, showDelete = false, onDeletePress, onRowPress }: LinkedVoucherRowProps) => {
  const { _id, voucherNo, branch, refVoucherId, createdAt, issueDate } = data;
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole={onRowPress && 'button'}
        disabled={!onRowPress}
        onPress={() => onRowPress?.(_id || refVoucherId || '')}
        style={styles.content}
      >
        <View style={styles.left}>
          <TextLabel style={summaryTexts.link} text={voucherNo + (branch?.name ? ` (${branch.name})` : '')} />
          <TextLabel style={summaryTexts.small} text={dateDDMMYY(createdAt)} />
        </View>
        <View style={styles.right}>
          <TextLabel
            style={summaryTexts.normal}
            text={`Rs ${convertToCurrency(data.billFinalAmount ?? data.dueAmount)}`}
          />
          <TextLabel style={summaryTexts.smallest} text={`(Sup Date) ${getDisplayFormat(issueDate, 'DD/MM/YY')}`} />
        </View>
      </Touchable>
      {showDelete && (
        <ImageButton
          accessibilityLabel={`Remove ${voucherNo}`}
          backgroundStyle={styles.bin}
          image={AppImages.DELETE}
          onPress={() => onDeletePress?.(_id)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // Rows that can't be opened are disabled. `opacity` keeps them from looking faded.
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 8,
    opacity: 1,
  },
  left: { flex: 1, gap: 3 },
  right: { alignItems: 'flex-end', gap: 3 },
  bin: { alignItems: 'center', width: 44, minHeight: 44, marginRight: 4 },
});

import { memo } from 'react';
import { StyleSheet, Text, TouchableHighlight, View } from 'react-native';
import { blockTaps } from '@/platform/blockTaps';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppTheme } from '@/ui/theme/AppTheme';
import { AppImages } from '@/ui/images/AppImages';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import { startCase } from '@/utils/format';
import { VoucherSubType } from '../model/drafts/voucherHelpers';
import type { VoucherListEntry } from '../model/saved/listTypes';
import { isSettlement, type VoucherTypeKey } from '../model/voucherConfigurator';
import { chipStyle, StatusChip } from './StatusChip';
import { amountTextOf, nameOf } from './voucherRowTexts';

interface VoucherListRowProps {
  voucher: VoucherListEntry;
  voucherType: VoucherTypeKey;
  branchName?: string;
  /** Absent unless vouchers are being selected. */
  isSelected?: boolean;
  onPress: (voucher: VoucherListEntry) => void;
  onLongPress: (voucher: VoucherListEntry) => void;
}

export const VoucherListRow = memo(function VoucherListRow({
  voucher,
  voucherType,
  branchName,
  isSelected,
  onPress,
  onLongPress,
}: VoucherListRowProps) {
  const { voucherNo, issueDate, narration, readLockEnabled, updateLockEnabled } = voucher;
  const subType = VoucherSubType(voucher.subType);
  return (
    <TouchableHighlight
      accessibilityRole={isSelected === undefined ? 'button' : 'checkbox'}
      aria-checked={isSelected}
      delayLongPress={AppConstants.LONG_PRESS_DELAY}
      onLongPress={() => {
        // The "Select All" row now appears and moves the list down. Lifting the finger must not press another row.
        blockTaps();
        onLongPress(voucher);
      }}
      onPress={() => onPress(voucher)}
      underlayColor={AppColors.onPressColor}
    >
      <View style={styles.row}>
        {isSelected !== undefined && (
          <Picture source={isSelected ? AppImages.CHECKBOX_CHECKED : AppImages.CHECKBOX_UNCHECKED} style={styles.box} />
        )}
        <View style={styles.texts}>
          <TextLabel maxLines={1} style={styles.name} text={nameOf(voucherType, voucher)} />
          <TextLabel maxLines={1} style={styles.detail} text={voucherNo + (branchName ? ` (${branchName})` : '')} />
          <View style={[styles.line, styles.figures]}>
            <TextLabel style={styles.detail} text={getDisplayFormat(issueDate, 'DD/MM/YY')} />
            <TextLabel style={styles.amount} text={amountTextOf(voucherType, voucher)} />
          </View>
          {narration ? <TextLabel maxLines={1} style={styles.detail} text={narration} /> : null}
          {subType && <TextLabel style={styles.subType} text={`(${subType})`} />}
        </View>
        <View style={styles.right}>
          <View style={styles.line}>
            {Boolean(readLockEnabled) && (
              <Picture accessibilityLabel="Read lock" source={AppImages.READ_LOCK} style={styles.lock} />
            )}
            {Boolean(updateLockEnabled) && (
              <Picture accessibilityLabel="Update lock" source={AppImages.UPDATE_LOCK} style={styles.lock} />
            )}
          </View>
          <Status voucher={voucher} voucherType={voucherType} />
        </View>
      </View>
    </TouchableHighlight>
  );
});

const Status = ({ voucher, voucherType }: Pick<VoucherListRowProps, 'voucher' | 'voucherType'>) => {
  const { status, dueAmount } = voucher;
  if (isSettlement(voucherType)) {
    const method = startCase(String(voucher.paymentMethod ?? ''));
    return method ? <Text style={[chipStyle, styles.method]}>{method}</Text> : null;
  }
  if (!status) return null;
  return (
    <>
      <StatusChip status={status} />
      {dueAmount ? <Text style={styles.due}>{`(Rs.${dueAmount})`}</Text> : null}
    </>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 76,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
  },
  box: { width: 22, height: 22, marginRight: 12 },
  texts: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  // In large text, an amount of several crores moves to a line of its own.
  figures: { flexWrap: 'wrap', rowGap: 3 },
  name: { fontSize: 15 },
  detail: { color: AppColors.textGray, fontSize: 12 },
  amount: { fontSize: 13 },
  subType: { color: AppColors.blueGlossy, fontSize: 12 },
  right: { alignItems: 'flex-end', gap: 4, marginLeft: 10 },
  lock: { width: 16, height: 16, resizeMode: 'contain' },
  method: {
    backgroundColor: AppColors.white,
    borderWidth: 1,
    borderColor: AppColors.textGray,
    color: AppColors.textGray,
  },
  due: { color: 'rgb(237, 91, 129)', fontFamily: AppTheme.appRegularFont, fontSize: 12, ...AppTheme.italic },
});

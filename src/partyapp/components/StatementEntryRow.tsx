import { StyleSheet, Text, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppTheme } from '@/ui/theme/AppTheme';
import { getDisplayFormat } from '@/utils/dates';
import { convertToCurrency } from '@/utils/format';
import { showVoucherSummary } from '@/vouchers/model/saved/showVoucherSummary';
import { nameOfVoucherType } from '@/vouchers/model/voucherConfigurator';
import type { EntryWithSide } from '../runningBalances';

/** A voucher in a statement, with the balance after it. Tapping the row opens the voucher. */
export const StatementEntryRow = ({ entry }: { entry: EntryWithSide }) => {
  const dispatch = useDispatch();
  const { _id, type, voucherNo, issueDate, branch, debit, credit, balance, isBalanceDebit } = entry;
  const isCredit = Number(credit) > 0;

  const openVoucher = () => {
    const shown = { mode: AppConstants.VOUCHER_DETAIL_MODE.VIEW, selectedVoucherId: _id, voucherNo };
    const opening = showVoucherSummary(type.toUpperCase(), shown);
    if (opening) dispatch(opening);
    else showAlert('', 'Sorry. Could not process voucher');
  };

  return (
    <Touchable accessibilityRole="button" onPress={openVoucher} style={styles.row}>
      <View style={styles.left}>
        <Text style={styles.small}>{getDisplayFormat(issueDate)}</Text>
        <Text style={styles.voucher}>{`${nameOfVoucherType(type)} - ${voucherNo}`}</Text>
        {branch?.name ? (
          <Text numberOfLines={1} style={[styles.small, styles.branch]}>
            {`(${branch.name})`}
          </Text>
        ) : null}
      </View>
      <View style={styles.right}>
        <Text style={[styles.amount, isCredit ? styles.credit : styles.debit]}>
          {isCredit ? `${convertToCurrency(credit)} CR` : `${convertToCurrency(debit)} DR`}
        </Text>
        <Text style={[styles.small, styles.amount]}>
          {`Rs ${convertToCurrency(balance)} ${isBalanceDebit ? 'DR' : 'CR'} Bal`}
        </Text>
      </View>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 10,
    minHeight: 72,
    paddingHorizontal: AppTheme.edge,
    paddingVertical: 10,
    backgroundColor: AppColors.white,
  },
  left: { flex: 1, gap: 4 },
  // Amounts up to some lakhs fit on one line. Longer ones wrap.
  right: { maxWidth: '45%', alignItems: 'flex-end', gap: 4 },
  small: { color: AppColors.textGray, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize },
  branch: { ...AppTheme.italic },
  voucher: { color: AppColors.black, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
  amount: { fontFamily: AppTheme.appMediumFont, textAlign: 'right' },
  credit: { color: AppTheme.creditColor },
  debit: { color: AppTheme.debitColor },
});

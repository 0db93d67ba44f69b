import { StyleSheet, Text } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { convertToCurrency } from '@/utils/format';
import { summaryTexts } from '../../../components/summaryTexts';
import type { AgainstVoucherRow } from '../types';

/** The total of a voucher, marked as credit or debit. */
export const VoucherTotal = ({ voucher: { credit, debit } }: { voucher: AgainstVoucherRow }) => (
  <Text style={summaryTexts.normal}>
    {`Rs. ${convertToCurrency(credit || debit)}`}
    {credit ? <Text style={styles.credit}> Cr</Text> : <Text style={styles.debit}> Dr</Text>}
  </Text>
);

const styles = StyleSheet.create({
  credit: { color: AppColors.themeColor },
  debit: { color: AppColors.dueRed },
});

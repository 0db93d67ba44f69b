import { StyleSheet } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { VoucherLineItem } from '@/vouchers/model/calculation/types';

/** What the rows of a picker need to know of the lines that the voucher has already. */
export type LineOfItem = Pick<VoucherLineItem, 'id' | 'itemId' | 'serialNo' | 'indexNo'>;

/** Tells on which lines of the voucher the item stands; nothing when on none. */
export const SelectedInVoucher = ({ text }: { text?: string | null }) =>
  text ? <TextLabel containerStyle={styles.passed} style={styles.text} text={text} /> : null;

const styles = StyleSheet.create({
  // Touches go to the row beneath.
  passed: { pointerEvents: 'none' },
  text: { color: AppTheme.errorTextColor, fontSize: AppTheme.mediumTextSize, ...AppTheme.italic },
});

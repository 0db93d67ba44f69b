import { StyleSheet } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { VoucherLineItem } from '@/vouchers/model/calculation/types';

/** The fields of a voucher's existing lines that the rows of an item picker need. */
export type LineOfItem = Pick<VoucherLineItem, 'id' | 'itemId' | 'serialNo' | 'indexNo'>;

/** Names the voucher lines that already have the item. Renders nothing if there are none. */
export const SelectedInVoucher = ({ text }: { text?: string | null }) =>
  text ? <TextLabel containerStyle={styles.passed} style={styles.text} text={text} /> : null;

const styles = StyleSheet.create({
  // Touches go to the row beneath.
  passed: { pointerEvents: 'none' },
  text: { color: AppTheme.errorTextColor, fontSize: AppTheme.mediumTextSize, ...AppTheme.italic },
});

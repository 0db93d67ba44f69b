import { StyleSheet } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { VoucherLineItem } from '@/vouchers/model/calculation/types';

/** The fields of existing lines that an item picker needs to show which items the voucher already has. */
export type LineOfItem = Pick<VoucherLineItem, 'id' | 'itemId' | 'serialNo' | 'indexNo'>;

/** Tells the user which lines of the voucher already have this item. */
export const SelectedInVoucher = ({ text }: { text?: string | null }) =>
  text ? <TextLabel containerStyle={styles.passed} style={styles.text} text={text} /> : null;

const styles = StyleSheet.create({
  // A press on this text counts as a press on the row.
  passed: { pointerEvents: 'none' },
  text: { color: AppTheme.errorTextColor, fontSize: AppTheme.mediumTextSize, ...AppTheme.italic },
});

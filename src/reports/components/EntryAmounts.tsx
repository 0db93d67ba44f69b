import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { DrCrAmountCell } from './DrCrAmountCell';

interface EntryAmountsProps {
  debit: number;
  credit: number;
  style?: StyleProp<ViewStyle>;
}

/** Takes at least half the row, and more if amounts of crores in large text need it. */
export const EntryAmounts = ({ debit, credit, style }: EntryAmountsProps) => (
  <DrCrAmountCell credit={credit} debit={debit} style={[styles.cell, style]} />
);

const styles = StyleSheet.create({ cell: { minWidth: '50%', justifyContent: 'center', paddingVertical: 12 } });

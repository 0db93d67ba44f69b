import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { DrCrAmountCell } from './DrCrAmountCell';

interface EntryAmountsProps {
  debit: number;
  credit: number;
  style?: StyleProp<ViewStyle>;
}

/** What an entry of a list stands with on each side. Amounts of crores take more than their half in large text. */
export const EntryAmounts = ({ debit, credit, style }: EntryAmountsProps) => (
  <DrCrAmountCell credit={credit} debit={debit} style={[styles.cell, style]} />
);

const styles = StyleSheet.create({ cell: { minWidth: '50%', justifyContent: 'center', paddingVertical: 12 } });

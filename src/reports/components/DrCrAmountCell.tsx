import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppTheme, DENSE_TEXT } from '@/ui/theme/AppTheme';
import { balanceText, convertToCurrency } from '@/utils/format';
import { ReportCell } from './ReportCell';
import { reportStyles } from './reportStyles';

interface DrCrAmountCellProps {
  debit: number;
  credit: number;
  /**
   * For tables with three columns. Limits how much the phone's text size enlarges the amounts, so that they still fit.
   */
  isNarrow?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The debit amount above the credit amount. */
export const DrCrAmountCell = ({ debit, credit, isNarrow, style }: DrCrAmountCellProps) => (
  <View style={style}>
    <Text
      maxFontSizeMultiplier={isNarrow ? DENSE_TEXT : undefined}
      style={[styles.amount, reportStyles.debitColor]}
    >{`Rs.${convertToCurrency(debit)} Dr`}</Text>
    <Text
      maxFontSizeMultiplier={isNarrow ? DENSE_TEXT : undefined}
      style={[styles.amount, reportStyles.creditColor]}
    >{`Rs.${convertToCurrency(credit)} Cr`}</Text>
  </View>
);

export const BalanceCell = ({ balance, style }: { balance: number; style?: StyleProp<TextStyle> }) => (
  <ReportCell maxFontSizeMultiplier={DENSE_TEXT} name={`Rs.${balanceText(balance)}`} style={[styles.rupees, style]} />
);

const styles = StyleSheet.create({
  amount: { fontSize: AppTheme.mediumTextSize, lineHeight: 17, textAlign: 'right' },
  // Small enough for an amount of several crores to fit into a third of the screen.
  rupees: { color: AppTheme.floatingLabelColor, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
});

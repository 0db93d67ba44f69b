import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { convertToCurrency } from '@/utils/format';

interface BalanceMeaningProps {
  /** What "Credit" or "Debit" means here, such as "At the start, you owed Kavya Stores". */
  text: string;
  /** The amount as the user has typed it. */
  balance: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Says what an opening balance means, for users who know no accounting. Shows nothing while the balance is 0. Screen
 * readers announce the text when the user chooses the other side, but not the amount, which changes at every keystroke.
 */
export const BalanceMeaning = ({ text, balance, style }: BalanceMeaningProps) => {
  const amount = Math.abs(Number(balance)) || 0;
  return (
    <View style={[styles.line, style]}>
      <View accessibilityLiveRegion="polite" style={styles.text}>
        {amount > 0 && <TextLabel text={`${text} `} />}
      </View>
      {amount > 0 && <TextLabel text={`Rs. ${convertToCurrency(amount)}`} />}
    </View>
  );
};

const styles = StyleSheet.create({
  // A long text leaves the amount on a line of its own.
  line: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: AppTheme.edge },
  text: { flexShrink: 1 },
});
